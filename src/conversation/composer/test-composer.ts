import { vi } from "vitest";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { aMessage as anyMessage, createTestCore } from "../../core/test-core";
import { Composer } from "./composer";
import { findEditedMessage, followEditedMessage } from "./editing";
import { mountComposer } from "./mounted-composers";
import type { TextBox } from "./text-box";

// A composer without a screen, for tests of what it decides.

/** A text field that only remembers what it was told. */
class TestBox implements TextBox {
  text = "";
  selectionStart = 0;
  selectionEnd = 0;
  isComposing = false;
  hasFocus = true;
  #waiting: (() => void)[] = [];
  settle = vi.fn(() => {
    this.isComposing = false;
    for (const change of this.#waiting.splice(0)) change();
  });
  focus = vi.fn();
  afterComposition = (change: () => void) => {
    if (this.isComposing) this.#waiting.push(change);
    else change();
  };

  load(text: string): void {
    this.edit(text, text.length, text.length);
  }

  edit(text: string, selectionStart: number, selectionEnd: number): void {
    Object.assign(this, { text, selectionStart, selectionEnd });
  }
}

/** One of the person's own messages. */
export const aMessage = (change: Partial<Message> = {}): Message =>
  anyMessage(1, {
    id: "message",
    author: { id: "user", displayName: "김서연", kind: "human" },
    text: "written before",
    ...change,
  });

/** A composer of the channel "general", or of a thread in it. Several of one workspace share its core. */
export function createTestComposer(core: Core = createTestCore(), replyToMessageId?: string) {
  const composer = new Composer(core, { id: "general", kind: "channel", replyToMessageId });
  const box = new TestBox();
  box.load(composer.state.content.text);
  composer.box = box;
  mountComposer(composer);
  // What the screen does: it shows the composer the message that is being edited.
  core.store.subscribe((state) =>
    followEditedMessage(
      composer,
      findEditedMessage(state, replyToMessageId !== undefined, composer.state.editing),
    ),
  );
  const edit = (message: Message | undefined) => {
    if (message) core.patch("timeline", { messages: [message] });
    core.patch("view", { editingMessageId: message?.id });
  };
  /** What a person does in the field. */
  const type = (text: string) => {
    box.load(text);
    composer.type(text, text.length);
  };
  return { core, composer, box, edit, type };
}

/** An answer that comes when the test says so. */
export function later<Answer>() {
  let resolve = (_: Answer) => {};
  const promise = new Promise<Answer>((settle) => {
    resolve = settle;
  });
  return { promise, resolve };
}
