import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { forgetKeptFiles } from "../composer/files/kept-files";
import { dropDraftSentElsewhere } from "./drafts";
import { rescueReply, rescueWords } from "./lost-words";
import { startDrafts } from "./start-drafts";

const DraftsView = lazyScreen(
  () => import("../prepared"),
  (module) => module.DraftsView,
);

export const drafts: Feature = {
  start: startDrafts,
  on: {
    sentElsewhere: dropDraftSentElsewhere,
    messageDeleted: rescueReply,
    conversationGone: rescueWords,
    signedOut: forgetKeptFiles,
  },
  screens: { drafts: { place: "conversation", Screen: DraftsView } },
  prepare: [DraftsView],
};
