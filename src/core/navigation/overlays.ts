import type { Attachment } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import type { ImageViewerItem } from "../../conversation/images/image-items";
import type { ChannelConfirmAction } from "../../panels/channels/ChannelConfirmDialog";
import type { ChannelEditField } from "../../panels/channels/channel-details";
import type { CollaboraDocumentState } from "../../panels/documents/CollaboraDocumentDialog";
import type { InfoPanelView } from "../../panels/info/info-panel";
import type { ProfilePopoverState } from "../../panels/profile/ProfilePopover";

/** A meeting that a command has begun to plan. */
interface PendingMeeting {
  title: string;
  conversationId: string;
  invocationId: string;
}

/** The records of an ended meeting, at one of its sessions. */
interface MeetingRecords {
  title: string;
  conversationId: string;
  messageId: string;
  kind: "chat" | "transcript";
  sessionId: string | undefined;
}

/** Panels, menus and dialogs that open over or beside the conversation without an address of their own. */
export interface OverlayState {
  info: { open: boolean; view: InfoPanelView };
  quickSwitcher: boolean;
  keyboardShortcuts: boolean;
  desktopDownloads: boolean;
  teamInvitations: boolean;
  organizationDirectory: boolean;
  moveCategory: boolean;
  createCategory: boolean;
  browseChannels: boolean;
  statusDialog: boolean;
  customEmoji: boolean;
  /** The conversation that a poll is being written for, wherever the reader goes meanwhile. */
  pollComposer: string | undefined;
  miniGames: boolean;
  tankBattle: boolean;
  meetingSetup: PendingMeeting | undefined;
  meetingRecords: MeetingRecords | undefined;
  channelMenu: boolean;
  mobileConversationMenu: boolean;
  mobileSidebar: boolean;
  channelConfirm: ChannelConfirmAction | undefined;
  channelEdit: ChannelEditField | undefined;
  forwardingMessage: Message | undefined;
  deletingMessage: Message | undefined;
  imagePreview: { items: ImageViewerItem[]; initialIndex: number } | undefined;
  attachmentPreview: Attachment | undefined;
  onlineDocument: CollaboraDocumentState | undefined;
  profilePopover: ProfilePopoverState | undefined;
  /** Names the message and the list whose reaction picker, or whose menu, is open. */
  reactionPickerKey: string | undefined;
  messageMenuKey: string | undefined;
}

/** A message may show in the conversation and in its thread at the same time; only one of them has its menu open. */
export type MessageSurface = "timeline" | "thread";

export function buildMessageMenuKey(surface: MessageSurface, messageId: string): string {
  return `${surface}:${messageId}`;
}

/** The message that such a key names, if it belongs to this surface. */
export function findMenuMessageId(surface: MessageSurface, key: string | undefined): string | undefined {
  return key?.startsWith(`${surface}:`) ? key.slice(surface.length + 1) : undefined;
}

export function createOverlayState(info: OverlayState["info"], mobileSidebar: boolean): OverlayState {
  return {
    info,
    quickSwitcher: false,
    keyboardShortcuts: false,
    desktopDownloads: false,
    teamInvitations: false,
    organizationDirectory: false,
    moveCategory: false,
    createCategory: false,
    browseChannels: false,
    statusDialog: false,
    customEmoji: false,
    pollComposer: undefined,
    miniGames: false,
    tankBattle: false,
    meetingSetup: undefined,
    meetingRecords: undefined,
    channelMenu: false,
    mobileConversationMenu: false,
    mobileSidebar,
    channelConfirm: undefined,
    channelEdit: undefined,
    forwardingMessage: undefined,
    deletingMessage: undefined,
    imagePreview: undefined,
    attachmentPreview: undefined,
    onlineDocument: undefined,
    profilePopover: undefined,
    reactionPickerKey: undefined,
    messageMenuKey: undefined,
  };
}
