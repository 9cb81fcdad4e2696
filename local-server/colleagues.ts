/*
 * Makes colleagues behave as if somebody sat at their devices, in two ways. One is by order: act
 * takes a deed, finds the conversation and the person, and carries it out at once. The other is by
 * itself: letColleaguesAnswer listens for new messages and plans reading, typing, perhaps a
 * reaction and an answer on the company's timer. Both go through the same functions for messages,
 * reading and typing, and change the company's state directly.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod";
import { ContractFault } from "./errors";
import type { Company, Conversation, StoredMessage, TeamUser } from "./state/company";
import { accountsOf } from "./state/conversations";
import { deleteMessage, editMessage, messageIn, react, sendMessage } from "./state/messages";
import { toAuthor } from "./state/people";
import { announcePresence } from "./state/presence";
import { markRead } from "./state/reading";

/** What a colleague can be told to do. `text` is the message, the emoji or the presence. */
export const Deed = z.object({
  person: z.string(),
  does: z.enum(["type", "write", "reply", "react", "edit", "delete", "read", "appear"]),
  conversation: z.string(),
  text: z.string().default(""),
});

/** Shows that somebody is writing, or has stopped. */
export function signalTyping(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  active: boolean,
): void {
  // Goes to the accounts in the conversation except the writer's own.
  const { id, accountId, displayName } = toAuthor(company, user.id);
  company.publish(
    {
      type: "typing.changed",
      organizationId: conversation.teamId,
      channelId: conversation.id,
      user: { id, accountId, displayName },
      active,
    },
    accountsOf(company, conversation).filter((one) => one !== user.accountId),
  );
}

function write(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  text: string,
  replyTo?: StoredMessage,
): void {
  sendMessage(company, conversation, user, {
    clientMessageId: randomUUID(),
    text,
    priority: "standard",
    attachmentIds: [],
    allowNonMemberMentions: true,
    confirmChannelMention: true,
    ...(replyTo && { replyToMessageId: replyTo.id }),
  });
}

/** Makes a colleague do something now; what refers to a message means the latest, for `edit` and `delete` their own. */
export function act(company: Company, deed: z.input<typeof Deed>): void {
  // Parsing comes first, so an unknown deed fails before anything is looked up, and a missing text
  // becomes an empty one.
  const { person, does, conversation: id, text } = Deed.parse(deed);
  const conversation = company.conversations.get(id);
  if (!conversation) throw new ContractFault(`There is no conversation "${id}"`);
  const user = company.userNamed(conversation.teamId, person);
  // Searches from the newest message backwards. When none fits, the error names the person and the
  // deed, and nothing is changed.
  const latest = (matches: (message: StoredMessage) => boolean): StoredMessage => {
    const message = conversation.messages.findLast(matches);
    if (message) return message;
    throw new ContractFault(`${person} finds no message to ${does}`);
  };
  // Replies and reactions take the latest message of anybody, the person's own included; edit and
  // delete pass this test instead.
  const isOwn = ({ author }: StoredMessage) => author.id === user.id;

  if (does === "type") signalTyping(company, conversation, user, true);
  if (does === "write") write(company, conversation, user, text);
  if (does === "reply")
    write(
      company,
      conversation,
      user,
      text,
      latest(() => true),
    );
  if (does === "react")
    react(
      company,
      conversation,
      latest(() => true),
      user,
      text,
      true,
    );
  if (does === "edit")
    editMessage(company, conversation, latest(isOwn), user, { text, allowNonMemberMentions: true });
  if (does === "delete") deleteMessage(company, conversation, latest(isOwn), user);
  if (does === "read") markRead(company, conversation, user, conversation.lastSequence);
  if (does === "appear") {
    // The text is checked against the three presences before it is assigned, so another word
    // throws and neither changes nor announces anything.
    company.person(user.accountId).restingPresence = z.enum(["active", "away", "offline"]).parse(text);
    announcePresence(company, user.accountId);
  }
}

const answers = {
  ko: [
    "네, 확인했습니다!",
    "좋아요 👍",
    "잠시만요, 지금 볼게요.",
    "오 좋은 생각이에요.",
    "넵, 오늘 안에 마무리할게요.",
    "감사합니다 🙏",
  ],
  question: [
    "네, 가능해요!",
    "오후 3시 이후면 괜찮아요.",
    "저도 궁금했어요. 알아보고 말씀드릴게요.",
    "제 생각엔 첫 번째가 좋아요.",
  ],
  en: ["Sounds good!", "On it.", "Let me check and get back to you.", "Great idea 👍"],
};

/**
 * The same text gets the same answer, as its length picks from the list. "Can you look?" has no
 * Hangul, so it counts as English despite the question mark; 13 % 4 is 1, which gives "On it."
 */
function answerTo(text: string): string {
  const pool = !/[가-힣]/.test(text) ? answers.en : /[?？]\s*$/.test(text) ? answers.question : answers.ko;
  return pool[text.length % pool.length] ?? "👍";
}

/** Lets people who are at work read, react and answer when somebody writes to them. */
export function letColleaguesAnswer(company: Company): void {
  company.listen((event) => {
    if (event.type !== "message.created") return;
    const { author, channelId, id, text, mentions, systemEvent, rootMessageId } = event.message;
    const conversation = company.conversations.get(channelId);
    // Answers come from people who are not online, so the messages written below end here and
    // colleagues do not answer each other without end.
    if (!conversation || systemEvent || !company.online.has(author.accountId ?? "")) return;

    // A direct conversation addresses everybody seated in it, any other kind only those mentioned.
    // The author drops out with the last filter, being online.
    const addressed = [...conversation.seats.keys()]
      .filter((userId) => conversation.kind === "direct" || mentions.some(({ user }) => user.id === userId))
      .map((userId) => company.user(userId))
      .filter(({ accountId }) => {
        // Somebody who is connected answers for themselves, so only people at work without a
        // connection are played.
        const { kind, restingPresence } = company.person(accountId);
        return kind === "human" && restingPresence === "active" && !company.online.has(accountId);
      });
    // At most two people answer, one after the other. The first reads at 400 ms, types at 800, may
    // react at 1300 and answers at 2200; the second does the same 2500 ms later and so starts at
    // 2900, after the first answer.
    addressed.slice(0, 2).forEach((user, index) => {
      const start = 400 + index * 2500;
      // Looked up when a timer fires, not now, since the conversation can change in between.
      const message = () => messageIn(conversation, id);
      company.later(start, () => markRead(company, conversation, user, conversation.lastSequence));
      company.later(start + 400, () => signalTyping(company, conversation, user, true));
      // Lets only some messages get a reaction, yet the same text gets one each time: 12
      // characters do, 13 do not.
      if (text.length % 3 === 0)
        company.later(start + 900, () => react(company, conversation, message(), user, "👍", true));
      // A message inside a thread is answered as a reply to it, any other with a plain message.
      company.later(start + 1800, () =>
        write(company, conversation, user, answerTo(text), rootMessageId ? message() : undefined),
      );
    });
  });
}
