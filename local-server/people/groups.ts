/*
 * Keeps a list of mention groups for each company and builds new ones. newGroup only returns a
 * group; the caller must push it into the list that groupsIn gives.
 */
import { randomUUID } from "node:crypto";
import type { AdminUserGroup, UserGroupRole } from "../../src/contracts/console/groups";
import type { Company } from "../core/company";
import { ownState } from "../core/own-state";

export interface Group extends Omit<AdminUserGroup, "memberCount" | "managerCount"> {
  /** By account id. */
  members: Map<string, { role: UserGroupRole; addedAt: string }>;
}

/** People of any team who are mentioned together. */
export const groupsIn = ownState((_: Company): Group[] => []);

export function newGroup(
  company: Company,
  group: Pick<Group, "name" | "mentionName"> & Partial<Group>,
): Group {
  const now = company.now();
  // Defaults stand first so that the caller's fields win, but the id stands last and is fresh even
  // if the caller passes one.
  return {
    description: "",
    source: "manual",
    aiUsageQuota: { mode: "none", dailyLimit: null, priority: 0 },
    archivedAt: null,
    createdAt: now,
    updatedAt: now,
    members: new Map(),
    ...group,
    id: randomUUID(),
  };
}
