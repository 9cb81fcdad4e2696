/*
 * Checks the order in which parts hear of a happening, how one that arrives late catches up, and
 * that a listener which throws does not silence those after it.
 */
import { expect, test, vi } from "vitest";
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

  // `later` is still awaited here, so this happening is kept for it and replayed by `add`. That is
  // why "later: general" follows "polls: general".
  core.tell("conversationRead", "general", 1);
  core.parts.add(calls, later);
  core.tell("conversationRead", "random", 1);

  // The empty part at index 1 gives way to `later`, so `polls` stays at index 2.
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

test("a part that fails is reported, and the others hear all the same", () => {
  const report = vi.fn();
  vi.stubGlobal("reportError", report);
  const fault = new Error("a fault");
  const broken: FeaturePart = {
    on: {
      conversationRead() {
        throw fault;
      },
    },
  };
  const hear = vi.fn();
  const core = createTestCore({}, "/", [broken, { on: { conversationRead: hear } }]);
  core.tell("conversationRead", "general", 1);
  // The very same error must arrive, once and unwrapped.
  expect(report.mock.calls).toEqual([[fault]]);
  expect(hear).toHaveBeenCalledOnce();
});
