/*
 * Joins the drafts code to the app as one feature; its screen and the later part sit behind
 * dynamic imports, so that importing this module does not load them.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { forgetKeptFiles } from "../composer/files/kept-files";
import { dropDraftSentElsewhere } from "./drafts";
import { startDrafts } from "./start-drafts";

const DraftsView = lazyScreen(
  () => import("../prepared"),
  (module) => module.DraftsView,
);

export const drafts: Feature = {
  start: startDrafts,
  later: () => import("./later"),
  on: {
    sentElsewhere: dropDraftSentElsewhere,
    signedOut: forgetKeptFiles,
  },
  screens: { drafts: { place: "conversation", Screen: DraftsView } },
  prepare: [DraftsView],
};
