/*
 * Gathers what rescues half-written words when a message or conversation goes; the drafts feature
 * loads it through a dynamic import.
 */
import type { FeaturePart } from "../../core/feature";
import { KeptPriority } from "../composer/priority/KeptPriority";
import { startKeepingReplies } from "./lost-replies";
import { rescueReply, rescueWords, startRescuingWords } from "./lost-words";

export const later: FeaturePart = {
  start: [startRescuingWords, startKeepingReplies],
  places: { composerHelp: KeptPriority },
  on: { messageDeleted: rescueReply, conversationGone: rescueWords },
};
