/*
 * Checks the order and limit of the forwarding list, and when Enter may send without a further
 * choice.
 */
import { expect, test } from "vitest";
import { findMeantTarget, findTargets } from "./find-targets";

const target = (displayName: string, canPost = true) => ({
  id: displayName,
  kind: "channel" as const,
  displayName,
  canPost,
});

test("lists by name, what is closed to the person last, and never more than a hundred", () => {
  const few = [target("보관됨", false), target("전체"), target("Design"), target("디자인")];
  const names = (query: string) => findTargets(few, query, "ko").map(({ displayName }) => displayName);
  expect(names("")).toEqual(["디자인", "전체", "Design", "보관됨"]);
  expect(names(" DES ")).toEqual(["Design"]);

  // Only index 0 is closed. That it is missing from the hundred shows that the cut comes after the
  // sort.
  const many = Array.from({ length: 150 }, (_, index) => target(`채널 ${index}`, index > 0));
  const found = findTargets(many, "", "ko");
  expect(found).toHaveLength(100);
  expect(found.every(({ canPost }) => canPost)).toBe(true);
});

// "박민준" is part of two names but is exactly one of them, so it wins. "박민준, " is trimmed to a text
// that only one name holds. "전체" leaves two, and "공지" finds only a closed one.
test.each([
  ["박민준", "박민준"],
  ["민", undefined],
  ["박민준, ", "박민준, 이하은"],
  ["전체", undefined],
  ["공지", undefined],
])("Enter behind %j sends to %s", (query, meant) => {
  const few = [
    target("전체 회의"),
    target("박민준, 이하은"),
    target("박민준"),
    target("전체 소식"),
    target("공지", false),
  ];
  const found = findTargets(few, query, "ko");
  expect(findMeantTarget(found, query)?.displayName).toBe(meant);
});
