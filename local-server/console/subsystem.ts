/*
 * Joins the administration modules into one Subsystem object, which hands their routes and hooks
 * to the core. The four policy objects carry their routes in a property and are flattened first;
 * the other modules supply ready lists. Besides routes it passes on a seeder, a start hook, a
 * request hook and a deed that stops the backup scheduler. The exported name hides the global
 * `console` in this module and in those that import it under that name.
 */
import type { Subsystem } from "../core/subsystem";
import { adminChannelRoutes } from "./admin-channels";
import { adminTeamRoutes } from "./admin-teams";
import { aiRoutes } from "./ai/routes";
import { auditRoutes, recordRequest, seedAuditLog } from "./audit";
import { seedBranches } from "./branches";
import { connectionRoutes } from "./connections";
import { groupRoutes } from "./groups";
import { botRoutes, seedBots } from "./integrations/bots";
import { slashCommandRoutes } from "./integrations/slash-commands";
import { deliverMessages, webhookRoutes } from "./integrations/webhooks";
import { metricsRoutes } from "./metrics";
import { stopBackupScheduler } from "./operations/backups";
import { operationsRoutes } from "./operations/routes";
import { overviewRoutes } from "./overview";
import { filePolicy, integrationSettings, messagePolicy, teamAndUserSettings } from "./policies";
import { registrationRoutes } from "./registration";
import { roleRoutes } from "./roles";
import { teamMemberRoutes } from "./team-members";
import { userRoutes } from "./users";

/** What administrators decide. */
export const console: Subsystem = {
  routes: [
    ...[filePolicy, integrationSettings, messagePolicy, teamAndUserSettings].flatMap(({ routes }) => routes),
    ...aiRoutes,
    ...auditRoutes,
    ...connectionRoutes,
    ...operationsRoutes,
    ...botRoutes,
    ...webhookRoutes,
    ...slashCommandRoutes,
    ...registrationRoutes,
    ...groupRoutes,
    ...overviewRoutes,
    ...metricsRoutes,
    ...roleRoutes,
    ...userRoutes,
    ...adminTeamRoutes,
    ...adminChannelRoutes,
    ...teamMemberRoutes,
  ],
  // Fills one company with its first data. The seeders are not awaited, so one that became
  // asynchronous could still be running when this returns.
  seed(company) {
    seedAuditLog(company);
    seedBots(company);
    seedBranches(company);
  },
  start: deliverMessages,
  onRequest: recordRequest,
  deeds: { stopBackupScheduler },
};
