/*
 * Lets administrators and group managers list, create, change and fill user groups. A call first
 * goes through groupOf, which finds the group and checks that the caller manages it; calls that
 * change members go on through openGroupOf, which adds stricter conditions. Groups live in the
 * array from groupsIn and are changed in place, with members in a map keyed by account id. Answers
 * are built afresh from that state, so they show the result of the change.
 */
import {
  AdminUserGroup,
  AdminUserGroupMemberList,
  AdminUserGroupPage,
  CreateAdminGroupRequest,
  GroupCandidatePage,
  SaveAdminGroupMemberRequest,
  UpdateAdminGroupRequest,
  type UserGroupRole,
} from "../../src/contracts/console/groups";
import type { Company } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { adminRoute, type Call, type Route, route } from "../core/route";
import { type Group, groupsIn, newGroup } from "../people/groups";

const mostMembers = 256;
const wordsForAll = ["all", "channel", "here"];

/**
 * Takes the member map out of the group and puts two counts in its place. A group of one manager
 * and two members gives memberCount 3 and managerCount 1.
 */
function toAdminGroup({ members, ...group }: Group): AdminUserGroup {
  const managerCount = [...members.values()].filter(({ role }) => role === "manager").length;
  return { ...group, memberCount: members.size, managerCount };
}

/**
 * The system administrator manages every group without being in it; others need the manager role
 * in this particular group.
 */
function manages(call: Call, { members }: Group): boolean {
  return call.user.role === "system_admin" || members.get(call.person.accountId)?.role === "manager";
}

function groupOf(call: Call<"groupId">): Group {
  const group = call.pick(groupsIn(call.company), "groupId");
  if (manages(call, group)) return group;
  throw forbidden("그룹 관리자만 할 수 있습니다.", "Only managers of the group may do this.");
}

/** The group of a call that changes who is in it. */
function openGroupOf(call: Call<"groupId">): Group {
  const group = groupOf(call);
  if (group.source === "ldap" || group.archivedAt) {
    throw new Refusal(
      409,
      "USER_GROUP_READ_ONLY",
      "이 그룹의 구성원은 여기에서 변경할 수 없습니다.",
      "This group's members cannot be changed here.",
    );
  }
  // Membership in a group with an AI quota decides who gets that quota, so its managers alone may
  // not change it.
  if (group.aiUsageQuota.mode !== "none") call.needRole("system_admin");
  return group;
}

/** A manager who gives up the role may not see the group any more, so somebody else has to take it from them. */
function checkKeepsManaging(call: Call, accountId: string, role?: UserGroupRole): void {
  // Matters only when callers act on themselves. Removal passes no role and therefore counts as
  // giving the role up; a system administrator is exempt because access doesn't depend on
  // membership.
  if (accountId !== call.person.accountId || role === "manager" || call.user.role === "system_admin") return;
  throw forbidden(
    "그룹 관리자는 자신의 관리자 역할을 내려놓을 수 없습니다. 다른 관리자에게 요청해 주세요.",
    "Group managers cannot give up their own role. Ask another manager.",
  );
}

/**
 * Looks through the whole company, archived groups included. The own group is skipped so that
 * saving an unchanged name doesn't collide with itself.
 */
function checkMentionName(company: Company, mentionName: string, own?: Group): void {
  const isTaken = groupsIn(company).some((group) => group !== own && group.mentionName === mentionName);
  if (isTaken) throw new Refusal(409, "MENTION_NAME_EXISTS", "This mention name is taken");
  if (wordsForAll.includes(mentionName))
    throw new Refusal(400, "MENTION_NAME_RESERVED", "This mention name is reserved");
}

function answerMembers(call: Call, { members }: Group): Response {
  const { company } = call;
  return call.answer(AdminUserGroupMemberList, {
    members: [...members].map(([accountId, membership]) => {
      const { displayName, email, status } = company.person(accountId);
      // An account can have a user in several teams; the first one found stands for it. An account
      // without a user is listed under its account id.
      const [user] = [...company.users.values()].filter((one) => one.accountId === accountId);
      return { accountId, userId: user?.id ?? accountId, displayName, email, status, ...membership };
    }),
  });
}

