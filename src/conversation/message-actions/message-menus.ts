import type { Core } from "../../core/core";
import { closeMessageMenus } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import { blurMessageActionBar } from "./message-actions";

// One reaction picker or one menu is open at a time, in the conversation and its thread together.

const menuElements = ".message-action-bar, .message-more-menu, .message-reaction-picker";

export function toggleReactionPicker(core: Core, key: string): void {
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

/** The composer of the open thread, where a reply to any of its messages is written. */
export function writeReply(core: Core): void {
  closeMessageMenus(core);
  document.getElementById("thread-message-input")?.focus();
}

/** Closes the menus when a press lands elsewhere, and takes the focus out of the bar that they belonged to. */
export function startMessageMenus(core: Core): () => void {
  const closeFromOutside = ({ target }: PointerEvent) => {
    const isInside = target instanceof Element && target.closest(menuElements) !== null;
    if (!isInside) closeMessageMenus(core);
  };
  const stopListening = () => document.removeEventListener("pointerdown", closeFromOutside, true);
  const stopWatching = watch(
    core,
    ({ overlays }) => (overlays.reactionPickerKey ?? overlays.messageMenuKey) !== undefined,
    (isOpen) => {
      if (isOpen) document.addEventListener("pointerdown", closeFromOutside, true);
      else {
        stopListening();
        requestAnimationFrame(blurMessageActionBar);
      }
    },
  );
  return () => {
    stopWatching();
    stopListening();
  };
}
