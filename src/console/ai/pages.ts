import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const aiPages: ConsolePages = {
  "local-ai": lazyScreen(
    () =>
      withEnglish(
        import("./LocalAiSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.LocalAiSettingsPage,
  ),
};