export const groupRoutes: readonly Route[] = [
  route("GET", "/admin/groups", (call) => {
    const query = call.query(PageQuery);
    // The newline keeps a search word from matching across the end of the name and the start of
    // the mention name. Filtering comes before cutting, so pages hold only groups the caller
    // manages.
    const found = groupsIn(call.company).filter(
      (group) => manages(call, group) && contains(`${group.name}\n${group.mentionName}`, query.q),
    );
    const { page, nextCursor } = cutPage(found, query);
    return call.answer(AdminUserGroupPage, { groups: page.map(toAdminGroup), nextCursor });
  }),
  adminRoute("POST", "/admin/groups", async (call) => {
    const { company, person } = call;
    const { aiUsageQuota, ...names } = await call.body(CreateAdminGroupRequest);
    checkMentionName(company, names.mentionName);
    // The quota is passed on only when the request has one, which leaves the choice to newGroup
    // otherwise. The creator then becomes the first manager.
    const group = newGroup(company, { ...names, ...(aiUsageQuota && { aiUsageQuota }) });
    group.members.set(person.accountId, { role: "manager", addedAt: company.now() });
    groupsIn(company).unshift(group);
    return call.answer(AdminUserGroup, toAdminGroup(group));
  }),
  route("PATCH", "/admin/groups/:groupId", async (call) => {
    const { archived, ...changes } = await call.body(UpdateAdminGroupRequest);
    // Uses groupOf and not openGroupOf, because an archived group must still be reachable here to
    // be brought back.
    const group = groupOf(call);
    if (group.source === "ldap")
      throw new Refusal(
        409,
        "USER_GROUP_READ_ONLY",
        "LDAP에서 관리하는 그룹입니다.",
        "LDAP keeps this group.",
      );
    if (changes.aiUsageQuota) call.needRole("system_admin");
    if (changes.mentionName) checkMentionName(call.company, changes.mentionName, group);
    const now = call.company.now();
    Object.assign(group, changes, { updatedAt: now });
    // Three cases: left out keeps the present state, true stamps the current time, false clears
    // it.
    if (archived !== undefined) group.archivedAt = archived ? now : null;
    return call.answer(AdminUserGroup, toAdminGroup(group));
  }),
  route("GET", "/admin/groups/:groupId/members", (call) => answerMembers(call, groupOf(call))),
  route("PUT", "/admin/groups/:groupId/members", async (call) => {
    const { accountId, role } = await call.body(SaveAdminGroupMemberRequest);
    const { members } = openGroupOf(call);
    checkKeepsManaging(call, accountId, role);
    // The limit applies to newcomers. In a group of 256, an existing member can still change role,
    // while a 257th person is refused.
    const known = members.get(call.company.person(accountId).accountId);
    if (!known && members.size >= mostMembers)
      throw new Refusal(409, "USER_GROUP_MEMBER_LIMIT", "The group is full");
    // Replacing the entry must not lose the date of joining, so a known member keeps the old
    // addedAt.
    members.set(accountId, { addedAt: known?.addedAt ?? call.company.now(), role });
    return answerMembers(call, groupOf(call));
  }),
  route("DELETE", "/admin/groups/:groupId/members/:accountId", (call) => {
    const { members } = openGroupOf(call);
    checkKeepsManaging(call, call.param("accountId"));
    members.delete(call.param("accountId"));
    // Access is checked again after the change, which the caller still passes because giving up
    // one's own role was refused above. Removing somebody who isn't a member changes nothing and
    // gives the same list.
    return answerMembers(call, groupOf(call));
  }),
  route("GET", "/admin/groups/:groupId/candidates", (call) => {
    const query = call.query(PageQuery);
    // Called for its check alone; the result isn't needed. The candidates are people of the whole
    // company, and those already in the group are not left out.
    groupOf(call);
    const found = [...call.company.people.values()].filter(
      ({ kind, displayName, email }) => kind === "human" && contains(`${displayName}\n${email}`, query.q),
    );
    const { page, nextCursor } = cutPage(found, query);
    const candidates = page.map(({ accountId, displayName, email, status }) => {
      return { accountId, displayName, email, status };
    });
    return call.answer(GroupCandidatePage, { candidates, nextCursor });
  }),
];
