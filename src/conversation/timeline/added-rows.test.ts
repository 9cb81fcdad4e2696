/*
 * Checks how pending messages and command answers are fitted in among rows made by
 * buildTimelineRows. Both tests compare small projections, ids with leads or ids with texts, so
 * other fields may change without breaking them.
 */
import { expect, test } from "vitest";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { aMessage } from "../../core/test-core";
import { buildPendingRows, groupResponses } from "./added-rows";
import { buildTimelineRows } from "./rows";

const clock = { language: "ko", timeZone: "Asia/Seoul", timeFormat: "12h" } as const;
const author = { id: "user", displayName: "김서연" };

const aPending = (id: string, createdAt: string, change: Partial<PendingMessage> = {}): PendingMessage => ({
  id,
  conversationId: "general",
  text: id,
  files: [],
  priority: "standard",
  completedUploads: 0,
  createdAt: Date.parse(createdAt),
  status: "queued",
  ...change,
});

const aResponse = (text: string, createdAt: string, invocationId = text) =>
  ({ text, createdAt, invocationId }) as SlashCommandResponse;

test("what is being sent continues the person's last group, but not over midnight", () => {
  const ownAuthor = { ...author, kind: "human" as const };
  const rows = buildTimelineRows(
    [aMessage(1, { author: ownAuthor, createdAt: "2026-03-02T14:57:00.000Z" })],
    clock,
  );
  // The message was sent at 23:57 in Seoul, so 14:59Z is two minutes later on the same day and
  // continues its group. 15:00Z is midnight there: the gap is one minute, yet the new day starts a
  // group. The reply and the message for another conversation are dropped before they can become
  // the previous one.
  const pending = [
    aPending("same group", "2026-03-02T14:59:00.000Z"),
    aPending("reply", "2026-03-02T14:59:10.000Z", { replyToMessageId: "m1" }),
    aPending("elsewhere", "2026-03-02T14:59:20.000Z", { conversationId: "random" }),
    aPending("next day in Seoul", "2026-03-02T15:00:00.000Z"),
    aPending("right behind", "2026-03-02T15:01:00.000Z"),
  ];
  const drawn = buildPendingRows(pending, "general", author, rows.at(-1), clock.timeZone);
  expect(drawn.map(({ message, lead }) => [message.id, lead])).toEqual([
    ["same group", false],
    ["next day in Seoul", true],
    ["right behind", false],
  ]);
});

test("an answer to a command stands before the first later message, or after all of them", () => {
  const rows = buildTimelineRows([aMessage(1), aMessage(2)], clock);
  // An answer goes before the first message with a strictly later time. One sent at the very
  // moment of a message therefore comes after it.
  const responses = [
    aResponse("before", "2026-03-02T01:00:30.000Z"),
    aResponse("between", "2026-03-02T01:01:00.000Z"),
    aResponse("after", "2026-03-02T01:02:00.000Z"),
  ];
  // A Map is spread in the order its keys were first set, so the expected pairs follow the
  // answers.
  const groups = [...groupResponses(rows, responses)].map(([id, group]) => [
    id,
    group.map(({ text }) => text),
  ]);
  expect(groups).toEqual([
    ["m1", ["before"]],
    ["m2", ["between"]],
    [undefined, ["after"]],
  ]);
});
