import type { FeaturePart } from "../../core/feature";
import { startMessagePip } from "./message-pip";

export const later: FeaturePart = { start: startMessagePip };
