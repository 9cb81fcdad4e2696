import { expect, test, vi } from "vitest";
import { findMessageCommand, listMessageCommands } from "./message-commands";
import type { MessageActionBarProps } from "./props";

const rights = {
  canReply: true,
  canPin: true,
  canAnnounce: true,
  canEdit: true,
  canDelete: true,
  canViewReadReceipt: true,
};

function listCommands(allowed: Partial<typeof rights>) {
  const nothing = vi.fn();
  const bar: MessageActionBarProps = {
    message: {
      id: "m1",
      organizationId: "o1",
      channelId: "c1",
      author: { id: "u1", displayName: "김민수", kind: "human" },
      clientMessageId: "5f0a7c3e-8d7b-4a51-9f0e-0d7b9c1f2a3b",
      text: "안녕하세요",
      priority: "standard",
      attachments: [],
      mentions: [],
      groupMentions: [],
      sequence: 1,
      createdAt: "2026-03-02T00:30:00Z",
      editedAt: null,
    },
    reactionPickerOpen: false,
    moreOpen: true,
    customEmojis: [],
    pinned: false,
    announced: false,
    ...rights,
    ...allowed,
    onToggleReaction: nothing,
    onToggleReactionPicker: nothing,
    onManageCustomEmojis: nothing,
    onToggleSaved: nothing,
    onReply: nothing,
    onForward: nothing,
    onMarkUnread: nothing,
    onRemind: nothing,
    onCancelReminder: nothing,
    onCopyLink: nothing,
    onCopyText: nothing,
    onToggleMore: nothing,
    onTogglePin: nothing,
    onToggleAnnouncement: nothing,
    onEdit: nothing,
    onDelete: nothing,
    onViewReadReceipt: nothing,
  };
  return listMessageCommands(bar, (text: string) => text, nothing).flat();
}

const noModifiers = { ctrlKey: false, metaKey: false, altKey: false, shiftKey: false };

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
