/*
 * Turns a scripted talk into messages, files, reactions, pins, notices and polls in the company's
 * state. The times are all drawn first, going back from now, and are then handed out oldest first
 * as the lines are said, a line before its replies. That queue of times is shared, so how it is
 * counted and how the lines are walked have to agree.
 */
import type { Company, Conversation, StoredMessage } from "../../state/company";
import { addFile } from "../../state/files";
import { findMentions } from "../../state/mentions";
import { addMessage } from "../../state/messages";
import { notifyOfMessage } from "../../state/notifications";
import { toAuthor } from "../../state/people";
import { newPoll, watchPoll } from "../../state/polls";
import { Chance } from "../chance";
import { readSeedFile } from "../files";
import { OfficeClock } from "../office-clock";
import type { Extras, Line } from "./line";

const hour = 3_600_000;

/**
 * An empty text gives no keys rather than one empty key, so a poll option may stand there without
 * voters.
 */
function keysIn(text: string): string[] {
  return text.split(" ").filter(Boolean);
}

/** Plays a talk into a conversation, so that its last line was said a few minutes ago. */
export function play(company: Company, conversation: Conversation, lines: readonly Line[], pause = 6): void {
  const chance = new Chance(lines.reduce((sum, [, text]) => sum + text.length, 0));
  const clock = new OfficeClock(Date.now());
  const userIn = (key: string) => company.userNamed(conversation.teamId, key);

  // A line with two replies counts 3 and a line without replies 1, which makes 4 times for the
  // two.
  const count = lines.reduce((sum, [, , extras]) => sum + 1 + (extras?.replies?.length ?? 0), 0);
  // The clock steps backwards and so yields the newest time first; reversed, the first line gets
  // the oldest.
  const times = Array.from({ length: count }, () => clock.back(chance.between(0.3, 2 * pause))).toReversed();

  function addPoll(message: StoredMessage, poll: NonNullable<Extras["poll"]>): void {
    const { options, isMultiple, isAnonymous = false, closesInHours, isClosed } = poll;
    const labels = Object.keys(options);
    const stored = newPoll(
      {
        question: message.text,
        kind: isMultiple ? "multiple" : "single",
        options: labels,
        maxSelections: isMultiple ? labels.length : 1,
        anonymous: isAnonymous,
        allowVoteChange: true,
        resultsVisibility: "always",
        closesAt: closesInHours ? new Date(Date.now() + closesInHours * hour).toISOString() : null,
      },
      message.author.id,
      message.id,
      message.createdAt,
    );
    // Votes go straight into the voter sets of the new poll, found by the option's label, before
    // the poll joins the conversation.
    for (const { label, voterIds } of stored.options) {
      for (const key of keysIn(options[label] ?? "")) voterIds.add(userIn(key).id);
    }
    if (isClosed) stored.closedAt = company.now();
    conversation.polls.push(stored);
    watchPoll(company, conversation, stored);
  }

  function say([by, text, extras = {}]: Line, root?: StoredMessage): void {
    const author = userIn(by);
    const createdAt = times.shift() ?? company.now();
    // `nonMembers` is taken out here because the rest is spread into the message below.
    const { nonMembers: _, ...mentions } = text.includes("@")
      ? findMentions(company, conversation, author, text)
      : { nonMembers: [] };
    const files = (extras.files ?? []).map((file) =>
      addFile(company, conversation, { ...readSeedFile(file), userId: author.id }),
    );
    const message = addMessage(company, conversation, toAuthor(company, author.id), {
      text,
      createdAt,
      ...mentions,
      attachments: files.map(({ attachment }) => attachment),
      ...(extras.event && { systemEvent: extras.event }),
      ...(extras.priority && { priority: extras.priority }),
      ...(extras.edited && { editedAt: createdAt }),
      ...(root && { rootMessageId: root.id, parentMessageId: root.id }),
    });
    // The message needs the attachments before it exists, so the files learn its id only
    // afterwards.
    for (const file of files) file.messageId = message.id;
    for (const [emoji, keys] of Object.entries(extras.reactions ?? {})) {
      message.reactors.set(emoji, new Set(keysIn(keys).map((key) => userIn(key).id)));
    }
    const mark = { messageId: message.id, at: createdAt };
    // Pins and notices go in at the front, so the one from the latest line stands first.
    if (extras.pinnedBy) conversation.pins.unshift({ ...mark, userId: userIn(extras.pinnedBy).id });
    if (extras.noticeBy) conversation.notices.unshift({ ...mark, userId: userIn(extras.noticeBy).id });
    if (extras.poll) addPoll(message, extras.poll);
    // In a direct conversation a message notifies even without an "@".
    if (text.includes("@") || conversation.kind === "direct") notifyOfMessage(company, conversation, message);
    for (const reply of extras.replies ?? []) say(reply, message);
  }

  for (const line of lines) say(line);
}
