/*
 * Keeps an audit log per company and serves it in pages to administrators. recordRequest looks up
 * an answered request in a table of routes and puts a matching one at the front, while
 * seedAuditLog appends invented older entries at the back. Both ends preserve the order of latest
 * first, which the paging in the route depends on. Entries store names as they were when recorded,
 * so later renames do not alter them.
 */
import { randomUUID } from "node:crypto";
import { type AuditLogEntry, AuditLogEntryPage, AuditLogQuery } from "../../src/contracts/console/audit";
import { conversationsIn } from "../conversation/conversation";
import type { Company, Session } from "../core/company";
import { found } from "../core/errors";
import { contains } from "../core/lists";
import { ownState } from "../core/own-state";
import { adminRoute, type Route } from "../core/route";
import type { AnsweredRequest } from "../core/subsystem";
import { groupsIn } from "../people/groups";

/** Latest first. */
const auditLogOf = ownState((_: Company): AuditLogEntry[] => []);

/** What is on record, by request: the kind of event and what it is done to. */
const recordedRequests: Readonly<Record<string, readonly [eventType: string, targetType: string]>> = {
  "POST /admin/groups": ["platform.user_group.created", "user_group"],
  "PATCH /admin/groups/:groupId": ["platform.user_group.updated", "user_group"],
  "PUT /admin/groups/:groupId/members": ["platform.user_group.member_upserted", "user_group"],
  "DELETE /admin/groups/:groupId/members/:accountId": ["platform.user_group.member_removed", "user_group"],
  "PATCH /admin/users/:accountId/status": ["platform.user.status_updated", "user"],
  "DELETE /admin/users/:accountId/sessions": ["platform.user.sessions_revoked", "user"],
  "POST /admin/users/:accountId/password-reset": ["platform.user.local_password_reset", "user"],
  "PATCH /admin/teams/:teamId": ["platform.team.updated", "organization"],
  "POST /admin/teams/:teamId/logo": ["platform.team_logo.updated", "organization"],
  "DELETE /admin/teams/:teamId/logo": ["platform.team_logo.deleted", "organization"],
  "POST /admin/teams/:teamId/members": ["platform.team_member.added", "organization"],
  "PATCH /admin/teams/:teamId/members/:userId": ["platform.team_member.updated", "organization"],
  "DELETE /admin/teams/:teamId/members/:userId": ["platform.team_member.removed", "organization"],
  "PATCH /admin/channels/:channelId": ["platform.channel.updated", "channel"],
  "POST /admin/channels/:channelId/members": ["platform.channel_member.added", "channel"],
  "PATCH /admin/channels/:channelId/members/:userId": ["platform.channel_member.role_updated", "channel"],
  "DELETE /admin/channels/:channelId/members/:userId": ["platform.channel_member.removed", "channel"],
  "PATCH /onboarding": ["onboarding.settings.updated", "onboarding"],
  "POST /onboarding/publishers": ["onboarding.publishers.updated", "onboarding"],
  "DELETE /onboarding/publishers/:userId": ["onboarding.publishers.updated", "onboarding"],
  "PATCH /admin/registration": ["platform.registration.updated", "system_setting"],
  "POST /admin/registration/invitations": ["registration.invitation.created", "registration_invitation"],
  "DELETE /admin/registration/invitations/:invitationId": [
    "registration.invitation.revoked",
    "registration_invitation",
  ],
  "PATCH /admin/branding": ["platform.branding.updated", "system_setting"],
  "POST /admin/branding/image": ["platform.brand_image.updated", "system_setting"],
  "DELETE /admin/branding/image": ["platform.brand_image.deleted", "system_setting"],
  "POST /admin/branding/favicon": ["platform.favicon.updated", "system_setting"],
  "DELETE /admin/branding/favicon": ["platform.favicon.deleted", "system_setting"],
  "POST /admin/announcements": ["platform.announcement.created", "system_setting"],
  "PATCH /admin/announcements/:announcementId": ["platform.announcement.updated", "system_setting"],
  "DELETE /admin/announcements/:announcementId": ["platform.announcement.archived", "system_setting"],
  "POST /admin/announcements/:announcementId/attachments": [
    "platform.announcement.attachment.created",
    "system_setting",
  ],
  "DELETE /admin/announcements/:announcementId/attachments/:attachmentId": [
    "platform.announcement.attachment.deleted",
    "system_setting",
  ],
  "PUT /admin/ai/calendar-connectors/:provider": [
    "platform.external_connector.updated",
    "external_connector",
  ],
  "DELETE /admin/ai/connector-accounts/:userId/:connector": [
    "platform.external_connector.user_disconnected",
    "external_connector",
  ],
  "PATCH /admin/collabora": ["platform.collabora_settings.updated", "system_setting"],
  "POST /admin/collabora/test": ["platform.collabora_settings.tested", "system_setting"],
  "POST /bots": ["bot.created", "bot"],
  "PATCH /bots/:botUserId": ["bot.updated", "bot"],
  "POST /bots/:botUserId/tokens": ["bot.token.created", "bot_token"],
  "DELETE /bots/:botUserId/tokens/:tokenId": ["bot.token.revoked", "bot_token"],
  "POST /incoming-webhooks": ["webhook.incoming.created", "incoming_webhook"],
  "PATCH /incoming-webhooks/:webhookId": ["webhook.incoming.updated", "incoming_webhook"],
  "DELETE /incoming-webhooks/:webhookId": ["webhook.incoming.deleted", "incoming_webhook"],
  "POST /outgoing-webhooks": ["webhook.outgoing.created", "outgoing_webhook"],
  "PATCH /outgoing-webhooks/:webhookId": ["webhook.outgoing.updated", "outgoing_webhook"],
  "DELETE /outgoing-webhooks/:webhookId": ["webhook.outgoing.deleted", "outgoing_webhook"],
  "POST /slash-commands": ["slash_command.created", "slash_command"],
  "PATCH /slash-commands/:commandId": ["slash_command.updated", "slash_command"],
  "DELETE /slash-commands/:commandId": ["slash_command.deleted", "slash_command"],
  "PUT /admin/calls": ["platform.call_settings.updated", "system_setting"],
  "PUT /admin/meetings": ["platform.meeting_settings.updated", "system_setting"],
  "PATCH /admin/ai/features": ["platform.ai_feature_policies.updated", "system_setting"],
  "PATCH /admin/local-ai": ["platform.local_ai_settings.updated", "system_setting"],
  "PATCH /admin/mobile": ["platform.mobile_settings.updated", "system_setting"],
  "PATCH /admin/team-and-users": ["platform.team_user_settings.updated", "system_setting"],
  "PATCH /admin/smtp": ["admin.smtp.updated", "system_setting"],
  "POST /admin/smtp/test": ["admin.smtp.tested", "system_setting"],
  "PUT /admin/backups": ["platform.backup.updated", "backup"],
  "POST /admin/backups/run": ["platform.backup.requested", "backup"],
  "PUT /admin/data-retention": ["platform.data_retention.updated", "data_retention"],
  "POST /admin/data-retention/preview": ["platform.data_retention.preview_requested", "data_retention"],
  "POST /admin/data-retention/run": ["platform.data_retention.purge_requested", "data_retention"],
  "POST /admin/data-retention/jobs/:jobId/cancel": [
    "platform.data_retention.cancel_requested",
    "data_retention",
  ],
  "POST /admin/document-rag/retry-failures": ["admin.document_rag.failures_retried", "system_setting"],
  "PATCH /admin/antivirus": ["admin.antivirus.updated", "system_setting"],
  "PATCH /admin/image-watermark": ["admin.image_watermark.updated", "system_setting"],
  "PATCH /admin/file-storage": ["admin.file_storage.updated", "system_setting"],
  "PATCH /admin/file-storage/s3": ["admin.file_storage.s3_updated", "system_setting"],
  "POST /admin/file-storage/test": ["admin.file_storage.tested", "system_setting"],
  "PATCH /workspace/integration-settings": ["admin.integrations.updated", "organization"],
  "PATCH /team/members/:memberId": ["team.member.role_updated", "user"],
  "POST /teams": ["team.created", "organization"],
  "PUT /admin/system-roles/:role": ["platform.system_role.permissions_updated", "system_role"],
};

