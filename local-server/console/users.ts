/*
 * Lists the accounts of a company and changes their status, role, sessions and passwords on behalf
 * of administrators. An account is a Person and can have a TeamUser in several teams: status and
 * sessions belong to the person, a role to the team user. That is why one route takes a userId and
 * the others an accountId. Both ways of changing a status meet in changeStatus, which does its
 * checks first, then writes, ends sessions and announces the presence.
 */
import {
  AccountStatusResult,
  AccountStatusUpdate,
  type AdminAccount,
  AdminAccountPage,
  AdminUserUpdate,
  PasswordResetResult,
} from "../../src/contracts/console/users";
import { TeamMember, type UserStatus } from "../../src/contracts/people";
import { RevokedSessions } from "../../src/contracts/session";
import type { Company, Person } from "../core/company";
import { Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { ownState } from "../core/own-state";
import { announcePresence } from "../core/presence";
import { adminRoute, type Call, type Route } from "../core/route";
import { endSessions } from "../sign-in/sessions";
import { changeRole, toTeamMember } from "../teams/members";
import { toOrganization } from "../teams/team";
import { sendMail } from "./smtp";
import { checkKeepsSystemAdmin } from "./team-members";

const dayMs = 86_400_000;
/**
 * Listed twice, ldap gets two of the four remainders that originOf can come up with.
 */
const sources: readonly AdminAccount["authSource"][] = ["ldap", "ldap", "sso", "local"];

/** Where an account comes from, and since when it is there. */
const originOf = ownState((person: Person) => {
  // Adds up the character codes of the account id, so that an account keeps its source without
  // storing one. The id `ab` gives 97 + 98 = 195: 195 % 4 = 3 picks `local`, and 195 % 900 puts
  // its creation 195 days back.
  const number = [...person.accountId].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const createdAt = new Date(Date.now() - (number % 900) * dayMs).toISOString();
  return { authSource: sources[number % sources.length] ?? "local", createdAt };
});

/**
 * Puts together what administrators see of an account, with one membership for each team that it
 * has a user in. The status in a membership is that of the person, so it is the same in all teams.
 */
function toAccount(company: Company, person: Person): AdminAccount {
  const { accountId, displayName, email, status, lastActiveAt } = person;
  const { authSource, createdAt } = originOf(person);
  const sessions = [...company.sessions.values()].filter((session) => session.accountId === accountId);
  // Takes the last of the account's sessions in the order of the map, or the last activity if
  // there is none. If that is missing as well, firstLoginAt is left without a date, too; otherwise
  // it is the date of creation.
  const lastLoginAt = sessions.at(-1)?.createdAt ?? lastActiveAt;
  return {
    accountId,
    displayName,
    email,
    authSource,
    status,
    createdAt,
    firstLoginAt: lastLoginAt && createdAt,
    lastLoginAt,
    lastActiveAt,
    memberships: [...company.users.values()]
      .filter((user) => user.accountId === accountId)
      .map(({ id, teamId, role, joinedAt }) => ({
        userId: id,
        organization: toOrganization(company, teamId),
        status,
        role,
        joinedAt,
      })),
  };
}

/**
 * Ends the sessions of the account, whichever team they were opened for, and returns how many
 * there were.
 */
function endSessionsOf({ company }: Call, { accountId }: Person): number {
  return endSessions(company, (session) => session.accountId === accountId);
}

function personOf(call: Call<"accountId">): Person {
  return call.company.person(call.param("accountId"));
}

/** Enables or disables an account, and tells how many sessions that has ended. */
function changeStatus(call: Call, person: Person, status: UserStatus): number {
  if (status === "disabled") {
    // Compares the objects themselves, which works as long as callers pass the person that the
    // company holds and not a copy.
    if (person === call.person)
      throw new Refusal(409, "SYSTEM_ADMIN_SELF_PROTECTION", "Nobody can disable themselves");
    // Disabling affects every team of the account. A single team that would lose its last system
    // administrator is enough to refuse, and nothing has been changed by then.
    for (const user of call.company.users.values()) {
      if (user.accountId === person.accountId) checkKeepsSystemAdmin(call.company, user);
    }
  }
  person.status = status;
  // Enabling ends no sessions and does not bring back those that ended earlier.
  if (status === "active") return 0;
  const ended = endSessionsOf(call, person);
  // Set before the announcement, which would otherwise go out with the old resting presence still
  // in place.
  person.restingPresence = "offline";
  announcePresence(call.company, person.accountId);
  return ended;
}

export const userRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/users", (call) => {
    const query = call.query(PageQuery);
    // Bots are people in this map, too, and are left out here.
    const people = [...call.company.people.values()].filter(
      ({ kind, displayName, email }) => kind === "human" && contains(`${displayName}\n${email}`, query.q),
    );
    // Cuts the page before toAccount runs, since that walks through all sessions and users for
    // each account.
    const { page, nextCursor } = cutPage(people, query);
    return call.answer(AdminAccountPage, {
      users: page.map((person) => toAccount(call.company, person)),
      nextCursor,
    });
  }),
  adminRoute("PATCH", "/admin/users/:userId", async (call) => {
    const { company } = call;
    // Looks among the users of the administrator's own team, unlike the routes below, which take
    // any account.
    const member = call.pick(company.usersOf(call.user.teamId), "userId");
    // Without a role in the request the current one stands in, so a change of status alone passes
    // through changeRole with the role unchanged.
    const { role = member.role, status } = await call.body(AdminUserUpdate);
    if (role !== "system_admin") checkKeepsSystemAdmin(company, member);
    // Comes before changeRole, so that a refusal to disable leaves the role as it was.
    if (status) changeStatus(call, company.person(member.accountId), status);
    changeRole(company, member, role);
    return call.answer(TeamMember, toTeamMember(company, member));
  }),
  adminRoute("PATCH", "/admin/users/:accountId/status", async (call) => {
    const person = personOf(call);
    const { status } = await call.body(AccountStatusUpdate);
    const revokedSessions = changeStatus(call, person, status);
    return call.answer(AccountStatusResult, { accountId: person.accountId, status, revokedSessions });
  }),
  adminRoute("DELETE", "/admin/users/:accountId/sessions", (call) =>
    call.answer(RevokedSessions, { revoked: endSessionsOf(call, personOf(call)) }),
  ),
  adminRoute("POST", "/admin/users/:accountId/password-reset", (call) => {
    const person = personOf(call);
    // Passwords of ldap and sso accounts are not kept here, so there is nothing to reset. This is
    // refused before a mail is noted or a session ends.
    if (originOf(person).authSource !== "local") {
      throw new Refusal(409, "LOCAL_ACCOUNT_REQUIRED", "Only local accounts have a password here");
    }
    sendMail(call.company, {
      kind: "password_reset",
      recipient: person.email,
      subject: "Pellora 비밀번호 초기화 안내",
    });
    // The sessions end while the answer is being built, after the mail has been noted.
    return call.answer(PasswordResetResult, { sent: true, revokedSessions: endSessionsOf(call, person) });
  }),
];
