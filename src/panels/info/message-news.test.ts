/*
 * Checks when a changed timeline counts as news for the lists beside a conversation, by comparing
 * a timeline before with one after, once for shared files and links and once for membership.
 */
import { expect, test } from "vitest";
import type { Message } from "../../contracts/messages";
import { emptyTimeline } from "../../core/messages/timeline";
import { aMessage, anAttachment } from "../../core/test-core";
import { describeMembership, describeShared, isNews } from "./message-news";

const link = (sequence: number) => aMessage(sequence, { text: "https://wiki.example/page" });
/**
 * The sequence and the time stay the same, so two such files differ in the status of their summary
 * alone.
 */
const file = (status: "preparing" | "cancelled") => {
  const aiSummary = { status, updatedAt: "2026-03-02T00:00:00.000Z" };
  return aMessage(5, { attachments: [anAttachment("file", { aiSummary })] });
};
const shown = (...messages: Message[]) => ({ ...emptyTimeline, messages });

// With the deleted one both timelines start at 4, so the missing link at 5 is noticed. With
// earlier messages the later start, 5, counts: the link at 3 is left out and both sides tell the
// same.
test.each([
  ["a link after the others", shown(aMessage(5)), shown(aMessage(5), link(6)), true],
  ["the first message of all", shown(), shown(link(1)), true],
  ["one that was deleted", shown(aMessage(4), link(5)), shown(aMessage(4)), true],
  ["a file whose summary has changed", shown(file("preparing")), shown(file("cancelled")), true],
  ["words alone", shown(link(5)), shown(link(5), aMessage(6)), false],
  ["earlier messages", shown(link(5)), shown(link(3), aMessage(4), link(5)), false],
  ["the first page", { ...emptyTimeline, loadingFirstPage: true }, shown(link(5)), false],
])("%s: does the conversation share something else?", (_, before, now, expected) => {
  expect(isNews(describeShared, before, now)).toBe(expected);
});

test("tells who comes and goes from what else happens", () => {
  const join = aMessage(6, { systemEvent: "join" });
  // An archive is a system event as well, but not one of coming or going.
  const archive = aMessage(7, { systemEvent: "archive" });
  expect(isNews(describeMembership, shown(aMessage(5)), shown(aMessage(5), join))).toBe(true);
  expect(isNews(describeMembership, shown(join), shown(join, link(7), archive))).toBe(false);
});
