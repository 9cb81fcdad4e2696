/*
 * Carries out what a person does with a message: reacting, saving, pinning, reminding, copying,
 * and opening its menus and dialogs. Work that can fail runs through one wrapper, which closes the
 * menus, awaits the task and reports a failure. The store changes after the server has answered,
 * so a refused request leaves nothing to undo. The open menu is kept as a key in the overlays, and
 * a store subscription listens for outside presses while one is open.
 */
import { setChannelAnnouncement, setChannelPin } from "../../api/conversations";
import {
  deleteMessageReminder,
  setMessageReaction,
  setMessageSaved,
  updateMessageReminder,
} from "../../api/messages";
import { defaultPreferences } from "../../contracts/account";
import type { Message } from "../../contracts/messages";
import { blurMessageActionBar } from "../../conversation/message-actions";
import { mediumDateTimeFormat } from "../../lib/format";
import { copyText } from "../../ui/copy-text";
import type { Core } from "../core/core";
import { changeMessage, changeThreadMessage } from "../state/timeline";
import { isOpenConversation } from "../state/view";
import { buildMessagePath, closeMessageMenus } from "./navigate";

/**
 * A press inside one of these elements leaves the menus open.
 */
const messageMenus = ".message-action-bar, .message-more-menu, .message-reaction-picker";

/** Says above the composer when something failed, and takes that back with the next success. */
async function attempt(core: Core, failure: string, task: () => Promise<void>): Promise<void> {
  // The menus close before the request starts, so they don't stay open during a slow answer.
  closeMessageMenus(core);
  try {
    await task();
    core.clearError();
  } catch {
    // The error ends here: the returned promise fulfils after a failure too, so a caller can't
    // tell the outcome from it.
    core.fail(failure);
  }
}

/** Changes a message in the conversation and in its thread. */
export function changeEverywhere(core: Core, id: string, change: (message: Message) => Message): void {
  // The change runs on the copies as they are now, so it should build on the message it receives,
  // not on one captured before a request.
  core.patch("timeline", ({ messages }) => ({ messages: changeMessage(messages, id, change) }));
  core.patch("thread", ({ thread }) => ({ thread: changeThreadMessage(thread, id, change) }));
}

/** Adds the person's reaction, or takes it back. */
export function toggleReaction(core: Core, message: Message, emoji: string): Promise<void> {
  blurMessageActionBar();
  return attempt(core, "메시지 반응을 변경하지 못했습니다.", async () => {
    // The direction comes from the message passed in; a message without reactions counts as not
    // reacted to. If 👍 is already the person's own, false is sent to take it back.
    const isMine = message.reactions?.some((one) => one.emoji === emoji && one.reactedByMe) ?? false;
    const reaction = await setMessageReaction(message.channelId, message.id, emoji, !isMine);
    changeEverywhere(core, message.id, (current) => {
      // The other emojis come from the current copy, which keeps what changed during the request.
      // With 👍 2 and ❤️ 1, an answer of 👍 1 gives ❤️ 1, 👍 1; an answer of null leaves just ❤️ 1.
      const others = current.reactions?.filter((one) => one.emoji !== emoji) ?? [];
      return { ...current, reactions: reaction === null ? others : [...others, reaction] };
    });
  });
}

/** Keeps a message for later, or no longer. */
export function toggleSaved(core: Core, message: Message): Promise<void> {
  blurMessageActionBar();
  return attempt(core, "나중에 보기 상태를 변경하지 못했습니다.", async () => {
    // The flag that the server returns is the one stored, not the one asked for.
    const savedByMe = await setMessageSaved(message.channelId, message.id, !message.savedByMe);
    changeEverywhere(core, message.id, (current) => ({ ...current, savedByMe }));
    core.patch("notices", ({ saved }) => {
      // Taking the message out first prevents a duplicate when it is already listed. Saving m1
      // with m2 in the list gives m1, m2; unsaving it gives m2.
      const others = saved.filter(({ id }) => id !== message.id);
      return { saved: savedByMe ? [{ ...message, savedByMe }, ...others] : others };
    });
  });
}

/** Reminds the person of a message after a time. */
export function setMessageReminder(core: Core, { id, channelId }: Message, offsetMs: number): Promise<void> {
  return attempt(core, "메시지 알림을 설정하지 못했습니다.", async () => {
    // The offset counts from this device's clock: 600000 asks for a time ten minutes from now,
    // sent in UTC.
    const time = new Date(Date.now() + offsetMs).toISOString();
    const { remindAt } = await updateMessageReminder(channelId, id, time);
    // The notice shows the time the server confirmed, in the person's own time zone, or in the
    // default one while no account is loaded.
    const { timeZone } = core.state.account.me?.preferences ?? defaultPreferences;
    const moment = mediumDateTimeFormat(core.language, timeZone).format(Date.parse(remindAt));
    core.notify(`${core.t("메시지 알림을 설정했습니다.")} ${moment}`);
  });
}

export function cancelMessageReminder(core: Core, { id, channelId }: Message): Promise<void> {
  return attempt(core, "메시지 알림을 취소하지 못했습니다.", async () => {
    await deleteMessageReminder(channelId, id);
    core.notify(core.t("설정된 메시지 알림을 취소했습니다."));
  });
}

