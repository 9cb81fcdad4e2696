/*
 * Gathers the figures for the console's front page from the company's live collections on each
 * request. Nothing is cached, so the cost grows with the number of people, conversations and
 * files. Counts come from the collections themselves, while the service states are fixed apart
 * from the directory, which follows the sign-in mode.
 */
import { AdminConsoleOverview } from "../../src/contracts/console/overview";
import { filesIn } from "../conversation/attachments";
import { conversationsIn } from "../conversation/conversation";
import { adminRoute, type Route } from "../core/route";
import { entranceOf } from "../sign-in/entrance";
import { toOrganization } from "../teams/team";
import { smtpSettings } from "./smtp";

/** The system at a glance, counted as it is now. */
export const overviewRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/console", (call) => {
    const { company, user } = call;
    // People and users are separate collections: the totals count human people, whereas roles are
    // held by users. Several users can share one account, so administrators are counted by
    // distinct account, and someone who is an administrator twice counts once.
    const people = [...company.people.values()].filter(({ kind }) => kind === "human");
    const users = [...company.users.values()];
    // Conversations of all kinds add to the message total, though only channels and direct ones
    // have a count of their own.
    const conversations = [...conversationsIn(company).values()];
    // The byte total is the length of the contents held in memory, not a stored size.
    const files = [...filesIn(company).values()];
    const { authMode } = entranceOf(company);
    return call.answer(AdminConsoleOverview, {
      organization: toOrganization(company, user.teamId),
      currentRole: "system_admin",
      metrics: {
        totalUsers: people.length,
        activeUsers: people.filter(({ status }) => status === "active").length,
        systemAdmins: new Set(
          users.filter(({ role }) => role === "system_admin").map(({ accountId }) => accountId),
        ).size,
        channels: conversations.filter(({ kind }) => kind === "channel").length,
        directMessages: conversations.filter(({ kind }) => kind === "direct").length,
        messages: conversations.reduce((sum, { messages }) => sum + messages.length, 0),
        attachments: files.length,
        attachmentBytes: files.reduce((sum, { bytes }) => sum + bytes.byteLength, 0),
        activeSessions: company.sessions.size,
      },
      // The console shows none of these here.
      users: [],
      channels: [],
      auditEvents: [],
      smtp: smtpSettings.of(company),
      services: {
        database: "up",
        directory: authMode === "development" ? "disabled" : "up",
        objectStorage: "up",
        realtime: "up",
        loginProtection: "up",
        writeProtection: "up",
        presence: "up",
      },
      runtime: { authMode, storage: "memory", fileStorage: "local", realtimeTransport: "local" },
    });
  }),
];
