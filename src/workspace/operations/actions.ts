/*
 * Gathers the workspace's operations into one object of callbacks that no longer ask for a core.
 * The operations themselves are plain functions that take the core first; createActions fills that
 * argument in for each of them and changes nothing else. A call therefore goes from a screen
 * through the bound callback straight to the operation, which reads and patches the state of that
 * one core. There is no state here besides the core that the callbacks hold on to, so two
 * workspaces need two objects.
 */
import { toggleMessagePip } from "../attention/pip/message-pip";
import type { Core } from "../core/core";
import { openChannelNotice, toggleChannelNotice } from "./channel-notices";
import {
  applyChannelChange,
  changeChannelSettings,
  closeDirectMessage,
  createChannel,
  createDirectMessage,
  leaveChannel,
  saveChannelDetails,
  toggleChannelArchived,
  toggleChannelVisibility,
  toggleDirectMessageFavorite,
} from "./conversations";
import { dropCustomEmoji, takeCustomEmoji } from "./custom-emojis";
import {
  closeOnlineDocument,
  openAttachmentPreview,
  openImagePreview,
  openOnlineDocument,
  refreshDocumentVersions,
  restoreDocumentVersion,
  updateDocumentEditScope,
} from "./documents";
import { deleteDraft, updateDrafts, updateReplyDrafts } from "./drafts";
import { applyMe } from "./load";
import { manageCustomEmojis, toggleMessageMenu, toggleReactionPicker, writeReply } from "./message-menus";
import {
  askToDelete,
  askToForward,
  cancelMessageReminder,
  copyMessageLink,
  copyMessageText,
  deleteMessage,
  editLastMessage,
  editLastThreadMessage,
  forwardMessage,
  saveMessageEdit,
  setMessagePinned,
  setMessageReminder,
  startEditing,
  toggleReaction,
} from "./messages";
import {
  closeInfoPanel,
  closeMessageMenus,
  closeOverlayRoute,
  closeSidePanels,
  closeThread,
  navigate,
  openConversation,
  openInfoPanelView,
  openThread,
  toggleActivityPanel,
  toggleAssistant,
} from "./navigate";
import { openNotification, readAllNotifications } from "./notifications";
import { followLatest, jumpToLatest, loadEarlierMessages, openFoundMessage } from "./open";
import { closeConversationPoll, submitPoll, voteInPoll } from "./polls";
import { changeAvailability } from "./presence";
import { closeProfilePopover, openProfilePopover } from "./profile";
import { closeReadReceiptDetail, markUnreadFrom, openReadReceiptDetail } from "./read";
import { toggleSaved } from "./saved-messages";
import { openSearchResult, searchOpenConversation } from "./search";
import { dismissPendingMessage, sendMessage } from "./send";
import {
  deleteCategory,
  saveCategoryOrder,
  saveChannelOrder,
  takeCreatedCategory,
  takeJoinedChannel,
  takeMovedChannel,
} from "./sidebar";
import { executeSlashCommand, shareMeeting } from "./slash";
import {
  openNotificationTarget,
  saveDirectMessageOrder,
  saveTeamOrder,
  signOut,
  switchToTeam,
  takeAnsweredInvitation,
} from "./teams";
import { loadMoreThreadReplies } from "./thread";

