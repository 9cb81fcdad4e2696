/*
 * Builds the requests with which an administrator manages teams, their members and their logos.
 * The calls pair a contract with an address and hand both to the shared request helpers, so
 * callers get a promise of the typed record. Lists first turn their options into a query with
 * `buildAdminListQuery`. The logo address is put together without a request, from a team record
 * such as the ones these calls answer with.
 */
import {
  AdminTeam,
  AdminTeamMember,
  AdminTeamMemberPage,
  type AdminTeamMemberUpdate,
  AdminTeamPage,
  type UpdateAdminTeamRequest,
} from "../../contracts/console/teams";
import type { WorkspaceRole } from "../../contracts/people";
import { del, encodeImage, get, patch, post, send, url } from "../request";
import { type AdminListOptions, buildAdminListQuery } from "./list-query";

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
 * Without a role the person is added as `member`. The person is named by account id here, while
 * the calls that change or remove a member take a user id.
 */
export const addAdminTeamMember = (teamId: string, accountId: string, role: WorkspaceRole = "member") =>
  post(AdminTeamMember, url`/api/v1/admin/teams/${teamId}/members`, { accountId, role });

export const updateAdminTeamMember = (teamId: string, userId: string, changes: AdminTeamMemberUpdate) =>
  patch(AdminTeamMember, url`/api/v1/admin/teams/${teamId}/members/${userId}`, changes);

export const removeAdminTeamMember = (teamId: string, userId: string) =>
  send("DELETE", url`/api/v1/admin/teams/${teamId}/members/${userId}`);

/** The address changes with the logo, so that a new one is fetched at once. */
export const buildAdminTeamLogoUrl = ({ organization, logoUpdatedAt }: AdminTeam) =>
  url`/api/v1/admin/teams/${organization.id}/logo` + (logoUpdatedAt ? url`?v=${logoUpdatedAt}` : "");

/**
 * The image is encoded before anything is posted, so a failing `encodeImage` rejects the promise
 * and no request goes out.
 */
export const uploadAdminTeamLogo = async (teamId: string, image: Blob) =>
  post(AdminTeam, url`/api/v1/admin/teams/${teamId}/logo`, await encodeImage(image));

export const deleteAdminTeamLogo = (teamId: string) =>
  del(AdminTeam, url`/api/v1/admin/teams/${teamId}/logo`);
