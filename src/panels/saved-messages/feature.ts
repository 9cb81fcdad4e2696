/*
 * Registers the header button at once, while the panel and the rest of the feature come through
 * dynamic imports when they are needed.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { SavedMessagesButton } from "./SavedMessagesButton";

const SavedMessagesPanel = lazyScreen(
  () => import("./SavedMessagesPanel"),
  (module) => module.SavedMessagesPanel,
);

export const savedMessages: Feature = {
  places: { header: SavedMessagesButton },
  panels: { "saved-messages": SavedMessagesPanel },
  later: () => import("./later"),
};
