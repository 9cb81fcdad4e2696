import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const integrationPages: ConsolePages = {
  bots: lazyScreen(
    () =>
      withEnglish(
        import("./BotAccountsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.BotAccountsPage,
  ),
  "external-connectors": lazyScreen(
    () =>
      withEnglish(
        import("./connectors/ExternalConnectorsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.ExternalConnectorsPage,
  ),
  "incoming-webhooks": lazyScreen(
    () =>
      withEnglish(
        import("./IncomingWebhooksPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.IncomingWebhooksPage,
  ),
  "outgoing-webhooks": lazyScreen(
    () =>
      withEnglish(
        import("./OutgoingWebhooksPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.OutgoingWebhooksPage,
  ),
  "slash-commands": lazyScreen(
    () =>
      withEnglish(
        import("./SlashCommandsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.SlashCommandsPage,
  ),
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
