import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";
import { lazyScreen } from "../lib/lazy";
import { AssistantButton } from "./AssistantButton";
import { assistantPanel, toggleAssistant } from "./assistant";

const AssistantPanel = lazyScreen(
  () =>
    withEnglish(
      import("./panel/AssistantPanel"),
      () => import("./english"),
      () => import("./selection-summary/english"),
    ),
  (module) => module.AssistantPanel,
);

/** The assistant, which answers from what the person may read. */
export const assistant: Feature = {
  places: { header: AssistantButton },
  panels: { [assistantPanel]: AssistantPanel },
  shortcuts: { "primary+alt+a": toggleAssistant },
  prepare: [AssistantPanel],
  later: () =>
    withEnglish(
      import("./later"),
      () => import("./writing/english"),
      () => import("./file-summaries/english"),
      () => import("./selection-summary/english"),
    ),
};