/** The operations bound to one workspace; screens hand them on as callbacks that never change. */
export function createActions(core: Core) {
  // Takes the core off the front of an operation's parameters and keeps the rest as a tuple, so
  // names, types and optional parameters survive: openImagePreview(core, source, description,
  // attachments) becomes (source, description, attachments?), and leaving out the last still gives
  // its default of an empty list. Whatever the callback is called with is passed on, even values
  // its type does not show. Handed directly to an event listener, it would give the event to the
  // operation as the first value after the core.
  const bind =
    <Arguments extends unknown[], Result>(operation: (core: Core, ...values: Arguments) => Result) =>
    (...values: Arguments): Result =>
      operation(core, ...values);

  // Each callback is made once per call of createActions, so its identity holds only as long as
  // this object is kept; calling createActions again on a render would give every screen new
  // callbacks. None of them uses this, so they may be taken out of the object and passed on alone.
  // Results come back untouched, promises included. What a promise tells depends on the operation:
  // changeChannelSettings catches a failed request and reports it through core.fail, so its
  // promise is fulfilled either way.
  return {
    navigate: bind(navigate),
    closeOverlayRoute: bind(closeOverlayRoute),
    openConversation: bind(openConversation),
    openThread: bind(openThread),
    closeThread: bind(closeThread),
    openInfoPanelView: bind(openInfoPanelView),
    closeInfoPanel: bind(closeInfoPanel),
    closeSidePanels: bind(closeSidePanels),
    closeMessageMenus: bind(closeMessageMenus),
    toggleActivityPanel: bind(toggleActivityPanel),
    toggleAssistant: bind(toggleAssistant),

    sendMessage: bind(sendMessage),
    dismissPendingMessage: bind(dismissPendingMessage),
    executeSlashCommand: bind(executeSlashCommand),
    shareMeeting: bind(shareMeeting),
    updateDrafts: bind(updateDrafts),
    deleteDraft: bind(deleteDraft),
    updateReplyDrafts: bind(updateReplyDrafts),

    loadEarlierMessages: bind(loadEarlierMessages),
    loadMoreThreadReplies: bind(loadMoreThreadReplies),
    followLatest: bind(followLatest),
    jumpToLatest: bind(jumpToLatest),
    openFoundMessage: bind(openFoundMessage),
    openSearchResult: bind(openSearchResult),
    searchOpenConversation: bind(searchOpenConversation),
    markUnreadFrom: bind(markUnreadFrom),
    openReadReceiptDetail: bind(openReadReceiptDetail),
    closeReadReceiptDetail: bind(closeReadReceiptDetail),

    toggleReaction: bind(toggleReaction),
    toggleSaved: bind(toggleSaved),
    setMessageReminder: bind(setMessageReminder),
    cancelMessageReminder: bind(cancelMessageReminder),
    setMessagePinned: bind(setMessagePinned),
    toggleChannelNotice: bind(toggleChannelNotice),
    openChannelNotice: bind(openChannelNotice),
    copyMessageLink: bind(copyMessageLink),
    copyMessageText: bind(copyMessageText),
    startEditing: bind(startEditing),
    editLastMessage: bind(editLastMessage),
    editLastThreadMessage: bind(editLastThreadMessage),
    saveMessageEdit: bind(saveMessageEdit),
    writeReply: bind(writeReply),
    toggleReactionPicker: bind(toggleReactionPicker),
    toggleMessageMenu: bind(toggleMessageMenu),
    manageCustomEmojis: bind(manageCustomEmojis),
    takeCustomEmoji: bind(takeCustomEmoji),
    dropCustomEmoji: bind(dropCustomEmoji),
    askToForward: bind(askToForward),
    forwardMessage: bind(forwardMessage),
    askToDelete: bind(askToDelete),
    deleteMessage: bind(deleteMessage),
    submitPoll: bind(submitPoll),
    voteInPoll: bind(voteInPoll),
    closeConversationPoll: bind(closeConversationPoll),

    openImagePreview: bind(openImagePreview),
    openAttachmentPreview: bind(openAttachmentPreview),
    openOnlineDocument: bind(openOnlineDocument),
    closeOnlineDocument: bind(closeOnlineDocument),
    refreshDocumentVersions: bind(refreshDocumentVersions),
    restoreDocumentVersion: bind(restoreDocumentVersion),
    updateDocumentEditScope: bind(updateDocumentEditScope),

    createChannel: bind(createChannel),
    createDirectMessage: bind(createDirectMessage),
    closeDirectMessage: bind(closeDirectMessage),
    leaveChannel: bind(leaveChannel),
    changeChannelSettings: bind(changeChannelSettings),
    toggleDirectMessageFavorite: bind(toggleDirectMessageFavorite),
    applyChannelChange: bind(applyChannelChange),
    saveChannelDetails: bind(saveChannelDetails),
    toggleChannelVisibility: bind(toggleChannelVisibility),
    toggleChannelArchived: bind(toggleChannelArchived),

    deleteCategory: bind(deleteCategory),
    saveChannelOrder: bind(saveChannelOrder),
    saveCategoryOrder: bind(saveCategoryOrder),
    takeCreatedCategory: bind(takeCreatedCategory),
    takeMovedChannel: bind(takeMovedChannel),
    takeJoinedChannel: bind(takeJoinedChannel),

    openNotification: bind(openNotification),
    readAllNotifications: bind(readAllNotifications),
    toggleMessagePip: bind(toggleMessagePip),

    openProfilePopover: bind(openProfilePopover),
    closeProfilePopover: bind(closeProfilePopover),
    changeAvailability: bind(changeAvailability),

    applyMe: bind(applyMe),
    switchToTeam: bind(switchToTeam),
    saveTeamOrder: bind(saveTeamOrder),
    takeAnsweredInvitation: bind(takeAnsweredInvitation),
    saveDirectMessageOrder: bind(saveDirectMessageOrder),
    openNotificationTarget: bind(openNotificationTarget),
    signOut: bind(signOut),
  };
}

/**
 * Derived from the object above, so the table is the one place to add or remove an action, and a
 * changed parameter of an operation reaches the screens as a type error. The core is gone from the
 * signatures: updateDrafts is (conversationId, draft) => void here, and
 * toggleDirectMessageFavorite takes nothing and gives a promise. An operation whose first
 * parameter is not the core cannot be bound and does not compile.
 */
export type Actions = ReturnType<typeof createActions>;
