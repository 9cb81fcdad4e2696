import type { PresenceStatus } from "../../src/contracts/presence";
import type { Company, TeamUser } from "./company";
import { ownState } from "./own-state";

/** How active the people are who have a client open, by account id. */
export const onlineIn = ownState((_: Company) => new Map<string, "active" | "away">());

export function presenceOf(company: Company, accountId: string): PresenceStatus {
  const person = company.person(accountId);
  const online = onlineIn(company).get(accountId);
  if (!online) return person.restingPresence;
  return person.profile.availability === "away" ? "away" : online;
}

/** Whether a script may act for this colleague: one who is at work, without anybody at the keyboard. */
export function isScripted(company: Company, { accountId }: Pick<TeamUser, "accountId">): boolean {
  const { kind, restingPresence } = company.person(accountId);
  return (
    company.isLively && kind === "human" && restingPresence === "active" && !onlineIn(company).has(accountId)
  );
}

/** Tells every team of a person how they can be reached now. */
export function announcePresence(company: Company, accountId: string): void {
  const presence = presenceOf(company, accountId);
  for (const { id: organizationId } of company.teamsOf(accountId)) {
    const users = company.usersOf(organizationId);
    const userId = users.find((one) => one.accountId === accountId)?.id;
    if (!userId) continue;
    company.publish(
      { type: "presence.changed", organizationId, userId, accountId, presence },
      users.map((one) => one.accountId),
    );
  }
}
