/*
 * Makes scripted colleagues act in conversations, either on command or by themselves. Each entry
 * of conversationDeeds is built by deedIn, which resolves the conversation and the acting user,
 * then hands both to a short act that calls the ordinary message, reaction, reading or typing
 * functions. letColleaguesAnswer instead listens for created messages and plays a timed sequence
 * in the background for the people addressed. Both paths send text through the same write helper,
 * and the automatic one gets its words from answerTo.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Company, TeamUser } from "../core/company";
import { ContractFault } from "../core/errors";
import { isScripted, onlineIn } from "../core/presence";
import { deed } from "../core/subsystem";
import { type Conversation, conversationsIn, type StoredMessage } from "./conversation";
import { messageIn } from "./message";
import { deleteMessage, editMessage, sendMessage } from "./messages";
import { react } from "./reactions";
import { markRead } from "./reading";
import { signalTyping } from "./typing";

function write(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  text: string,
  replyTo?: StoredMessage,
): void {
  // The id is new on every call, so the same text written twice goes out as two separate messages.
  // Without replyTo the spread adds nothing, which leaves replyToMessageId absent instead of
  // undefined.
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

/**
 * The two lookups are functions so that they run only in deeds that need a message: writing works
 * in an empty conversation, while replying there throws a ContractFault.
 */
interface Moment {
  company: Company;
  conversation: Conversation;
  user: TeamUser;
  text: string;
  /** The latest message in the conversation, and the latest of the person's own. */
  latest(): StoredMessage;
  latestOwn(): StoredMessage;
}

/** A deed in a conversation; `text` is the message or the emoji. */
function deedIn(act: (moment: Moment) => void) {
  const details = z.object({ conversation: z.string(), text: z._default(z.string(), "") });
  return deed(details, (company, { accountId, displayName }, { conversation: id, text }) => {
    const conversation = conversationsIn(company).get(id);
    // Stays undefined when either the conversation or the person in its team is missing, so the
    // one check below covers both.
    const user = conversation && company.userIn(conversation.teamId, accountId);
    if (!user) throw new ContractFault(`There is no conversation "${id}" for ${displayName}`);
    const find = (matches: (message: StoredMessage) => boolean) => {
      const message = conversation.messages.findLast(matches);
      if (message) return message;
      throw new ContractFault(`${displayName} finds no message in "${id}"`);
    };
    const latest = () => find(() => true);
    const latestOwn = () => find(({ author }) => author.id === user.id);
    act({ company, conversation, user, text, latest, latestOwn });
  });
}

/** What colleagues can be told to do in conversations. */
export const conversationDeeds = {
  type: deedIn(({ company, conversation, user }) => signalTyping(company, conversation, user, true)),
  write: deedIn(({ company, conversation, user, text }) => write(company, conversation, user, text)),
  reply: deedIn(({ company, conversation, user, text, latest }) =>
    write(company, conversation, user, text, latest()),
  ),
  react: deedIn(({ company, conversation, user, text, latest }) =>
    react(company, conversation, latest(), user, text, true),
  ),
  edit: deedIn(({ company, conversation, user, text, latestOwn }) =>
    editMessage(company, conversation, latestOwn(), user, { text, allowNonMemberMentions: true }),
  ),
  delete: deedIn(({ company, conversation, user, latestOwn }) => {
    deleteMessage(company, conversation, latestOwn(), user);
  }),
  read: deedIn(({ company, conversation, user }) =>
    markRead(company, conversation, user, conversation.lastSequence),
  ),
};

/**
 * The position of a line matters, because answerTo picks by index; adding or moving one changes
 * which answer a given text gets.
 */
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

function answerTo(text: string): string {
  // One Hangul syllable is enough to leave the English pool, and only then does a closing question
  // mark, ASCII or full-width, count. An English question is therefore answered from the English
  // pool.
  const pool = !/[가-힣]/.test(text) ? answers.en : /[?？]\s*$/.test(text) ? answers.question : answers.ko;
  // The same text gets the same answer: "괜찮아요?" has 5 characters, and 5 % 4 picks index 1 of the
  // question pool.
  return pool[text.length % pool.length] ?? "👍";
}

/** Lets people who are at work read, react and answer when somebody writes to them. */
export function letColleaguesAnswer(company: Company): void {
  company.listen((event) => {
    if (event.type !== "message.created") return;
    const { author, channelId, id, text, mentions, systemEvent, rootMessageId } = event.message;
    const conversation = conversationsIn(company).get(channelId);
    if (!conversation || systemEvent || !onlineIn(company).has(author.accountId ?? "")) return;

    // In a direct conversation everybody seated counts as addressed, in a channel only those
    // mentioned by user. Seat order decides which two answer when more are left.
    const addressed = [...conversation.seats.keys()]
      .filter((userId) => conversation.kind === "direct" || mentions.some(({ user }) => user.id === userId))
      .map((userId) => company.user(userId))
      .filter((user) => isScripted(company, user));
    addressed.slice(0, 2).forEach((user, index) => {
      company.inBackground(async () => {
        // Pauses add up to 400 for reading, 800 for typing, 1300 for a reaction and 2200 for the
        // answer; the second colleague starts at 2900 and writes at 4700.
        await company.pause(400 + index * 2500);
        // lastSequence is taken after the pause, so messages that came in meanwhile are marked as
        // read too.
        markRead(company, conversation, user, conversation.lastSequence);
        await company.pause(400);
        signalTyping(company, conversation, user, true);
        await company.pause(500);
        const message = messageIn(conversation, id);
        // Depends on length alone: a text of 6 characters gets the reaction, one of 7 does not.
        if (text.length % 3 === 0) react(company, conversation, message, user, "👍", true);
        await company.pause(900);
        // Answers as a reply only if the message itself belongs to a thread.
        write(company, conversation, user, answerTo(text), rootMessageId ? message : undefined);
      });
    });
  });
}
