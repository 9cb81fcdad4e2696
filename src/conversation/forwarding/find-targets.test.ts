import { expect, test } from "vitest";
import { findTargets } from "./find-targets";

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

  const many = Array.from({ length: 150 }, (_, index) => target(`채널 ${index}`, index > 0));
  const found = findTargets(many, "", "ko");
  expect(found).toHaveLength(100);
  expect(found.every(({ canPost }) => canPost)).toBe(true);
});
