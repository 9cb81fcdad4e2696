/*
 * Checks which entry a key press calls, by searching the entries that `listMessageCommands` gives
 * for certain rights. All rights are granted unless a row takes one away.
 */
import { afterEach, expect, test, vi } from "vitest";
import { aMessage, createTestCore } from "../../core/test-core";
import { findMessageCommand, listMessageCommands, type MessageStatus } from "./message-commands";

afterEach(() => vi.unstubAllGlobals());

function listCommands(status: Partial<MessageStatus>) {
  const core = createTestCore();
  const mayDoAll: MessageStatus = {
    canReply: true,
    canPin: true,
    canAnnounce: true,
    canEdit: true,
    canDelete: true,
    canSeeReaders: true,
    isPinned: false,
    isNotice: false,
  };
  const steps = { onReply: vi.fn(), onChooseReminder: vi.fn() };
  // The entries come in groups, while `findMessageCommand` searches a flat list.
  return listMessageCommands(core, aMessage(1), { ...mayDoAll, ...status }, steps, core.t).flat();
}

const noModifiers = { ctrlKey: false, metaKey: false, altKey: false, shiftKey: false };

// Each row holds the key, what else the press has, the rights that differ and the expected label.
// On a Korean layout the F key types ㄹ, so its `code` has to lead to the entry. Backspace must not
// pass for Delete.
test.each([
  ["r", {}, {}, "답글"],
  ["r", {}, { canReply: false }, undefined],
  ["R", { shiftKey: true }, {}, undefined],
  ["c", { ctrlKey: true }, {}, undefined],
  ["ㄹ", { code: "KeyF" }, {}, "메시지 전달"],
  ["p", {}, { canPin: false }, undefined],
  ["e", {}, { canEdit: false }, undefined],
  ["Delete", {}, {}, "메시지 삭제"],
  ["Delete", {}, { canDelete: false }, undefined],
  ["Backspace", {}, {}, undefined],
  ["d", {}, {}, undefined],
])("the key %s with %j and the rights %j calls %s", (key, press, allowed, label) => {
  const command = findMessageCommand(listCommands(allowed), { key, code: "", ...noModifiers, ...press });
  expect(command?.label).toBe(label);
});