/** Pins a message of the open conversation, or takes it off. */
export function setMessagePinned(
  core: Core,
  { id, channelId }: Pick<Message, "id" | "channelId">,
  pinned: boolean,
): Promise<void> {
  return attempt(core, "메시지 고정 상태를 변경하지 못했습니다.", async () => {
    await setChannelPin(channelId, id, pinned);
    // Checked after the request, because another conversation may have been opened meanwhile and
    // the pinned ids belong to the open one.
    if (!isOpenConversation(core.state.view, channelId)) return;
    core.patch("conversation", ({ pinnedIds }) => {
      // Pinning an id again moves it to the end instead of adding it twice. A new Set is built, so
      // the previous state stays unchanged.
      const others = [...pinnedIds].filter((pinnedId) => pinnedId !== id);
      return { pinnedIds: new Set(pinned ? [...others, id] : others) };
    });
  });
}

/** Makes a message a notice of its channel, or no longer one. */
export function toggleChannelNotice(core: Core, { id, channelId }: Message): Promise<void> {
  return attempt(core, "채널 공지를 변경하지 못했습니다.", async () => {
    // Whether this adds or removes the notice depends on the notices of the open conversation. The
    // answer is the complete new list and replaces the old one, provided the channel is still open
    // afterwards.
    const isNotice = core.state.conversation.notices.some(({ message }) => message.id === id);
    const notices = await setChannelAnnouncement(channelId, id, !isNotice);
    if (isOpenConversation(core.state.view, channelId)) core.patch("conversation", { notices });
  });
}

export function copyMessageLink(core: Core, message: Message): Promise<void> {
  return attempt(core, "메시지 링크를 복사하지 못했습니다.", async () => {
    // The path is joined with the page's origin, so the copied link also works outside the app.
    // The success notice is skipped if copying throws.
    await copyText(new URL(buildMessagePath(core, message), location.origin).href);
    core.notify(core.t("메시지 링크를 복사했습니다."));
  });
}

export function copyMessageText(core: Core, { text }: Message): Promise<void> {
  return attempt(core, "메시지 본문을 복사하지 못했습니다.", async () => {
    await copyText(text);
    core.notify(core.t("메시지 본문을 복사했습니다."));
  });
}

// The menus of the messages: one reaction picker or one menu is open at a time

export function toggleReactionPicker(core: Core, key: string): void {
  // The same key again closes the picker, while another key moves it there: with "a" open, "a"
  // gives undefined and "b" gives "b". The message menu closes in the same patch, so both are
  // never set by this step.
  core.patch("overlays", ({ reactionPickerKey }) => ({
    messageMenuKey: undefined,
    reactionPickerKey: reactionPickerKey === key ? undefined : key,
  }));
}

export function toggleMessageMenu(core: Core, key: string): void {
  core.patch("overlays", ({ messageMenuKey }) => ({
    reactionPickerKey: undefined,
    messageMenuKey: messageMenuKey === key ? undefined : key,
  }));
}

export function manageCustomEmojis(core: Core): void {
  closeMessageMenus(core);
  core.patch("overlays", { customEmoji: true });
}

/** Closes the menus when a press lands elsewhere, and takes the focus out of the bar that they belonged to. */
export function startMessageMenus(core: Core): () => void {
  // Looks from the pressed element up through its ancestors; a target that is not an element
  // counts as outside.
  const closeFromOutside = ({ target }: PointerEvent) => {
    const isInside = target instanceof Element && target.closest(messageMenus) !== null;
    if (!isInside) closeMessageMenus(core);
  };
  // Acts just when the menus go from all closed to one open or back. Switching from the picker to
  // a menu keeps the listener in place.
  const unsubscribe = core.store.subscribe(({ overlays }, { overlays: previous }) => {
    const isOpen = (overlays.reactionPickerKey ?? overlays.messageMenuKey) !== undefined;
    const wasOpen = (previous.reactionPickerKey ?? previous.messageMenuKey) !== undefined;
    if (isOpen === wasOpen) return;
    // Listening in the capture phase notices a press even if an element further down stops the
    // event. Removal needs the same function and the same flag.
    if (isOpen) return document.addEventListener("pointerdown", closeFromOutside, true);
    document.removeEventListener("pointerdown", closeFromOutside, true);
    // The focus is taken out in the next animation frame, after the handling of the current event.
    requestAnimationFrame(blurMessageActionBar);
  });
  // Stopping while a menu is open would otherwise leave the listener on the document; removing one
  // that isn't there does nothing.
  return () => {
    unsubscribe();
    document.removeEventListener("pointerdown", closeFromOutside, true);
  };
}

// What a dialog or the composer takes over from here

export function startEditing(core: Core, message: Message): void {
  closeMessageMenus(core);
  core.patch("view", { editingMessageId: message.id });
}

/** The composer of the open thread, where a reply to any of its messages is written. */
export function writeReply(core: Core): void {
  closeMessageMenus(core);
  // Nothing is focused if the thread's input is not on the page.
  document.getElementById("thread-message-input")?.focus();
}

export function askToForward(core: Core, message: Message): void {
  closeMessageMenus(core);
  core.patch("overlays", { forwardingMessage: message });
}

/**
 * Deletes nothing yet: it records the id for the dialog, whereas forwarding keeps the whole
 * message.
 */
export function askToDelete(core: Core, message: Message): void {
  closeMessageMenus(core);
  core.patch("overlays", { pendingDeleteId: message.id });
}
