import {
  AccountStatusResult,
  AdminAccountPage,
  type AdminUserUpdate,
  PasswordResetResult,
} from "../../contracts/console/users";
import { TeamMember, type UserStatus } from "../../contracts/people";
import { RevokedSessions } from "../../contracts/session";
import { del, get, patch, post, url } from "../request";
import { type AdminListOptions, buildAdminListQuery } from "./list-query";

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
