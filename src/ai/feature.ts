/*
 * Hands the app the assistant's header button, panel, shortcut and later-loaded module in one
 * object. The panel's code sits behind a dynamic import, and the same lazy screen is given for
 * showing and for preparing.
 */
import type { Feature } from "../core/feature";
import { lazyScreen } from "../lib/lazy";
import { AssistantButton } from "./AssistantButton";
import { assistantPanel, toggleAssistantByKey } from "./assistant";

const AssistantPanel = lazyScreen(
  () => import("./panel/AssistantPanel"),
  (module) => module.AssistantPanel,
);

/** The assistant, which answers from what the person may read. */
export const assistant: Feature = {
  places: { header: AssistantButton },
  panels: { [assistantPanel]: AssistantPanel },
  shortcuts: { "primary+alt+a": toggleAssistantByKey },
  prepare: [AssistantPanel],
  // Wrapped in a function, so the module is not requested until something calls it.
  later: () => import("./later"),
};
