import {
  deleteChannelMessage,
  deleteMessageReminder,
  sendChannelMessage,
  sendDirectMessage,
  updateChannelMessage,
  updateMessageReminder,
} from "../../api/messages";
import { setMessageReaction } from "../../api/reactions";
import { HttpError } from "../../api/request";
import { defaultPreferences } from "../../contracts/account";
import type { Message, MessagePriority } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { changeOwnReaction, replaceMessage } from "../../core/messages/message-changes";
import { changeMessageEverywhere, removeMessage } from "../../core/messages/receive";
import { findMessage } from "../../core/messages/timeline";
import { openDialog } from "../../core/navigation/dialogs";
import { buildMessagePath, closeMenu } from "../../core/navigation/navigate";
import { getThreadRootId } from "../../core/navigation/view";
import { canEditMessage } from "../../core/team/rights";
import type { KnownText } from "../../language/texts";
import { mediumDateTimeFormat } from "../../lib/format";
import { buildForwardedQuote } from "../../lib/forwarded-quote";
import { lazyScreen } from "../../lib/lazy";
import type { PostTarget } from "../../lib/posting-rights";
import { createUuidV4 } from "../../lib/uuid";
import { copyText } from "../../ui/copy-text";
import { findLastMessageBy } from "../timeline/shown-messages";
import { blurMessageActionBar } from "./message-actions";

const ForwardMessage = lazyScreen(
  () => import("../forwarding/ForwardMessage"),
  (module) => module.ForwardMessage,
);
const DeleteMessage = lazyScreen(
  () => import("./DeleteMessage"),
  (module) => module.DeleteMessage,
);

function attempt(core: Core, failure: KnownText, action: () => Promise<void>): Promise<boolean> {
  closeMenu(core);
  return core.attempt(failure, action);
}

/** Adds the person's reaction, or takes it back. */
export async function toggleReaction(core: Core, message: Message, emoji: string): Promise<void> {
  blurMessageActionBar();
  const { id, channelId, reactions = [] } = message;
  const active = !reactions.some((reaction) => reaction.emoji === emoji && reaction.reactedByMe);
  await attempt(core, "메시지 반응을 변경하지 못했습니다.", async () => {
    const answer = await setMessageReaction(channelId, id, emoji, active);
    changeMessageEverywhere(core, channelId, id, (shown) => changeOwnReaction(shown, emoji, active, answer));
  });
}

// Reminders

/** Reminds the person of a message after a time. */
export async function setMessageReminder(
  core: Core,
  { id, channelId }: Message,
  offsetMs: number,
): Promise<void> {
  await attempt(core, "메시지 알림을 설정하지 못했습니다.", async () => {
    const time = new Date(Date.now() + offsetMs).toISOString();
    const { remindAt } = await updateMessageReminder(channelId, id, time);
    const { timeZone } = core.state.account.me?.preferences ?? defaultPreferences;
    const moment = mediumDateTimeFormat(core.language, timeZone).format(Date.parse(remindAt));
    core.showSuccess(`${core.t("메시지 알림을 설정했습니다.")} ${moment}`);
  });
}

export async function cancelMessageReminder(core: Core, { id, channelId }: Message): Promise<void> {
  await attempt(core, "메시지 알림을 취소하지 못했습니다.", async () => {
    await deleteMessageReminder(channelId, id);
    core.showSuccess(core.t("설정된 메시지 알림을 취소했습니다."));
  });
}

// Copies

function buildAbsoluteLink(core: Core, message: Message): string {
  return new URL(buildMessagePath(core, message), location.origin).href;
}

export async function copyMessageLink(core: Core, message: Message): Promise<void> {
  await attempt(core, "메시지 링크를 복사하지 못했습니다.", async () => {
    await copyText(buildAbsoluteLink(core, message));
    core.showSuccess(core.t("메시지 링크를 복사했습니다."));
  });
}

