/*
 * Lists and changes user groups, their members and the accounts that could join. Groups and
 * candidates come in pages, with the search and cursor prepared by the shared query builder, while
 * the members of a group are requested without paging options. Saving and removing a member both
 * answer with the contract of the member list, so the caller can go on from the answer without
 * loading the list again.
 */
import type * as z from "zod/mini";
import {
  AdminUserGroup,
  AdminUserGroupMemberList,
  AdminUserGroupPage,
  type CreateAdminGroupRequest,
  GroupCandidatePage,
  type SaveAdminGroupMemberRequest,
  type UpdateAdminGroupRequest,
} from "../../contracts/console/groups";
import { del, get, patch, post, put, url } from "../request";
import { type AdminListOptions, buildAdminListQuery } from "./list-query";

/**
 * `archived` is taken out first because the query builder returns only limit, search and cursor
 * and would drop it. It is passed on unchanged: `false` gives `?limit=50&archived=false`, and
 * undefined leaves it out.
 */
export const listAdminGroups = ({ archived, ...options }: AdminListOptions & { archived?: boolean } = {}) =>
  get(AdminUserGroupPage, "/api/v1/admin/groups", { query: { ...buildAdminListQuery(options), archived } });

export const createAdminGroup = (group: z.input<typeof CreateAdminGroupRequest>) =>
  post(AdminUserGroup, "/api/v1/admin/groups", group);

export const updateAdminGroup = (groupId: string, changes: UpdateAdminGroupRequest) =>
  patch(AdminUserGroup, url`/api/v1/admin/groups/${groupId}`, changes);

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
 * The member is named by account id, not by an id of the membership.
 */
export const removeAdminGroupMember = (groupId: string, accountId: string) =>
  del(AdminUserGroupMemberList, url`/api/v1/admin/groups/${groupId}/members/${accountId}`);
