import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { dropDraftSentElsewhere, rescueReply } from "./drafts";
import { startDrafts } from "./start-drafts";

const DraftsView = lazyScreen(
  () => withEnglish(import("./DraftsView"), () => import("./english")),
  (module) => module.DraftsView,
);

export const drafts: Feature = {
  start: startDrafts,
  on: { sentElsewhere: dropDraftSentElsewhere, messageDeleted: rescueReply },
  screens: { drafts: { place: "conversation", Screen: DraftsView } },
  prepare: [DraftsView],
};