/** What people call the thing that a request was about. */
function nameTarget(company: Company, id: string): string | null {
  // One id may belong to several kinds of thing, so the lookups are tried in turn. A user id is
  // first translated to its account; an id that is no user's is tried as an account id itself,
  // which lets both forms find a person. Conversations other than channels, and ids that match
  // nothing, give null.
  const conversation = conversationsIn(company).get(id);
  return (
    company.teams.get(id)?.name ??
    company.people.get(company.users.get(id)?.accountId ?? id)?.displayName ??
    groupsIn(company).find((group) => group.id === id)?.name ??
    (conversation?.kind === "channel" ? conversation.displayName : null)
  );
}

/** Puts a request on record, if it is of a kind that is kept. */
export function recordRequest(
  company: Company,
  session: Session | undefined,
  request: AnsweredRequest,
): void {
  const { method, path, parameters, status } = request;
  // The table's keys contain placeholders such as :teamId, so the path has to be the route's
  // pattern and not the requested URL. Renaming a route or one of its parameters without changing
  // the table silently ends its recording.
  const recorded = recordedRequests[`${method} ${path}`];
  // Requests without a session have no actor to name and are left out, even if the table lists
  // them.
  if (!recorded || !session) return;
  const [eventType, targetType] = recorded;
  // The organization on record is the team of the session that made the request, which need not be
  // the team that was changed.
  const team = company.team(session.teamId);
  // The first parameter is taken as the target, so this relies on parameters being in path order.
  // For /admin/channels/:channelId/members/:userId that is the channel, in line with the table's
  // target type "channel"; the member concerned is not recorded. Routes without parameters, such
  // as those that create something or change settings, get an empty id.
  const targetId = Object.values(parameters)[0] ?? "";
  // A status of 200 gives "success" with COMPLETED, 403 gives "blocked" with HTTP_403, and 409
  // gives "failure" with HTTP_409. Refused requests are thus recorded as well.
  const isAllowed = status < 400;
  // Adding at the front keeps the latest entry first. The status is already known here, so the
  // target's name is looked up after the request took effect: renaming a team records its new
  // name.
  auditLogOf(company).unshift({
    id: randomUUID(),
    actorDisplayName: company.person(session.accountId).displayName,
    actorUserId: company.currentUser(session).id,
    organizationId: team.id,
    organizationName: team.name,
    eventType,
    targetType,
    targetId,
    targetDisplayName: nameTarget(company, targetId),
    outcome: isAllowed ? "success" : status === 403 ? "blocked" : "failure",
    reasonCode: isAllowed ? "COMPLETED" : `HTTP_${status}`,
    sourceIp: "127.0.0.1",
    requestId: randomUUID(),
    createdAt: company.now(),
  });
}

