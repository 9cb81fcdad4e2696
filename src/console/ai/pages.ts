import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const aiPages: ConsolePages = {
  "local-ai": lazyScreen(
    () => withEnglish(import("./LocalAiSettingsPage"), loadEnglish),
    (module) => module.LocalAiSettingsPage,
  ),
};
