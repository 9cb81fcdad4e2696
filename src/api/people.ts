/*
 * Calls the admin endpoints for accounts, user groups, teams and channels, each call naming the
 * record its answer is read as. Paged lists pass their options through `buildAdminListQuery`, so
 * that search text and cursors are treated alike in all of them. Two kinds of id run through the
 * code: an account id stands for a person across teams, a user id for the same person within one
 * team, and a path takes only the one its parameter names. Calls made with `send` read no record,
 * so after them a caller has to load again what it shows.
 */
import type * as z from "zod";
import { RevokedSessions } from "../contracts/account";
import {
  AccountStatusResult,
  AdminAccountPage,
  AdminChannel,
  AdminChannelCandidatePage,
  AdminChannelMemberPage,
  AdminChannelPage,
  AdminTeam,
  AdminTeamMember,
  AdminTeamMemberPage,
  type AdminTeamMemberUpdate,
  AdminTeamPage,
  PasswordResetResult,
} from "../contracts/admin-accounts";
import { type AdminChannelUpdate, AdminConsoleOverview, type AdminUserUpdate } from "../contracts/console";
import type { ChannelRole, ChannelVisibility } from "../contracts/conversations";
import {
  AdminUserGroup,
  AdminUserGroupMemberList,
  AdminUserGroupPage,
  type CreateAdminGroupRequest,
  GroupCandidatePage,
  type SaveAdminGroupMemberRequest,
  type UpdateAdminGroupRequest,
} from "../contracts/mentions";
import {
  TeamMember,
  type UpdateAdminTeamRequest,
  type UserStatus,
  type WorkspaceRole,
} from "../contracts/people";
import { type PermissionKey, type SystemRole, SystemRoleList } from "../contracts/roles";
import { del, encodeImage, get, patch, post, put, send, url } from "./request";

/** Which page of a console list to load; the cursor is the `nextCursor` of the page before. */
interface AdminListOptions {
  /**
   * Left out, it becomes 50; any number given is sent unchanged.
   */
  limit?: number;
  /**
   * Trimmed before it is sent; blank text counts as no search.
   */
  query?: string;
  /**
   * Null is allowed so that a page's `nextCursor` can be handed on as it comes.
   */
  cursor?: string | null;
}

/**
 * Blank text and an empty or null cursor become `undefined` instead of an empty value. For
 * example, `{ query: " ops ", cursor: null }` gives a limit of 50, `q` as "ops" and no cursor,
 * while a query of spaces gives no `q` either.
 */
const buildAdminListQuery = ({ limit = 50, query, cursor }: AdminListOptions) => ({
  limit,
  q: query?.trim() || undefined,
  cursor: cursor || undefined,
});

// The overview and the roles

export const getAdminConsoleOverview = () => get(AdminConsoleOverview, "/api/v1/admin/console");

export const listAdminSystemRoles = () => get(SystemRoleList, "/api/v1/admin/system-roles");

/**
 * Answers with the list of roles, not just the changed one, in the same record that
 * `listAdminSystemRoles` reads.
 */
export const updateAdminSystemRole = (role: SystemRole, enabledPermissions: readonly PermissionKey[]) =>
  put(SystemRoleList, url`/api/v1/admin/system-roles/${role}`, { enabledPermissions });

// Accounts: a person across all teams

export const listAdminUsers = (options: AdminListOptions = {}) =>
  get(AdminAccountPage, "/api/v1/admin/users", { query: buildAdminListQuery(options) });

/** Enables or disables the person in every team; disabling also ends the sessions. */
export const updateAdminUserStatus = (accountId: string, status: UserStatus) =>
  patch(AccountStatusResult, url`/api/v1/admin/users/${accountId}/status`, { status });

/** Signs the person out everywhere and answers with the number of sessions ended. */
export const revokeAdminUserSessions = async (accountId: string) =>
  (await del(RevokedSessions, url`/api/v1/admin/users/${accountId}/sessions`)).revoked;

/** Has a reset link mailed to the person and answers with the number of sessions ended. */
export const resetAdminUserPassword = async (accountId: string) =>
  (await post(PasswordResetResult, url`/api/v1/admin/users/${accountId}/password-reset`)).revokedSessions;

/** Changes a person within one team: this takes the user id, not the account id. */
export const updateAdminUser = (userId: string, changes: AdminUserUpdate) =>
  patch(TeamMember, url`/api/v1/admin/users/${userId}`, changes);

// User groups

export const listAdminGroups = ({ archived, ...options }: AdminListOptions & { archived?: boolean } = {}) =>
  get(AdminUserGroupPage, "/api/v1/admin/groups", { query: { ...buildAdminListQuery(options), archived } });

/**
 * The parameter has the schema's input type, so a field for which the schema has a default may be
 * left out. The group is passed on as given; nothing is filled in here.
 */
export const createAdminGroup = (group: z.input<typeof CreateAdminGroupRequest>) =>
  post(AdminUserGroup, "/api/v1/admin/groups", group);

export const updateAdminGroup = (groupId: string, changes: UpdateAdminGroupRequest) =>
  patch(AdminUserGroup, url`/api/v1/admin/groups/${groupId}`, changes);

/**
 * Takes no options: unlike the members of teams and channels, those of a group are asked for
 * without limit, search or cursor.
 */
export const listAdminGroupMembers = (groupId: string) =>
  get(AdminUserGroupMemberList, url`/api/v1/admin/groups/${groupId}/members`);

export const listAdminGroupCandidates = (groupId: string, options: AdminListOptions = {}) =>
  get(GroupCandidatePage, url`/api/v1/admin/groups/${groupId}/candidates`, {
    query: buildAdminListQuery(options),
  });

