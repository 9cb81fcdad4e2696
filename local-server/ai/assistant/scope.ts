import type { AssistantScope } from "../../../src/contracts/ai/assistant";
import {
  type Conversation,
  conversationsWith,
  displayNameOf,
  type StoredMessage,
} from "../../conversation/conversation";
import type { Company, TeamUser } from "../../core/company";

/** A message that an answer may rest on. */
export interface Reading {
  conversation: Conversation;
  conversationName: string;
  message: StoredMessage;
}

/** What a question is about: the conversation in which it was asked, and how far it reaches from there. */
export interface Reach {
  conversation: Conversation;
  scope: AssistantScope;
  from: string;
  to: string;
}

function placesWithin(company: Company, user: TeamUser, { conversation, scope }: Reach) {
  if (scope === "channel") return [{ conversation, member: user }];
  const teams = scope === "all" ? company.teamsOf(user.accountId) : [company.team(user.teamId)];
  const kind = scope === "direct_all" ? "direct" : "channel";
  return teams
    .flatMap(({ id }) => company.userIn(id, user.accountId) ?? [])
    .flatMap((member) => conversationsWith(company, member.id).map((one) => ({ conversation: one, member })))
    .filter((place) => place.conversation.kind === kind);
}

/** What the person can read of a scope in a time, the oldest first. */
export function readWithin(company: Company, user: TeamUser, reach: Reach): Reading[] {
  return readIn(company, placesWithin(company, user, reach), reach);
}

/** What was written in some conversations in a time, the oldest first; each is named as its member knows it. */
export function readIn(
  company: Company,
  places: readonly { conversation: Conversation; member: TeamUser }[],
  { from, to }: Pick<Reach, "from" | "to">,
): Reading[] {
  const [start, end] = [Date.parse(from), Date.parse(to)];
  return places
    .flatMap(({ conversation, member }) => {
      const conversationName = displayNameOf(company, conversation, member.id).slice(0, 240);
      return conversation.messages
        .filter(({ systemEvent, createdAt }) => {
          const time = Date.parse(createdAt);
          return !systemEvent && time >= start && time < end;
        })
        .map((message) => ({ conversation, conversationName, message }));
    })
    .toSorted((one, other) => (one.message.createdAt < other.message.createdAt ? -1 : 1));
}
