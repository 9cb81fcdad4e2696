/*
 * Registers the composer with the app. A messageDeleted event goes to rescueEdit, which saves the
 * changed words of an open edit for sending, while the prepare list gathers components and loaders
 * that can be made ready ahead of use.
 */
import type { Feature } from "../../core/feature";
import { prepareSending } from "../../core/sending/send-message";
import { prepareFootnotes } from "../markdown/parse-markdown";
import { SuggestionList } from "./ComposerField";
import { rescueEdit } from "./editing";
import { loadActing } from "./load-acting";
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
    { prepare: loadActing },
    { prepare: prepareSending },
    { prepare: prepareFootnotes },
  ],
};
