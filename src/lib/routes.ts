/*
 * Translates page addresses into `AppRoute` values and builds the addresses that lead there.
 * `parseRoute` splits and decodes a path, then chooses by its first segment; the builders encode
 * ids so that the parser gets them back whole. The console's table serves both directions and the
 * access check, so a section's path and role are set in one place. Parsing does not ask who may
 * see a page: `canAccessConsoleSection` answers that separately.
 */
import type { ConversationType } from "../contracts/conversations";
import type { WorkspaceRole } from "../contracts/people";
import { keysOf } from "./keys-of";

/**
 * Each name is also the last segment of its address, so renaming one breaks links to it. `as
 * const` lets the type below be drawn from the list.
 */
export const settingsSections = [
  "status",
  "notifications",
  "sidebar",
  "appearance",
  "messages",
  "language",
  "accessibility",
  "privacy",
  "audio-video",
  "security",
  "mail",
  "advanced",
  "licenses",
] as const;

/**
 * `profile` stands apart because its address is `/profile` and not one below `/settings`.
 */
export type SettingsSection = "profile" | (typeof settingsSections)[number];

interface ConsoleSectionRoute {
  /**
   * The prefix is needed: `parseRoute` looks into the table only for paths whose first segment is
   * `admin_console`.
   */
  path: `/admin_console/${string}`;
  /**
   * Tells apart only sections that need `system_admin` from the others.
   */
  role: WorkspaceRole;
}

/** Where each section of the system console stands and the role that it requires. */
export const consoleSections = {
  overview: { path: "/admin_console/reporting/system_statistics", role: "system_admin" },
  users: { path: "/admin_console/user_management/users", role: "system_admin" },
  groups: { path: "/admin_console/user_management/groups", role: "system_admin" },
  teams: { path: "/admin_console/user_management/teams", role: "system_admin" },
  onboarding: { path: "/admin_console/user_management/onboarding", role: "system_admin" },
  "system-roles": { path: "/admin_console/user_management/system_roles", role: "system_admin" },
  channels: { path: "/admin_console/user_management/channels", role: "system_admin" },
  branding: { path: "/admin_console/site_config/branding", role: "system_admin" },
  "announcement-banner": { path: "/admin_console/site_config/announcement_banner", role: "system_admin" },
  registration: { path: "/admin_console/site_config/registration", role: "system_admin" },
  "team-and-users": { path: "/admin_console/site_config/users_and_teams", role: "system_admin" },
  "file-sharing-downloads": {
    path: "/admin_console/site_config/file_sharing_downloads",
    role: "workspace_admin",
  },
  posts: { path: "/admin_console/site_config/posts", role: "workspace_admin" },
  integrations: { path: "/admin_console/integrations/integration_management", role: "workspace_admin" },
  bots: { path: "/admin_console/integrations/bot_accounts", role: "workspace_admin" },
  "incoming-webhooks": { path: "/admin_console/integrations/incoming_webhooks", role: "workspace_admin" },
  "outgoing-webhooks": { path: "/admin_console/integrations/outgoing_webhooks", role: "workspace_admin" },
  "slash-commands": { path: "/admin_console/integrations/slash_commands", role: "workspace_admin" },
  calls: { path: "/admin_console/environment/calls", role: "system_admin" },
  meetings: { path: "/admin_console/environment/meetings", role: "system_admin" },
  collabora: { path: "/admin_console/integrations/collabora_online", role: "system_admin" },
  "system-status": { path: "/admin_console/environment/system_status", role: "system_admin" },
  mobile: { path: "/admin_console/environment/mobile", role: "system_admin" },
  "local-ai": { path: "/admin_console/environment/local_ai", role: "system_admin" },
  "external-connectors": { path: "/admin_console/integrations/external_connectors", role: "system_admin" },
  "document-rag": { path: "/admin_console/environment/document_rag", role: "system_admin" },
  "file-storage": { path: "/admin_console/environment/file_storage", role: "system_admin" },
  antivirus: { path: "/admin_console/environment/antivirus", role: "system_admin" },
  "image-watermark": { path: "/admin_console/environment/image_watermark", role: "system_admin" },
  backups: { path: "/admin_console/environment/backups", role: "system_admin" },
  smtp: { path: "/admin_console/environment/smtp", role: "system_admin" },
  "data-retention": { path: "/admin_console/compliance/data_retention_policy", role: "system_admin" },
  "audit-log": { path: "/admin_console/reporting/audit_log", role: "system_admin" },
} as const satisfies Record<string, ConsoleSectionRoute>;

