import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const integrationPages: ConsolePages = {
  bots: lazyScreen(
    () => withEnglish(import("./BotAccountsPage"), loadEnglish),
    (module) => module.BotAccountsPage,
  ),
  "external-connectors": lazyScreen(
    () => withEnglish(import("./connectors/ExternalConnectorsPage"), loadEnglish),
    (module) => module.ExternalConnectorsPage,
  ),
  "incoming-webhooks": lazyScreen(
    () => withEnglish(import("./IncomingWebhooksPage"), loadEnglish),
    (module) => module.IncomingWebhooksPage,
  ),
  "outgoing-webhooks": lazyScreen(
    () => withEnglish(import("./OutgoingWebhooksPage"), loadEnglish),
    (module) => module.OutgoingWebhooksPage,
  ),
  "slash-commands": lazyScreen(
    () => withEnglish(import("./SlashCommandsPage"), loadEnglish),
    (module) => module.SlashCommandsPage,
  ),
  integrations: lazyScreen(
    () => withEnglish(import("./IntegrationSettingsPage"), loadEnglish),
    (module) => module.IntegrationSettingsPage,
  ),
  collabora: lazyScreen(
    () => withEnglish(import("./CollaboraSettingsPage"), loadEnglish),
    (module) => module.CollaboraSettingsPage,
  ),
};
