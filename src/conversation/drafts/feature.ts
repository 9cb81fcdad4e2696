import type { Feature } from "../../core/feature";
import { DraftsView } from "./DraftsView";
import { startDrafts } from "./drafts";

export const drafts: Feature = {
  start: startDrafts,
  screens: { drafts: { place: "conversation", Screen: DraftsView } },
};
