import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { SavedMessagesButton } from "./SavedMessagesButton";

const SavedMessagesPanel = lazyScreen(
  () => withEnglish(import("./SavedMessagesPanel"), () => import("./english")),
  (module) => module.SavedMessagesPanel,
);

export const savedMessages: Feature = {
  places: { header: SavedMessagesButton },
  panels: { "saved-messages": SavedMessagesPanel },
  later: () => import("./later"),
};
