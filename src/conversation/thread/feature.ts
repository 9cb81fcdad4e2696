import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const ThreadPanel = lazyScreen(
  () => withEnglish(import("./ThreadPanel"), () => import("./english")),
  (module) => module.ThreadPanel,
);

export const thread: Feature = { panels: { thread: ThreadPanel } };
