/*
 * Works out how a person appears and tells their teams. Somebody without an entry in
 * company.online shows their resting presence; for the others a chosen "away" wins over the online
 * status.
 */
import type { PresenceStatus } from "../../src/contracts/presence";
import type { Company } from "./company";

export function presenceOf(company: Company, accountId: string): PresenceStatus {
  const person = company.person(accountId);
  const online = company.online.get(accountId);
  if (!online) return person.restingPresence;
  return person.profile.availability === "away" ? "away" : online;
}

/** Tells every team of a person how they can be reached now. */
export function announcePresence(company: Company, accountId: string): void {
  const presence = presenceOf(company, accountId);
  for (const team of company.teamsOf(accountId)) {
    // A person has a different user id in each team, so each team gets its own event.
    const users = company.usersOf(team.id);
    const user = users.find((one) => one.accountId === accountId);
    if (!user) continue;
    company.publish(
      { type: "presence.changed", organizationId: team.id, userId: user.id, accountId, presence },
      users.map((one) => one.accountId),
    );
  }
}
