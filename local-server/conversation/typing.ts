/*
 * Takes typing messages from clients and passes them to the other members of the conversation.
 * Nothing is stored: each signal goes straight out as an event.
 */
import type { Company, TeamUser } from "../core/company";
import { realtimeOf } from "../core/realtime";
import { toAuthor } from "../people/people";
import { accountsOf, type Conversation, conversationsIn, tellMembers } from "./conversation";

/** Shows that somebody is writing, or has stopped. */
export function signalTyping(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  active: boolean,
): void {
  const { id, accountId, displayName } = toAuthor(company, user.id);
  // Left out by account, not by device, so the writer's other devices are not told either.
  const others = accountsOf(company, conversation).filter((one) => one !== user.accountId);
  tellMembers(
    company,
    conversation,
    { type: "typing.changed", user: { id, accountId, displayName }, active },
    others,
  );
}

/** Passes on that people write, as their clients tell it. */
export function hearTyping(company: Company): void {
  realtimeOf(company).hear((message, user) => {
    if (message.type !== "typing.changed") return;
    const conversation = conversationsIn(company).get(message.channelId);
    // An unknown conversation or a sender without a seat in it ends here silently, with no answer
    // to the client.
    if (conversation?.seats.has(user.id)) signalTyping(company, conversation, user, message.active);
  });
}
