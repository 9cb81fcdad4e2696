import type { Feature } from "../../core/feature";
import { prepareSending } from "../../core/sending/send-message";
import { loadChunkWithRetry } from "../../lib/lazy";
import { prepareFootnotes } from "../markdown/parse-markdown";
import { SuggestionList } from "./ComposerField";
import { rescueEdit } from "./editing";
import { MentionQuestions } from "./mention-check/MentionWarnings";
import { preparePasting } from "./pasting/early-paste";
import { PriorityMenuList } from "./priority/PriorityControl";

export const composer: Feature = {
  on: { messageDeleted: rescueEdit },
  prepare: [
    SuggestionList,
    MentionQuestions,
    PriorityMenuList,
    { prepare: preparePasting },
    { prepare: () => loadChunkWithRetry(() => import("./acting")) },
    { prepare: prepareSending },
    { prepare: prepareFootnotes },
  ],
};
