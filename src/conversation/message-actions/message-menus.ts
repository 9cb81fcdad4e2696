import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { closeMenu, openThread, toggleMenu } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import { isTouchScreen } from "../../lib/screen";
import { spendTap } from "../../ui/spend-tap";

/** A message may show in the conversation and in its thread at the same time; only one of them has its menu open. */
export type MessageSurface = "timeline" | "thread";

/** On touch screens the bar itself opens at a touch, below the list. */
type MessageMenu = "reactions" | "more" | "bar";

const menuElements = ".message-action-bar, .message-more-menu, .message-reaction-picker";
const ownTargets = "a, button, input, [role=button]";

export function buildMessageMenuName(menu: MessageMenu, surface: MessageSurface, messageId: string): string {
  return `${menu}:${surface}:${messageId}`;
}

/** The message that an open menu belongs to, if it stands on this surface. */
export function findMenuMessageId(surface: MessageSurface, menu: string | undefined): string | undefined {
  const [, of, messageId] = /^(?:reactions|more|bar):(\w+):(.*)$/.exec(menu ?? "") ?? [];
  return of === surface ? messageId : undefined;
}

const isMessageMenu = (menu: string | undefined) => /^(?:reactions|more|bar):/.test(menu ?? "");

export function toggleMessageMenu(core: Core, menu: MessageMenu, surface: MessageSurface, id: string): void {
  toggleMenu(core, buildMessageMenuName(menu, surface, id));
}

/** On touch screens a touch of a message brings out what can be done with it, and the next one takes it away. */
export function touchMessage(core: Core, surface: MessageSurface, id: string, target: EventTarget): void {
  const isMeant = target instanceof Element && target.closest(ownTargets) === null;
  if (isTouchScreen() && isMeant && getSelection()?.isCollapsed) toggleMessageMenu(core, "bar", surface, id);
}

/**
 * Takes the focus out of a message's action bar, which would stay visible with it. Whoever works by keyboard keeps both, and
 * goes on from there.
 */
function blurActionBar(): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused.matches(".message-action-bar :not(:focus-visible)"))
    focused.blur();
}

/** Closes the menus of messages once something has been chosen, and lets the bar go. */
export function leaveActionBar(core: Core): void {
  closeMenu(core);
  blurActionBar();
}

/** Goes to where a reply to the message is written. */
export function writeReply(core: Core, message: Message, surface: MessageSurface): void {
  closeMenu(core);
  if (surface === "timeline") openThread(core, message);
  else document.getElementById("thread-message-input")?.focus();
  requestAnimationFrame(blurActionBar);
}

/** Closes the menus when a press lands elsewhere, and takes the focus out of the bar that they belonged to. */
export function startMessageMenus(core: Core): () => void {
  const closeFromOutside = (press: PointerEvent) => {
    const { target } = press;
    const isBar = core.state.view.menu?.startsWith("bar:") === true;
    // A touch of another message changes over to that one, and nothing may move under the finger before.
    const kept = isBar ? `${menuElements}, [data-message-sequence]` : menuElements;
    if (target instanceof Element && target.closest(kept) !== null) return;
    closeMenu(core);
    if (!isBar) spendTap(press);
  };
  const stopListening = () => document.removeEventListener("pointerdown", closeFromOutside, true);
  const stopWatching = watch(
    core,
    ({ view }) => isMessageMenu(view.menu),
    (isOpen) => {
      if (isOpen) document.addEventListener("pointerdown", closeFromOutside, true);
      else {
        stopListening();
        requestAnimationFrame(blurActionBar);
      }
    },
  );
  return () => {
    stopWatching();
    stopListening();
  };
}
