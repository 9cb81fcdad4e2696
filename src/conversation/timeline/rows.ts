import { serverNow } from "../../api/server-clock";
import type { Message, MessageAuthor } from "../../contracts/messages";
import { translate } from "../../language/translate";
import { type ClockSettings, dateTimeFormat, formatDayKey } from "../../lib/format";

const groupGapMs = 300_000;
const dayMs = 86_400_000;

/** One message as the list draws it. */
export interface TimelineRow {
  message: Message;
  createdAt: number;
  /** The calendar day, in the reader's time zone. */
  day: string;
  /** It starts a group: the following ones of the same author show neither avatar nor name. */
  lead: boolean;
  /** Names the day where a new one begins. */
  divider: string | undefined;
}

type Grouped = Pick<Message, "systemEvent" | "rootMessageId"> & {
  author: Pick<MessageAuthor, "id" | "displayName" | "source">;
};

export function startsMessageGroup(
  previous: Grouped | undefined,
  message: Grouped,
  gapMs: number,
  startsDay: boolean,
): boolean {
  return (
    startsDay ||
    previous === undefined ||
    Boolean(message.rootMessageId) ||
    message.systemEvent !== undefined ||
    previous.systemEvent !== undefined ||
    message.author.source === "incoming_webhook" ||
    previous.author.id !== message.author.id ||
    previous.author.displayName !== message.author.displayName ||
    gapMs > groupGapMs
  );
}

function formatDayDividerLabel(time: number, now: number, clock: ClockSettings): string {
  const day = formatDayKey(time, clock.timeZone);
  const today = formatDayKey(now, clock.timeZone);
  if (day === today) return translate(clock.language, "오늘");
  if (day === formatDayKey(now - dayMs, clock.timeZone)) return translate(clock.language, "어제");
  const isThisYear = day.slice(0, 4) === today.slice(0, 4);
  return dateTimeFormat(isThisYear ? "day" : "day-of-year", clock).format(time);
}

/**
 * Lists the messages with their days and groups. Rows of an earlier list that are still right are used again, so
 * that one more message draws one more row; `known` must have been built with the same clock.
 */
export function buildTimelineRows(
  messages: readonly Message[],
  clock: ClockSettings,
  known: readonly TimelineRow[] = [],
  now = serverNow(),
): TimelineRow[] {
  const rows: TimelineRow[] = [];
  let next = 0;
  let previous: TimelineRow | undefined;
  for (const message of messages) {
    // Both lists are in order of their sequence.
    while ((known[next]?.message.sequence ?? Infinity) < message.sequence) next++;
    const old = known[next]?.message.id === message.id ? known[next] : undefined;
    const createdAt =
      old?.message.createdAt === message.createdAt ? old.createdAt : Date.parse(message.createdAt);
    const day = old?.createdAt === createdAt ? old.day : formatDayKey(createdAt, clock.timeZone);
    const startsDay = day !== previous?.day;
    const gap = previous === undefined ? 0 : createdAt - previous.createdAt;
    const lead = startsMessageGroup(previous?.message, message, gap, startsDay);
    const divider = startsDay ? formatDayDividerLabel(createdAt, now, clock) : undefined;
    const isUnchanged = old?.message === message && old.lead === lead && old.divider === divider;
    previous = isUnchanged ? old : { message, createdAt, day, lead, divider };
    rows.push(previous);
  }
  return rows;
}

/** The message that begins the group of this one, and so shows its author and the time. */
export function findGroupStart(
  rows: readonly Pick<TimelineRow, "message" | "lead">[],
  messageId: string,
): string | undefined {
  const index = rows.findLastIndex(({ message }) => message.id === messageId);
  return rows.slice(0, index + 1).findLast(({ lead }) => lead)?.message.id;
}

const blockLength = 32;

/** Rows that are drawn and laid out together. */
export interface RowBlock {
  number: number;
  rows: readonly TimelineRow[];
}

/**
 * Cuts the list into blocks. A message stays in its block whatever is put before or after it, and a block whose
 * rows are all the same is the same object.
 */
export function cutIntoBlocks(rows: readonly TimelineRow[], known: readonly RowBlock[] = []): RowBlock[] {
  const knownByNumber = new Map(known.map((block) => [block.number, block]));
  const blocks: { number: number; rows: TimelineRow[] }[] = [];
  for (const row of rows) {
    const number = Math.floor(row.message.sequence / blockLength);
    const last = blocks.at(-1);
    if (last?.number === number) last.rows.push(row);
    else blocks.push({ number, rows: [row] });
  }
  return blocks.map((block) => {
    const old = knownByNumber.get(block.number);
    const isUnchanged =
      old?.rows.length === block.rows.length && old.rows.every((row, index) => row === block.rows[index]);
    return isUnchanged ? old : block;
  });
}

/** How high a row is at least, in small letters: one line, below the author's name where a group begins. */
const leastHeights = { lead: 48, following: 20 };

/** The sequence from which on the latest rows fill a height, however short their messages are. */
export function findScreenStart(rows: readonly TimelineRow[], height: number): number {
  let free = height;
  const first = rows.findLast(({ lead, message }) => {
    free -= lead && message.systemEvent === undefined ? leastHeights.lead : leastHeights.following;
    return free <= 0;
  });
  return first?.message.sequence ?? 0;
}
