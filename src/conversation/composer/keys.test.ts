/*
 * Tests the two key decisions as plain functions, with no composer or DOM. Each test starts from a
 * press that is accepted and changes a field or two of it, so a failure points to the condition
 * behind them.
 */
import { expect, it } from "vitest";
import { type EditKey, type SendKey, shouldEditLastMessage, shouldSendOnEnter } from "./keys";

// The row with isKept shows that it outranks even Ctrl or Meta, which otherwise send with either
// preference.
it.each([
  [{}, true],
  [{ shiftKey: true }, false],
  [{ controlOrMetaKey: true }, true],
  [{ enterToSend: false }, false],
  [{ enterToSend: false, controlOrMetaKey: true }, true],
  [{ isKept: true, controlOrMetaKey: true }, false],
  [{ key: "a", controlOrMetaKey: true }, false],
] satisfies [Partial<SendKey>, boolean][])("Enter with %o sends: %s", (change, sends) => {
  const enter = {
    key: "Enter",
    shiftKey: false,
    controlOrMetaKey: false,
    enterToSend: true,
    isKept: false,
  };
  expect(shouldSendOnEnter({ ...enter, ...change })).toBe(sends);
});

it("edits the last message from an empty, idle composer only", () => {
  const arrowUp: EditKey = {
    key: "ArrowUp",
    hasModifier: false,
    isComposing: false,
    isEditing: false,
    hasText: false,
    hasAttachments: false,
    isSending: false,
    canEditLastMessage: true,
  };
  expect(shouldEditLastMessage(arrowUp)).toBe(true);
  // One obstacle at a time, as each has to be enough by itself; a new condition needs its own
  // entry, or nothing here would notice its loss.
  const obstacles: Partial<EditKey>[] = [
    { key: "ArrowDown" },
    { hasModifier: true },
    { isComposing: true },
    { isEditing: true },
    { hasText: true },
    { hasAttachments: true },
    { isSending: true },
    { canEditLastMessage: false },
  ];
  for (const obstacle of obstacles) expect(shouldEditLastMessage({ ...arrowUp, ...obstacle })).toBe(false);
});