/** What happened in the weeks before the server was started. */
export function seedAuditLog(company: Company): void {
  // Entries are spread over at most twelve people of this team. An empty team would fail at the
  // lookup of a person below.
  const people = company.usersOf("haeon").slice(0, 12);
  const administrator = company.userNamed("haeon", "seoyeon");
  const kinds: readonly (readonly [string, string, string, AuditLogEntry["outcome"]])[] = [
    ["authentication.login", "directory_identity", "AUTHENTICATED", "success"],
    ["authentication.login", "directory_identity", "INVALID_CREDENTIALS", "failure"],
    ["team.member.role_updated", "user", "ROLE_MEMBER", "success"],
    ["authentication.login", "directory_identity", "LOGIN_RATE_LIMITED", "blocked"],
    ["platform.branding.updated", "system_setting", "COMPLETED", "success"],
    ["bot.token.created", "bot_token", "COMPLETED", "success"],
    ["message.moderation_deleted", "message", "MESSAGE_DELETED_BY_MODERATOR", "success"],
  ];
  // There are 86,400,000 milliseconds in a day.
  const fortyDays = 40 * 86_400_000;
  for (let index = 0; index < 130; index++) {
    // Stepping by 5 through seven kinds visits them all in a mixed order: 0, 5, 3, 1, 6, 4, 2, and
    // then again. Changing the number of kinds to a multiple of 5 would leave some of them out.
    const [eventType, targetType, reasonCode, outcome] = found(kinds[(index * 5) % kinds.length], "kind");
    // Stepping by 7 does the same for people: with twelve of them the order begins 0, 7, 2, 9 and
    // reaches everyone before repeating.
    const person = found(people[(index * 7) % people.length], "person");
    const isSignIn = targetType === "directory_identity";
    // People sign in for themselves; everything else is done by the administrator.
    const user = isSignIn ? person : administrator;
    // Entries that did not succeed name no actor or organization, since nobody was authenticated.
    // In this table those are all sign-ins, and the person still appears as the target.
    const isKnown = outcome === "success";
    // Sign-ins and role changes are about a person. The other kinds have no target here and end up
    // with an empty id and a null name.
    const target = isSignIn || targetType === "user" ? company.person(person.accountId) : undefined;
    // A higher index means an older entry, so appending keeps the latest first. Index 0 lies
    // 40/130 of a day back, about 7.4 hours, and index 129 the full forty days.
    auditLogOf(company).push({
      id: randomUUID(),
      actorDisplayName: isKnown ? company.person(user.accountId).displayName : null,
      actorUserId: isKnown ? user.id : null,
      organizationId: isKnown ? user.teamId : null,
      organizationName: isKnown ? company.team(user.teamId).name : null,
      eventType,
      targetType,
      targetId: target?.accountId ?? "",
      targetDisplayName: target?.displayName ?? null,
      outcome,
      reasonCode,
      sourceIp: `10.20.${index % 8}.${(index * 13) % 250}`,
      requestId: randomUUID(),
      createdAt: new Date(Date.now() - ((index + 1) / 130) * fortyDays).toISOString(),
    });
  }
}

