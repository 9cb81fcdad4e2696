import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const integrationPages: ConsolePages = {
  integrations: lazyScreen(
    () =>
      withEnglish(
        import("./IntegrationSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.IntegrationSettingsPage,
  ),
  collabora: lazyScreen(
    () =>
      withEnglish(
        import("./CollaboraSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.CollaboraSettingsPage,
  ),
};
