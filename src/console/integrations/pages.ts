/*
 * Maps the section names of the integration part of the console to their screens. Each entry pairs
 * a dynamic import with a function that picks the component out of the loaded module, since the
 * screens are named exports and not default ones.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

/**
 * The keys are section names, not file names: "external-connectors" is also what
 * ExternalConnectorsPage passes to its frame as `section`, so the two have to be renamed together.
 * The import paths stay literal so that a bundler can find them and split the code.
 */
export const integrationPages: ConsolePages = {
  bots: lazyScreen(
    () => import("./BotAccountsPage"),
    (module) => module.BotAccountsPage,
  ),
  "external-connectors": lazyScreen(
    () => import("./connectors/ExternalConnectorsPage"),
    (module) => module.ExternalConnectorsPage,
  ),
  "incoming-webhooks": lazyScreen(
    () => import("./IncomingWebhooksPage"),
    (module) => module.IncomingWebhooksPage,
  ),
  "outgoing-webhooks": lazyScreen(
    () => import("./OutgoingWebhooksPage"),
    (module) => module.OutgoingWebhooksPage,
  ),
  "slash-commands": lazyScreen(
    () => import("./SlashCommandsPage"),
    (module) => module.SlashCommandsPage,
  ),
  integrations: lazyScreen(
    () => import("./IntegrationSettingsPage"),
    (module) => module.IntegrationSettingsPage,
  ),
  collabora: lazyScreen(
    () => import("./CollaboraSettingsPage"),
    (module) => module.CollaboraSettingsPage,
  ),
};
