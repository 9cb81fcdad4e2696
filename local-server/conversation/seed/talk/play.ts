/*
 * Writes a list of scripted lines into a conversation as stored messages, with their reactions,
 * files, pins and notices. All timestamps are worked out first, going back from the present, and
 * are then handed out oldest first as the lines are said. A line's replies are said straight after
 * it and before the next line, so times rise in the order in which messages are added.
 */
import type { Company } from "../../../core/company";
import { toAuthor } from "../../../people/people";
import { Chance } from "../../../seed/chance";
import { readSeedFile } from "../../../seed/files";
import { OfficeClock } from "../../../seed/office-clock";
import { addFile } from "../../attachments";
import type { Conversation, StoredMessage } from "../../conversation";
import { findMentions } from "../../mentions";
import { addMessage } from "../../message";
import { notifyOfMessage } from "../../notifications";
import type { Line } from "./line";

/**
 * Splits at single spaces and drops empty pieces: "a  b" gives two keys and "" gives none. A key
 * that holds a space itself cannot be listed this way.
 */
function keysIn(text: string): string[] {
  return text.split(" ").filter(Boolean);
}

/** Plays a talk into a conversation, so that its last line was said a few minutes ago. */
export function play(company: Company, conversation: Conversation, lines: readonly Line[], pause = 6): void {
  // The number depends on the texts alone, so the same talk hands over the same one on each run.
  const chance = new Chance(lines.reduce((sum, [, text]) => sum + text.length, 0));
  const clock = new OfficeClock(Date.now());
  const userIn = (key: string) => company.userNamed(conversation.teamId, key);

  // Counts a line and its direct replies: two lines, the first with two replies, need four times.
  const count = lines.reduce((sum, [, , extras]) => sum + 1 + (extras?.replies?.length ?? 0), 0);
  // Each step goes further back, by 0.3 to 12 with the default pause, so the list starts with the
  // latest time and has to be turned round.
  const times = Array.from({ length: count }, () => clock.back(chance.between(0.3, 2 * pause))).toReversed();

  function say([by, text, extras = {}]: Line, root?: StoredMessage): void {
    const author = userIn(by);
    const createdAt = times.shift() ?? company.now();
    // The search runs only where an "@" occurs. `nonMembers` is taken out because the rest is
    // spread into the message.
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
    // The files had to exist before the message that lists them, so they learn its id only now.
    for (const file of files) file.messageId = message.id;
    for (const [emoji, keys] of Object.entries(extras.reactions ?? {})) {
      message.reactors.set(emoji, new Set(keysIn(keys).map((key) => userIn(key).id)));
    }
    const mark = { messageId: message.id, at: createdAt };
    // Put in front, so the pin of the line said last comes first.
    if (extras.pinnedBy) conversation.pins.unshift({ ...mark, userId: userIn(extras.pinnedBy).id });
    if (extras.noticeBy) conversation.notices.unshift({ ...mark, userId: userIn(extras.noticeBy).id });
    if (text.includes("@") || conversation.kind === "direct") notifyOfMessage(company, conversation, message);
    for (const reply of extras.replies ?? []) say(reply, message);
  }

  for (const line of lines) say(line);
}
