import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { closeMenu, toggleMenu } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { blurMessageActionBar } from "./message-actions";

/** A message may show in the conversation and in its thread at the same time; only one of them has its menu open. */
export type MessageSurface = "timeline" | "thread";

type MessageMenu = "reactions" | "more";

// One reaction picker or one menu is open at a time, in the conversation and its thread together.
const menuElements = ".message-action-bar, .message-more-menu, .message-reaction-picker";

export function buildMessageMenuName(menu: MessageMenu, surface: MessageSurface, messageId: string): string {
  return `${menu}:${surface}:${messageId}`;
}

/** The message that an open menu belongs to, if it stands on this surface. */
export function findMenuMessageId(surface: MessageSurface, menu: string | undefined): string | undefined {
  const [, of, messageId] = /^(?:reactions|more):(\w+):(.*)$/.exec(menu ?? "") ?? [];
  return of === surface ? messageId : undefined;
}

const isMessageMenu = (menu: string | undefined) => /^(?:reactions|more):/.test(menu ?? "");

const CustomEmojis = lazyScreen(
  () => withEnglish(import("../custom-emoji/CustomEmojis"), () => import("../custom-emoji/english")),
  (module) => module.CustomEmojis,
);

export function toggleMessageMenu(core: Core, menu: MessageMenu, surface: MessageSurface, id: string): void {
  toggleMenu(core, buildMessageMenuName(menu, surface, id));
}

export function manageCustomEmojis(core: Core): void {
  openDialog(core, CustomEmojis, {});
}

/** The composer of the open thread, where a reply to any of its messages is written. */
export function writeReply(core: Core): void {
  closeMenu(core);
  document.getElementById("thread-message-input")?.focus();
}

/** Closes the menus when a press lands elsewhere, and takes the focus out of the bar that they belonged to. */
export function startMessageMenus(core: Core): () => void {
  const closeFromOutside = ({ target }: PointerEvent) => {
    const isInside = target instanceof Element && target.closest(menuElements) !== null;
    if (!isInside) closeMenu(core);
  };
  const stopListening = () => document.removeEventListener("pointerdown", closeFromOutside, true);
  const stopWatching = watch(
    core,
    ({ view }) => isMessageMenu(view.menu),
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
