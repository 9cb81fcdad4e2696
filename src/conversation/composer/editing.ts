import type { Message } from "../../contracts/messages";
import type { Composer } from "./composer";
import { type Content, createContent } from "./content";

/** Edits that were saved, or thrown away on purpose. */
const settled = new WeakSet<Content>();
/** The latest edit that was neither: it comes back when its message is edited again, also in another composer. */
let unfinished: { messageId: string; content: Content } | undefined;

/** Nothing of this edit needs to be kept any more. */
export function settleEdit(content: Content): void {
  settled.add(content);
  if (unfinished?.content === content) unfinished = undefined;
}

export function isUnchanged(message: Message, { text, priority }: Content): boolean {
  return text.trim() === message.text && priority === message.priority;
}

/** Call when the composer goes or its message does. */
export function keepUnfinishedEdit({ state: { editing, content } }: Composer): void {
  if (!editing || settled.has(content) || isUnchanged(editing, content)) return;
  unfinished = { messageId: editing.id, content };
}

function startEdit({ id, text, priority }: Message): Content {
  if (unfinished?.messageId !== id) return createContent({ text, priority });
  const { content } = unfinished;
  unfinished = undefined;
  return content;
}

/** Edits the given message from now on, or none: then the unsent content comes back as it was left. */
export function followEditedMessage(composer: Composer, message: Message | undefined): void {
  const { editing, content, stash } = composer.state;
  if (message?.id === editing?.id) {
    composer.patch({ editing: message });
    return;
  }
  composer.typing.stop();
  composer.patch({ mentionError: undefined, error: undefined, editError: undefined });
  keepUnfinishedEdit(composer);
  if (message) {
    composer.patch({ editing: message, stash: stash ?? content });
    composer.load(startEdit(message));
  } else {
    composer.load(stash ?? createContent());
    composer.patch({ editing: undefined, stash: undefined });
  }
  composer.box?.focus();
}

export function cancelEdit(composer: Composer): void {
  settleEdit(composer.state.content);
  composer.props.onCancelEdit();
}