/** Adds the account or changes its role. */
export const saveAdminGroupMember = (
  groupId: string,
  membership: z.input<typeof SaveAdminGroupMemberRequest>,
) => put(AdminUserGroupMemberList, url`/api/v1/admin/groups/${groupId}/members`, membership);

/**
 * Groups know their members by account id, so the user id that `removeAdminTeamMember` takes does
 * not fit here. The answer is the member list, as with `saveAdminGroupMember`.
 */
export const removeAdminGroupMember = (groupId: string, accountId: string) =>
  del(AdminUserGroupMemberList, url`/api/v1/admin/groups/${groupId}/members/${accountId}`);

// Teams

export const listAdminTeams = (options: AdminListOptions = {}) =>
  get(AdminTeamPage, "/api/v1/admin/teams", { query: buildAdminListQuery(options) });

export const getAdminTeam = (teamId: string) => get(AdminTeam, url`/api/v1/admin/teams/${teamId}`);

export const updateAdminTeam = (teamId: string, changes: UpdateAdminTeamRequest) =>
  patch(AdminTeam, url`/api/v1/admin/teams/${teamId}`, changes);

export const listAdminTeamMembers = (teamId: string, options: AdminListOptions = {}) =>
  get(AdminTeamMemberPage, url`/api/v1/admin/teams/${teamId}/members`, {
    query: buildAdminListQuery(options),
  });

/**
 * Adding takes the account id, because the person may have no user in this team yet. Changing and
 * removing a member take the user id instead.
 */
export const addAdminTeamMember = (teamId: string, accountId: string, role: WorkspaceRole = "member") =>
  post(AdminTeamMember, url`/api/v1/admin/teams/${teamId}/members`, { accountId, role });

/**
 * Needs the user id within this team, not the account id given to `addAdminTeamMember`.
 */
export const updateAdminTeamMember = (teamId: string, userId: string, changes: AdminTeamMemberUpdate) =>
  patch(AdminTeamMember, url`/api/v1/admin/teams/${teamId}/members/${userId}`, changes);

/**
 * Reads no record, so an empty answer is enough.
 */
export const removeAdminTeamMember = (teamId: string, userId: string) =>
  send("DELETE", url`/api/v1/admin/teams/${teamId}/members/${userId}`);

/** The address changes with the logo, so that a new one is fetched at once. */
export const buildAdminTeamLogoUrl = ({ organization, logoUpdatedAt }: AdminTeam) =>
  url`/api/v1/admin/teams/${organization.id}/logo` + (logoUpdatedAt ? url`?v=${logoUpdatedAt}` : "");

/**
 * The image is encoded before the request starts, so a failure to encode it rejects without
 * anything being sent. Build the logo's next address from the team in the answer, since
 * `buildAdminTeamLogoUrl` depends on its `logoUpdatedAt`.
 */
export const uploadAdminTeamLogo = async (teamId: string, image: Blob) =>
  post(AdminTeam, url`/api/v1/admin/teams/${teamId}/logo`, await encodeImage(image));

export const deleteAdminTeamLogo = (teamId: string) =>
  del(AdminTeam, url`/api/v1/admin/teams/${teamId}/logo`);

// Channels of all teams

interface AdminChannelListOptions extends AdminListOptions {
  /**
   * An empty string counts as no team chosen.
   */
  teamId?: string;
  /**
   * The empty string means that no visibility is chosen; `listAdminChannels` turns it into
   * `undefined`.
   */
  visibility?: ChannelVisibility | "";
  /**
   * `false` is a choice of its own and differs from leaving the field out.
   */
  archived?: boolean;
}

/**
 * An empty `teamId` or `visibility` is dropped with `||`, but `archived` has to pass untouched:
 * the same treatment would turn `false` into `undefined` and lose the choice. The remaining
 * options go through the shared list query.
 */
export const listAdminChannels = ({
  teamId,
  visibility,
  archived,
  ...options
}: AdminChannelListOptions = {}) =>
  get(AdminChannelPage, "/api/v1/admin/channels", {
    query: {
      ...buildAdminListQuery(options),
      teamId: teamId || undefined,
      visibility: visibility || undefined,
      archived,
    },
  });

export const getAdminChannel = (channelId: string) =>
  get(AdminChannel, url`/api/v1/admin/channels/${channelId}`);

export const updateAdminChannel = (channelId: string, changes: AdminChannelUpdate) =>
  patch(AdminChannel, url`/api/v1/admin/channels/${channelId}`, changes);

export const listAdminChannelMembers = (channelId: string, options: AdminListOptions = {}) =>
  get(AdminChannelMemberPage, url`/api/v1/admin/channels/${channelId}/members`, {
    query: buildAdminListQuery(options),
  });

export const listAdminChannelMemberCandidates = (channelId: string, options: AdminListOptions = {}) =>
  get(AdminChannelCandidatePage, url`/api/v1/admin/channels/${channelId}/member-candidates`, {
    query: buildAdminListQuery(options),
  });

/**
 * Takes a user id, where `addAdminTeamMember` takes an account id, and has no default role. No
 * member comes back.
 */
export const addAdminChannelMember = (channelId: string, userId: string, role: ChannelRole) =>
  send("POST", url`/api/v1/admin/channels/${channelId}/members`, { userId, role });

export const updateAdminChannelMemberRole = (channelId: string, userId: string, role: ChannelRole) =>
  send("PATCH", url`/api/v1/admin/channels/${channelId}/members/${userId}`, { role });

export const removeAdminChannelMember = (channelId: string, userId: string) =>
  send("DELETE", url`/api/v1/admin/channels/${channelId}/members/${userId}`);
