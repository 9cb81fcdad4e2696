/*
 * Decides what a press of Escape closes in the workspace. A table pairs a test for being open with
 * a way to close, and the order of its entries is their precedence. Once the press has passed the
 * checks, the first entry found open is closed and the press is marked as used. Nothing is kept
 * between presses: the state is asked afresh, so two open layers take two presses.
 */
import { isAssistantShown } from "../../ai/panel-state";
import type { Core, WorkspaceState } from "../../core/core";
import {
  closeInfoPanel,
  closeMessageMenus,
  closeOverlayRoute,
  closeThread,
} from "../../core/navigation/navigate";
import type { OverlayState } from "../../core/navigation/overlays";
import { keysOf } from "../../lib/keys-of";
import { closeOnlineDocument } from "../../panels/documents/documents";
import { closeProfilePopover } from "../../panels/profile/open-profile";

interface Layer {
  /**
   * Gets the core as well, because the search is asked there and not in the workspace state.
   */
  isOpen(state: WorkspaceState, core: Core): boolean;
  close(core: Core): void;
}

/**
 * Maps a name to itself where its value fits and to never elsewhere; the index at the end then
 * drops the nevers. For boolean, quickSwitcher stays and imagePreview falls out.
 */
type NamesOf<Value> = {
  [Name in keyof OverlayState]: OverlayState[Name] extends Value ? Name : never;
}[keyof OverlayState];

const flag = (name: NamesOf<boolean>): Layer => ({
  isOpen: ({ overlays }) => overlays[name],
  close: (core) => core.patch("overlays", { [name]: false }),
});

/** Something that is open about a message, a file or a channel. */
const subject = (name: Exclude<keyof OverlayState, NamesOf<boolean> | "info">): Layer => ({
  isOpen: ({ overlays }) => overlays[name] !== undefined,
  // The entries for the online document and the profile spread this layer and put their own close
  // after it, which wins over this one.
  close: (core) => core.patch("overlays", { [name]: undefined }),
});

/** What the Escape key closes, the topmost first. Some dialogs and menus answer the key themselves, before these. */
const layers = {
  "quick-switcher": flag("quickSwitcher"),
  "keyboard-shortcuts": flag("keyboardShortcuts"),
  "forwarding-message": subject("forwardingMessage"),
  "image-preview": subject("imagePreview"),
  "attachment-preview": subject("attachmentPreview"),
  "collabora-document": { ...subject("onlineDocument"), close: closeOnlineDocument },
  "desktop-downloads": flag("desktopDownloads"),
  "team-invitations": flag("teamInvitations"),
  "pending-delete": subject("deletingMessage"),
  "move-category": flag("moveCategory"),
  "create-category": flag("createCategory"),
  "browse-channels": flag("browseChannels"),
  "system-console": { isOpen: ({ view }) => view.console !== undefined, close: closeOverlayRoute },
  "channel-confirm": subject("channelConfirm"),
  "channel-edit": subject("channelEdit"),
  "status-dialog": flag("statusDialog"),
  "custom-emoji": flag("customEmoji"),
  "public-profile": { ...subject("profilePopover"), close: closeProfilePopover },
  "activity-panel": { isOpen: ({ view }) => view.activityPanel !== undefined, close: closeOverlayRoute },
  "route-dialog": {
    isOpen: ({ view: { newDirectMessage, createChannel, channelManagement, myPage } }) =>
      newDirectMessage || createChannel || channelManagement !== undefined || myPage !== undefined,
    close: closeOverlayRoute,
  },
  "mobile-conversation-menu": flag("mobileConversationMenu"),
  "mobile-sidebar": flag("mobileSidebar"),
  "channel-menu": flag("channelMenu"),
  "message-menu": {
    isOpen: ({ overlays }) => (overlays.reactionPickerKey ?? overlays.messageMenuKey) !== undefined,
    close: closeMessageMenus,
  },
  // A reply that the search has found opens its thread over the results.
  thread: { isOpen: ({ view }) => view.threadRootId !== undefined, close: closeThread },
  "search-panel": { isOpen: (_, { search }) => search.open, close: ({ search }) => search.close() },
  "channel-info": { isOpen: ({ overlays }) => overlays.info.open, close: closeInfoPanel },
  "ai-assistant": {
    // The lookup gets here only after search-panel has said no, so search.open is false by then.
    // Moving this entry above that one would change it.
    isOpen: (state, { search }) => isAssistantShown(state, search.open),
    close: (core) => core.patch("assistant", { open: false }),
  },
} satisfies Record<string, Layer>;

export type LayerName = keyof typeof layers;

const order = keysOf(layers);

export function getTopmostOverlay(core: Core): LayerName | undefined {
  // Stops at the first open entry: with a thread and the channel info both open it gives thread,
  // and channel-info once the thread is closed.
  return order.find((name) => layers[name].isOpen(core.state, core));
}

type EscapePress = Pick<KeyboardEvent, "key" | "defaultPrevented" | "isComposing" | "preventDefault">;

/** Closes exactly one thing; a key press that closes nothing is left alone. */
export function handleEscape(core: Core, press: EscapePress): void {
  // While an input method composes, the key is its own.
  if (press.key !== "Escape" || press.defaultPrevented || press.isComposing) return;
  // A native modal dialog answers Escape by itself; closing a layer as well would take two things
  // away with one press.
  if (document.querySelector("dialog:modal") !== null) return;
  const topmost = getTopmostOverlay(core);
  if (topmost === undefined) return;
  layers[topmost].close(core);
  press.preventDefault();
}
