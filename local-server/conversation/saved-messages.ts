/*
 * Saves and unsaves messages and lists what a person has saved, the latest save first. Both routes
 * share the person's set of message ids, whose insertion order is the only record of when
 * something was saved.
 */
import { MessageList, SavedMessageQuery, SavedState } from "../../src/contracts/messages";
import { type Route, route } from "../core/route";
import { conversationsWith } from "./conversation";
import { messageOf, savedIdsOf, toMessage } from "./message";

export const savedMessageRoutes: readonly Route[] = [
  route("PUT", "/conversations/:conversationId/messages/:messageId/saved", async (call) => {
    const { message } = messageOf(call);
    const { saved } = await call.body(SavedState);
    const savedIds = savedIdsOf(call.person);
    // Adding an id that a set already holds leaves it in its old place, so it is removed first.
    // Saving a, b and then a again gives b, a, which is listed as a, b.
    savedIds.delete(message.id);
    if (saved) savedIds.add(message.id);
    return call.answer(SavedState, { saved });
  }),
  route("GET", "/messages/saved", (call) => {
    const { limit } = call.query(SavedMessageQuery);
    const ids = [...savedIdsOf(call.person)].toReversed();
    const messages = conversationsWith(call.company, call.user.id).flatMap((conversation) =>
      conversation.messages.filter(({ id }) => ids.includes(id)),
    );
    // The messages were gathered conversation by conversation, so they are put back in order of
    // saving here. This has to precede the cut to the limit, or recent saves could be dropped in
    // favour of older ones.
    messages.sort((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id));
    return call.answer(MessageList, {
      messages: messages.slice(0, limit).map((message) => toMessage(call.company, message, call.user)),
    });
  }),
];
