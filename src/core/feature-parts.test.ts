import { expect, test } from "vitest";
import type { Feature, FeaturePart } from "./feature";
import { createTestCore } from "./test-core";

test("a part that comes later takes its place and hears what has happened before", () => {
  const heard: string[] = [];
  const listener = (name: string): FeaturePart => ({
    on: { conversationRead: (_, id) => heard.push(`${name}: ${id}`) },
  });
  const later = listener("later");
  const calls: Feature = { ...listener("calls"), later: async () => ({ later }) };
  const polls: Feature = listener("polls");
  const core = createTestCore({}, "/", [calls, polls]);

  core.tell("conversationRead", "general", 1);
  core.parts.add(calls, later);
  core.tell("conversationRead", "random", 1);

  expect(core.parts.store.getState()).toEqual([calls, later, polls]);
  expect(heard).toEqual([
    "calls: general",
    "polls: general",
    "later: general",
    "calls: random",
    "later: random",
    "polls: random",
  ]);
});
