import type { FeaturePart } from "../../core/feature";
import { beginAnew } from "./begin-anew";
import { markFoundDeleted, updateFound } from "./follow-found";
import { leadToResults } from "./lead-to-results";
import { renewSearch, startSearch } from "./searching";

export const later: FeaturePart = {
  start: [startSearch, leadToResults, beginAnew],
  events: { "message.updated": (core, { message }) => updateFound(core, message) },
  on: { changesMissed: renewSearch, messageDeleted: markFoundDeleted },
};
