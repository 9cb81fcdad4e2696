import type { Me } from "../../src/contracts/account";
import type { MessageAuthor } from "../../src/contracts/messages";
import type { User } from "../../src/contracts/people";
import type { Company, TeamUser } from "./company";

export function toUser(company: Company, user: TeamUser): User {
  const person = company.person(user.accountId);
  return {
    id: user.id,
    accountId: user.accountId,
    organizationId: user.teamId,
    displayName: person.displayName,
    email: person.email,
    status: person.status,
  };
}

/** A person as the author of a message, a mention or a profile. */
export function toAuthor(company: Company, userId: string): MessageAuthor {
  const { accountId } = company.user(userId);
  const { displayName, kind } = company.person(accountId);
  return { id: userId, accountId, displayName, kind };
}

export function toMe(company: Company, user: TeamUser): Me {
  const { profile, preferences } = company.person(user.accountId);
  return { user: toUser(company, user), profile, preferences };
}

export function isTeamAdmin(user: TeamUser): boolean {
  return user.role !== "member";
}