export const auditRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/audit-log", (call) => {
    const { q, eventType, outcome, from, to, beforeId, limit } = call.query(AuditLogQuery);
    // An entry must pass every filter that is given. The start of the period is included and its
    // end is not, so an entry on the border of two adjoining periods shows up in just one of them.
    const matches = (entry: AuditLogEntry) => {
      const time = Date.parse(entry.createdAt);
      const { actorDisplayName, organizationName, targetDisplayName, targetId, sourceIp } = entry;
      // Joining turns null names into empty text, so an unknown actor is not found by searching
      // for "null".
      const words = [
        actorDisplayName,
        organizationName,
        targetDisplayName,
        targetId,
        sourceIp,
        entry.eventType,
      ];
      return (
        contains(words.join("\n"), q) &&
        (!eventType || entry.eventType === eventType) &&
        (!outcome || entry.outcome === outcome) &&
        (!from || time >= Date.parse(from)) &&
        (!to || time < Date.parse(to))
      );
    };
    const entries = auditLogOf(call.company).filter(matches);
    // The page starts right after the entry named by the cursor: found at index 49, it gives a
    // start of 50. Without a cursor, or with an id that is not among the matches, findIndex
    // returns -1 and the page starts at 0. A cursor therefore has to be used with the same
    // filters. Going by id rather than by offset keeps pages steady while new entries arrive at
    // the front.
    const start = entries.findIndex(({ id }) => id === beforeId) + 1;
    const events = entries.slice(start, start + limit);
    const last = events.at(-1);
    // With 130 matches and a limit of 50, the pages start at 0, 50 and 100; the third holds 30
    // entries and ends the list, as 150 >= 130. A last page that is exactly full also ends it,
    // which spares the client an empty one. The test of last covers an empty result and lets the
    // compiler accept reading it below.
    const isOver = !last || start + limit >= entries.length;
    return call.answer(AuditLogEntryPage, {
      events,
      nextCursor: isOver ? null : { beforeTime: last.createdAt, beforeId: last.id },
    });
  }),
];
