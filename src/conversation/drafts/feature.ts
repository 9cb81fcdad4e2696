import type { Feature } from "../../core/feature";
import { DraftsView } from "./DraftsView";
import { dropDraftSentElsewhere, rescueReply } from "./drafts";
import { startDrafts } from "./start-drafts";

export const drafts: Feature = {
  start: startDrafts,
  on: { sentElsewhere: dropDraftSentElsewhere, messageDeleted: rescueReply },
  screens: { drafts: { place: "conversation", Screen: DraftsView } },
};
