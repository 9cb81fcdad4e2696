import type { FeaturePart } from "../../core/feature";
import { rescueReply, rescueWords, startRescuingWords } from "./lost-words";

export const later: FeaturePart = {
  start: startRescuingWords,
  on: { messageDeleted: rescueReply, conversationGone: rescueWords },
};
