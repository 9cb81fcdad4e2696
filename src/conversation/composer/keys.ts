import { hasStopped } from "../../core/sending/pending-messages";
import { getKeyLetter } from "../../lib/key-letter";
import { askShell } from "../../lib/shell";
import { editLastMessage, editLastThreadMessage } from "../message-actions/edit-message";
import type { Composer } from "./composer";
import { cancelEdit, mayDropEdit } from "./editing";
import { applyFormattingAction } from "./formatting/format-selection";
import type { FormattingAction } from "./formatting/formatting";
import { submitComposer } from "./submission";
import { keepEarlyEnter } from "./suggestions/early-enter";
import { findSlashCommandQuery } from "./suggestions/queries";
import { moveActiveSuggestion, pickActiveSuggestion } from "./suggestions/suggestions";

export interface SendKey {
  key: string;
  shiftKey: boolean;
  controlOrMetaKey: boolean;
  /** The person's preference. */
  enterToSend: boolean;
  /** The device keeps the key for new lines, and only the button sends. */
  isKept: boolean;
}

/** Whether a key press in the composer sends the message. */
export function shouldSendOnEnter(press: SendKey): boolean {
  if (press.isKept || press.key !== "Enter") return false;
  return press.enterToSend ? !press.shiftKey : press.controlOrMetaKey;
}

export interface EditKey {
  key: string;
  /** Alt, Ctrl, Meta or Shift is held. */
  hasModifier: boolean;
  isComposing: boolean;
  isEditing: boolean;
  hasText: boolean;
  hasAttachments: boolean;
  isSending: boolean;
  canEditLastMessage: boolean;
}

/** Whether a key press in the empty composer opens the person's last message for editing. */
export function shouldEditLastMessage(press: EditKey): boolean {
  const isEmptyAndIdle =
    !press.isEditing && !press.hasText && !press.hasAttachments && !press.isSending && !press.isComposing;
  return press.key === "ArrowUp" && !press.hasModifier && isEmptyAndIdle && press.canEditLastMessage;
}

export type KeyPress = Pick<
  KeyboardEvent,
  | "key"
  | "code"
  | "altKey"
  | "ctrlKey"
  | "metaKey"
  | "shiftKey"
  | "isComposing"
  | "keyCode"
  | "preventDefault"
>;

function findFormattingShortcut(press: KeyPress): FormattingAction | undefined {
  if (!(press.ctrlKey || press.metaKey) || press.altKey) return undefined;
  const letter = getKeyLetter(press);
  if (press.shiftKey) return letter === "x" ? "strike" : undefined;
  if (letter === "b") return "bold";
  return letter === "i" ? "italic" : undefined;
}

/** Whether the key belonged to the open list of suggestions. */
function handleSuggestionKey(composer: Composer, key: string): boolean {
  const { suggestions, isSuggesting, content, caret } = composer.state;
  // Like Enter it waits for what the text finds, and the words behind it for the command.
  if (key === "Tab" && isSuggesting && findSlashCommandQuery(content.text, caret))
    return keepEarlyEnter(composer, " ");
  if (!suggestions || suggestions.options.length === 0) return false;
  if (key === "ArrowDown") moveActiveSuggestion(composer, 1);
  else if (key === "ArrowUp") moveActiveSuggestion(composer, -1);
  else if (key === "Escape") composer.patch({ suggestions: undefined });
  else if (key === "Enter" || (key === "Tab" && suggestions.kind === "commands")) {
    // Enter waits for what the text finds.
    if (suggestions.active === undefined) return false;
    pickActiveSuggestion(composer);
  } else return false;
  return true;
}

/** Until the newest message has arrived, the last one that can be edited is another. */
function isSendingTo({ core, place }: Composer): boolean {
  return core.state.sending.pending.some(
    (message) =>
      message.conversationId === place.id &&
      message.replyToMessageId === place.replyToMessageId &&
      !hasStopped(message),
  );
}

function handleEditKey(composer: Composer, press: KeyPress): boolean {
  const { busy, content, editing } = composer.state;
  const editLast = composer.place.replyToMessageId === undefined ? editLastMessage : editLastThreadMessage;
  if (press.key === "Escape" && editing) {
    if (!busy && mayDropEdit(composer)) cancelEdit(composer);
    return true;
  }
  return (
    shouldEditLastMessage({
      key: press.key,
      hasModifier: press.altKey || press.ctrlKey || press.metaKey || press.shiftKey,
      isComposing: press.isComposing,
      isEditing: editing !== undefined,
      hasText: content.text !== "",
      hasAttachments: content.files.length > 0,
      isSending: busy || isSendingTo(composer),
      canEditLastMessage: true,
    }) && editLast(composer.core)
  );
}

/** Does what the key is for in the text field; tells whether it has any effect but the browser's own. */
function act(composer: Composer, press: KeyPress): boolean {
  const format = findFormattingShortcut(press);
  if (format) {
    void applyFormattingAction(composer, format);
    return true;
  }
  if (handleSuggestionKey(composer, press.key) || handleEditKey(composer, press)) return true;
  const { key, shiftKey } = press;
  const { enterToSend } = composer.core.preferences;
  const controlOrMetaKey = press.ctrlKey || press.metaKey;
  if (shouldSendOnEnter({ key, shiftKey, controlOrMetaKey, enterToSend, isKept: askShell("keepsEnter") })) {
    if (!keepEarlyEnter(composer)) void submitComposer(composer);
    return true;
  }
  // Where it begins a new line it chooses, too.
  return key === "Enter" && !shiftKey && !composer.state.earlyEnters && keepEarlyEnter(composer, "\n");
}

/** Acts on a key press in the text field; while an input method composes, every key is its own. */
export function handleComposerKey(composer: Composer, press: KeyPress): void {
  if (press.isComposing || press.keyCode === 229 || composer.box?.isComposing) return;
  if (act(composer, press)) press.preventDefault();
}
