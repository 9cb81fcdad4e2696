import { addChannel } from "../local-server/conversation/channels";
import { conversationsIn, newSeat } from "../local-server/conversation/conversation";
import { addMessage, toMessage } from "../local-server/conversation/message";
import type { LocalServer } from "../local-server/server";
import type { MessagePage } from "../src/contracts/messages";

export const viewer = "김서연";
export const longChannel = { id: "long", name: "long", displayName: "모든 이야기" };

const count = 1000;
const pauseMs = 240_000;

/** What people have written all over the company: short and long, with files, pictures, lists, code and reactions. */
function listWritten({ company }: LocalServer) {
  return [...conversationsIn(company).values()]
    .flatMap(({ messages }) => messages.slice(-150))
    .filter(({ systemEvent, rootMessageId }) => !systemEvent && !rootMessageId);
}

/** The texts among it that anybody can write again. */
export function listTexts(server: LocalServer): string[] {
  return listWritten(server).flatMap(({ text }) => (text === "" || text.includes("@") ? [] : text));
}

/** Adds a channel in which everybody has said it all again; gives its messages as one page. */
export function addLongChannel(server: LocalServer): MessagePage {
  const { company } = server;
  const written = listWritten(server);
  const channel = addChannel(company, { ...longChannel, teamId: "haeon" });
  for (const { id } of company.usersOf("haeon")) {
    channel.seats.set(id, { ...newSeat(company.startedAt), readSequence: count });
  }
  for (let index = 0; index < count; index++) {
    // Steps of seven mix the conversations.
    const message = written[(index * 7) % written.length];
    if (message === undefined) break;
    const { author, text, priority, attachments, mentions, groupMentions, reactors } = message;
    addMessage(company, channel, author, {
      text,
      priority,
      attachments,
      mentions,
      groupMentions,
      reactors: new Map(reactors),
      createdAt: new Date(Date.now() - (count - index) * pauseMs).toISOString(),
    });
  }
  const reader = company.userNamed("haeon", viewer);
  return {
    messages: channel.messages.map((message) => toMessage(company, message, reader)),
    afterSequence: null,
  };
}
