import type { FeaturePart } from "../../core/feature";
import { KeptPriority } from "../composer/priority/KeptPriority";
import { rescueReply, rescueWords, startRescuingWords } from "./lost-words";

export const later: FeaturePart = {
  start: startRescuingWords,
  places: { composerHelp: KeptPriority },
  on: { messageDeleted: rescueReply, conversationGone: rescueWords },
};
