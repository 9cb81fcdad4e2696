import { vi } from "vitest";
import type { Message } from "../../contracts/messages";
import { Composer } from "./composer";
import type { MessageComposerProps } from "./props";
import type { TextBox } from "./text-box";

// A composer without a screen, for tests of what it decides.

/** A text field that only remembers what it was told. */
class TestBox implements TextBox {
  text = "";
  selectionStart = 0;
  selectionEnd = 0;
  isComposing = false;
  settle = vi.fn();
  focus = vi.fn();
  afterComposition = (change: () => void) => change();

  load(text: string): void {
    this.edit(text, text.length, text.length);
  }

  edit(text: string, selectionStart: number, selectionEnd: number): void {
    Object.assign(this, { text, selectionStart, selectionEnd });
  }
}

export function aMessage(change: Partial<Message> = {}): Message {
  return {
    id: "message",
    organizationId: "team",
    channelId: "general",
    author: { id: "user", displayName: "김서연", kind: "human" },
    clientMessageId: "6f9619ff-8b86-4d01-b42d-00cf4fc964ff",
    text: "written before",
    priority: "standard",
    attachments: [],
    mentions: [],
    groupMentions: [],
    sequence: 1,
    createdAt: "2026-03-02T09:00:00.000Z",
    editedAt: null,
    ...change,
  };
}

function createCallbacks() {
  return {
    onSend: vi.fn<MessageComposerProps["onSend"]>(async () => {}),
    onExecuteSlashCommand: vi.fn<MessageComposerProps["onExecuteSlashCommand"]>(async () => null),
    onTypingChange: vi.fn<MessageComposerProps["onTypingChange"]>(),
    onSaveEdit: vi.fn<MessageComposerProps["onSaveEdit"]>(async () => {}),
    onCancelEdit: vi.fn<MessageComposerProps["onCancelEdit"]>(),
  };
}

type OtherProps = Omit<MessageComposerProps, keyof ReturnType<typeof createCallbacks>>;

export function createTestComposer(change: Partial<OtherProps> = {}) {
  const callbacks = createCallbacks();
  const composer = new Composer({
    conversationName: "일반",
    conversationId: "general",
    direct: false,
    filePolicy: {
      maxFileSizeMb: 1,
      maxFilesPerMessage: 2,
      allowedExtensions: ["*"],
      canManage: false,
      adminRole: "workspace_admin",
      updatedAt: null,
    },
    enterToSend: true,
    spellcheck: true,
    t: (korean: string) => korean,
    ...callbacks,
    ...change,
  });
  const box = new TestBox();
  composer.box = box;
  /** What a person does in the field. */
  const type = (text: string) => {
    box.load(text);
    composer.type(text, text.length);
  };
  return { composer, box, type, ...callbacks };
}

/** An answer that comes when the test says so. */
export function later<Answer>() {
  let resolve = (_: Answer) => {};
  const promise = new Promise<Answer>((settle) => {
    resolve = settle;
  });
  return { promise, resolve };
}
