/*
 * Runs the mention extractor over short Markdown texts that each isolate one rule about code,
 * HTML, links or name boundaries, then over long repetitions of awkward pieces to catch time that
 * grows faster than the text. Further tables cover the limit for drafts, the scope of
 * conversation-wide mentions and some schemas for groups and quotas. The schema table puts valid
 * and invalid bodies through the same assertion.
 */
import { describe, expect, test } from "vitest";
import { AiUsageQuota, UpdateAdminGroupRequest } from "./console/groups";
import { collectMentionNames, detectChannelMentionScope, extractMentionNames } from "./mention-names";
import { GroupMentionName } from "./mentions";

/**
 * Demands a failure without fixing its wording. The bodies it stands for are objects, so a
 * successful parse cannot match it.
 */
const refused = expect.any(String);

describe("extractMentionNames", () => {
  test.each<[text: string, names: string[]]>([
    ["@Kim then @kim and @이수진.", ["Kim", "이수진."]],
    ["(@a [@b {@c >@d \"@e '@f", ["a", "b", "c", "d", "e", "f"]],
    ["x@a ,@b \\@c", []],
    [`@${"n".repeat(80)} @${"m".repeat(81)}`, ["n".repeat(80)]],
    ["`@a` ``@b ` @c`` @d ` @e", ["d", "e"]],
    ["`a` `b` @c `d`@e", ["c", "e"]],
    ["~~~ts\n@a\n~~~~\n@b\n~~~\n@c", ["c"]],
    ["```\n@a\n\n@b", []],
    ["    @a\n\t@b\n  @c", ["c"]],
    ["<!-- @a\n@b --> @c <!-- @d", ["c", "d"]],
    ["<PRE class='x'> @a </pre > @b <prefix> @c", ["b", "c"]],
    ["<div>\n@a\n\n@b", ["b"]],
    ["[docs @a](https://x.example/(1)) ![ @b](x.png) [ @c][ref] @d", ["d"]],
    ["[see [this] @a](/x) [ @b [c](/x)", ["b"]],
    ["[Team  @a]: /x\n  ' @b'\n\n[team @A] [ @c] @d", ["c", "d"]],
  ])("%j", (text, names) => {
    expect(extractMentionNames(text)).toEqual(names);
  });

  // Whatever grows with the square of the length takes far longer here.
  test.each([
    "[",
    "![",
    "[a](",
    "[a][",
    "[a]: ",
    "`",
    "` `` ",
    "~~~\n",
    "<!--",
    "<?",
    "<pre ",
    "</pre ",
    "<a ",
    "<a>\n",
    "@a",
    " @",
    " ",
    "\\",
  ])("stays quick on %j repeated", (piece) => {
    // The time of the processor, which other work on the machine does not lengthen
    const started = process.cpuUsage();
    extractMentionNames(piece.repeat(100_000));
    // `cpuUsage` counts in microseconds, so the bound is two seconds of user time for 100,000
    // copies of the piece.
    expect(process.cpuUsage(started).user).toBeLessThan(2_000_000);
  });
});

test("a draft is checked for its first 40 names", () => {
  // All 45 names differ, so the drop to 40 can come only from the limit and not from the removal
  // of duplicates.
  const names = Array.from({ length: 45 }, (_, index) => `user${index}`);
  expect(collectMentionNames(names.map((name) => `@${name}`).join(" "))).toEqual(names.slice(0, 40));
});

test.each([
  ["@here and @all", "channel"],
  ["@HERE", "here"],
  ["@hereby `@all`", null],
])("%j reaches %s", (text, scope) => {
  expect(detectChannelMentionScope(text)).toBe(scope);
});

test.each([
  { record: GroupMentionName, body: " Dev-Team ", outcome: "dev-team" },
  {
    record: GroupMentionName,
    body: "Here",
    outcome: "all, channel and here are reserved channel mention names",
  },
  { record: GroupMentionName, body: "dev-", outcome: "Invalid input" },
  { record: AiUsageQuota, body: { mode: "none", dailyLimit: 10, priority: 0 }, outcome: refused },
  { record: AiUsageQuota, body: { mode: "tokens", dailyLimit: 999, priority: 0 }, outcome: refused },
  {
    record: UpdateAdminGroupRequest,
    body: { other: 1 },
    outcome: "At least one user group field is required",
  },
  { record: UpdateAdminGroupRequest, body: { archived: false }, outcome: { archived: false } },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  // A failed parse has no data and a successful one no error, so `??` picks whichever exists.
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});
