/*
 * Maps the console's local-ai page to its screen, whose module is imported lazily.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const aiPages: ConsolePages = {
  "local-ai": lazyScreen(
    () => import("./LocalAiSettingsPage"),
    (module) => module.LocalAiSettingsPage,
  ),
};