export async function copyMessageText(core: Core, { text }: Message): Promise<void> {
  await attempt(core, "메시지 본문을 복사하지 못했습니다.", async () => {
    await copyText(text);
    core.showSuccess(core.t("메시지 본문을 복사했습니다."));
  });
}

export function askToForward(core: Core, message: Message): void {
  openDialog(core, ForwardMessage, { message });
}

/** Posts a message's text with a link to it in another conversation; a failure is for the dialog to show. */
export async function forwardMessage(core: Core, message: Message, target: PostTarget): Promise<void> {
  // Whoever tries again after a lost answer must not post it twice.
  const attemptKey = `${message.id} ${target.id}`;
  const clientMessageId = core.forwards.get(attemptKey) ?? createUuidV4();
  core.forwards.set(attemptKey, clientMessageId);
  const link = buildAbsoluteLink(core, message);
  const text = buildForwardedQuote(message.text, link, core.t("원본 메시지 보기"));
  await (target.kind === "direct" ? sendDirectMessage : sendChannelMessage)(target.id, {
    clientMessageId,
    text,
  });
  core.forwards.delete(attemptKey);
  const { displayName } = target;
  core.showSuccess(
    core.t(`${displayName}에 메시지를 전달했습니다.`, `Forwarded the message to ${displayName}.`),
  );
}

// Editing

export function startEditing(core: Core, message: Message): void {
  closeMenu(core);
  core.patch("view", { editingMessageId: message.id });
}

function stopEditing(core: Core, messageId: string): void {
  core.patch("view", ({ editingMessageId }) =>
    editingMessageId === messageId ? { editingMessageId: undefined } : {},
  );
}

function editLastOf(core: Core, messages: readonly Message[]): boolean {
  const last = findLastMessageBy(core.state.team.bootstrap.user, messages);
  if (last === undefined || !canEditMessage(core.state, last)) return false;
  startEditing(core, last);
  return true;
}

/** Opens the person's last message for editing; tells whether it may still be edited. */
export function editLastMessage(core: Core): boolean {
  // While a thread is open, its composer is the one that edits.
  return getThreadRootId(core.state.view) === undefined && editLastOf(core, core.state.timeline.messages);
}

/** Does for the open thread what `editLastMessage` does for the conversation. */
export function editLastThreadMessage(core: Core): boolean {
  const { thread } = core.state.thread;
  return thread !== undefined && editLastOf(core, [thread.root, ...thread.replies]);
}

/** Saves a message's new text; after a failure, which is for the composer to show, it is still being edited. */
export async function saveMessageEdit(
  core: Core,
  conversationId: string,
  messageId: string,
  text: string,
  allowNonMemberMentions: boolean,
  priority: MessagePriority,
): Promise<void> {
  const edit = { text, allowNonMemberMentions, priority };
  const edited = await updateChannelMessage(conversationId, messageId, edit);
  changeMessageEverywhere(core, conversationId, messageId, (shown) => replaceMessage(shown, edited));
  stopEditing(core, messageId);
  core.clearError();
}

// Deleting

export function askToDelete(core: Core, message: Message): void {
  openDialog(core, DeleteMessage, { message });
}

/** Deletes a message for everybody. Some leave a mark in their place; the others go at once. */
export async function deleteMessage(core: Core, { id, channelId }: Message): Promise<void> {
  try {
    const mark = await deleteChannelMessage(channelId, id);
    if (mark !== null) changeMessageEverywhere(core, channelId, id, () => mark);
    else {
      // Its event may have come first, and its thread must not count it twice.
      const shown = findMessage(core.state, id);
      if (shown) removeMessage(core, { channelId, messageId: id, rootMessageId: shown.rootMessageId });
    }
    stopEditing(core, id);
    core.clearError();
  } catch (error) {
    const isGone = error instanceof HttpError && error.status === 404;
    core.fail(
      isGone
        ? "메시지를 삭제하지 못했습니다. 삭제 가능 시간이 지났을 수 있습니다."
        : "메시지를 삭제하지 못했습니다. 잠시 후 다시 시도해 주세요.",
    );
  }
}
