import type { FeaturePart } from "../../core/feature";
import { leadToResults } from "./lead-to-results";
import { markFoundDeleted, updateFound } from "./search";
import { retrySearch, startSearch } from "./searching";

export const later: FeaturePart = {
  start(core) {
    const stops = [startSearch(core), leadToResults()];
    return () => {
      for (const stop of stops) stop();
    };
  },
  events: { "message.updated": (core, { message }) => updateFound(core, message) },
  on: { changesMissed: retrySearch, messageDeleted: markFoundDeleted },
};
