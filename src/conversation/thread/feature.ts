/*
 * Registers the thread panel as a lazily loaded screen that is also listed for preparation.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";

const ThreadPanel = lazyScreen(
  () => import("../prepared"),
  (module) => module.ThreadPanel,
);

export const thread: Feature = { panels: { thread: ThreadPanel }, prepare: [ThreadPanel] };