/**
 * Drawn from the table, so a new entry there becomes a valid section without further change.
 */
export type ConsoleSection = keyof typeof consoleSections;

/**
 * The table turned round for parsing, built once on loading. Paths must be unique, as a later
 * section would take the place of an earlier one with the same path.
 */
const consoleSectionsByPath = new Map<string, ConsoleSection>(
  keysOf(consoleSections).map((section) => [consoleSections[section].path, section]),
);

/** What a page address opens in the workspace. */
export type AppRoute =
  | { kind: "home" }
  | { kind: "my-page"; section: SettingsSection }
  | { kind: "notifications" }
  | { kind: "mentions" }
  | { kind: "saved-messages" }
  | { kind: "mail" }
  | { kind: "drafts" }
  | { kind: "system-console"; section: ConsoleSection }
  | { kind: "channel-create" }
  | { kind: "channel-management"; channelId: string | null }
  | { kind: "direct-message-create" }
  | { kind: "channel"; channelId: string }
  | { kind: "direct-message"; conversationId: string };

/**
 * One shared object for all paths that lead home, so nobody may change it.
 */
const home: AppRoute = { kind: "home" };

function decodePathSegment(segment: string): string {
  try {
    // Throws on a broken escape such as `%E0%A4`; the segment then stays as written, and a mangled
    // address still gives a route instead of an error.
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

function splitPath(path: string): string[] {
  // Splits before decoding, so that an encoded slash stays within its id: `/channels/a%2Fb` gives
  // `channels` and `a/b`. Dropping empty segments makes doubled and trailing slashes meaningless.
  return path
    .split("/")
    .filter((segment) => segment !== "")
    .map(decodePathSegment);
}

/**
 * Handles paths of one segment. Areas that need an id, such as `channels` or `dm`, end up at home
 * when they stand alone.
 */
function parseSinglePath(segment: string): AppRoute {
  switch (segment) {
    case "profile":
      return { kind: "my-page", section: "profile" };
    case "notifications":
    case "mentions":
    case "mail":
    case "drafts":
      // These four segments are spelled like their route kinds, so the segment itself serves as
      // the kind; `saved` is not and has its own case.
      return { kind: segment };
    case "saved":
      return { kind: "saved-messages" };
    case "admin_console":
      return { kind: "system-console", section: "overview" };
    default:
      return home;
  }
}

function parseChannelPath(id: string, page: string | undefined): AppRoute {
  // Comes before the reserved words, so that `/channels/new/settings` means the settings of a
  // channel with the id `new`.
  if (page === "settings") return { kind: "channel-management", channelId: id };
  if (page !== undefined) return home;
  // From here on no third segment is left, and `new` and `manage` are taken as words before
  // anything is taken as an id.
  if (id === "new") return { kind: "channel-create" };
  // `null` says that no channel has been chosen yet.
  if (id === "manage") return { kind: "channel-management", channelId: null };
  return { kind: "channel", channelId: id };
}

/** The route of a path; a path that means nothing leads home. */
export function parseRoute(path: string): AppRoute {
  // Expects the path alone. A query left on it would become part of the last segment, so that
  // `/mail?draft=1` would match nothing and lead home.
  const segments = splitPath(path);
  const [area, id, page] = segments;
  if (area === undefined) return home;
  // Past this line there are at least two segments, so `id` is a string for all areas below.
  if (id === undefined) return parseSinglePath(area);

  if (area === "admin_console") {
    // Puts the path together again from the cleaned segments, so
    // `//admin_console/environment/smtp/` finds the same entry as the plain form. The whole path
    // must match; a part such as `/admin_console/reporting` leads home.
    const section = consoleSectionsByPath.get(`/${segments.join("/")}`);
    return section === undefined ? home : { kind: "system-console", section };
  }
  // Channels are the one area below with a third segment. A longer path falls through to the next
  // line and leads home.
  if (area === "channels" && segments.length <= 3) return parseChannelPath(id, page);
  if (segments.length > 2) return home;
  if (area === "settings") {
    // Looks the name up in the list instead of trusting the address, which also narrows it to the
    // type of a section.
    const section = settingsSections.find((name) => name === id);
    return section === undefined ? home : { kind: "my-page", section };
  }
  if (area === "dm") {
    // `new` opens the dialog; anything else is taken as an id, without a check that such a
    // conversation exists.
    return id === "new" ? { kind: "direct-message-create" } : { kind: "direct-message", conversationId: id };
  }
  return home;
}

/** Whether a person may open a console section; managers of a user group reach `groups` in any role. */
export function canAccessConsoleSection(
  role: WorkspaceRole,
  section: ConsoleSection,
  managesUserGroups = false,
): boolean {
  // Must come before the refusal of members, or a member who manages a group would never reach
  // `groups`.
  if (section === "groups" && managesUserGroups) return true;
  if (role === "member") return false;
  // A system admin opens everything; the other roles left here open what does not ask for
  // `system_admin`. So a `workspace_admin` gets `bots` but not `smtp`.
  return role === "system_admin" || consoleSections[section].role !== "system_admin";
}

export function buildChannelPath(channelId: string): string {
  // Encoding keeps a slash, `?` or `#` in the id from ending the segment: `a/b` becomes
  // `/channels/a%2Fb`, which `parseRoute` turns back into `a/b`.
  return `/channels/${encodeURIComponent(channelId)}`;
}

/** The settings of one channel, or the dialog that begins with choosing one. */
export function buildChannelSettingsPath(channelId?: string): string {
  // Without an id this gives the address that `parseChannelPath` reads as a `channelId` of `null`.
  return channelId === undefined ? "/channels/manage" : `${buildChannelPath(channelId)}/settings`;
}

export function buildDirectMessagePath(conversationId: string): string {
  // Encoded for the same reason as a channel's id.
  return `/dm/${encodeURIComponent(conversationId)}`;
}

export function buildConversationPath(type: ConversationType, id: string): string {
  // Every type other than `direct` is opened under the channel address.
  return type === "direct" ? buildDirectMessagePath(id) : buildChannelPath(id);
}

export function buildNewDirectMessagePath(): string {
  return "/dm/new";
}

export function buildDraftsPath(): string {
  return "/drafts";
}

/** The person's mail, or the conversation in which one mail stands. */
export function buildMailPath(mail?: { messageId: string; accountId?: string }): string {
  if (mail === undefined) return "/mail";
  const { accountId, messageId } = mail;
  // A missing or empty `accountId` spreads to nothing and leaves `account` out, rather than naming
  // it as `undefined`. For the account `a` and the message `m 1` this gives
  // `/mail?account=a&message=m+1`.
  return `/mail?${new URLSearchParams({ ...(accountId && { account: accountId }), message: messageId })}`;
}

/** The mailbox with a draft of this id, or with what has become of it. */
export const buildMailDraftPath = (draftId: string) => `/mail?${new URLSearchParams({ draft: draftId })}`;

export function buildMentionsPath(): string {
  return "/mentions";
}

export function buildSavedPath(): string {
  return "/saved";
}

export function buildSettingsPath(section: SettingsSection): string {
  // The exception mirrors `parseRoute`, for which `/settings/profile` is no section.
  return section === "profile" ? "/profile" : `/settings/${section}`;
}

export function buildConsoleSectionPath(section: ConsoleSection): string {
  // The path goes out as it stands in the table, and `consoleSectionsByPath` finds the section by
  // this same text.
  return consoleSections[section].path;
}
