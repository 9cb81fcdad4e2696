import type { FeaturePart } from "../../core/feature";
import { retrySearch, startSearch } from "./searching";

export const later: FeaturePart = { start: startSearch, on: { changesMissed: retrySearch } };
