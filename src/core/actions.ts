/*
 * Gathers operations from the conversation, panel and core modules into one object tied to a
 * single workspace. Each operation is a plain function that takes the core first; the factory
 * fixes that argument, so a caller passes only the rest. No state is kept here: whatever an
 * operation reads or changes, it reaches through the core it was bound to. The type at the end is
 * derived from the factory, so the object is its single source. Core is imported as a type alone,
 * which adds no run-time dependency on its module.
 */
import { openChannelNotice, toggleChannelNotice } from "../conversation/channel-notices/channel-notices";
import { dropCustomEmoji, takeCustomEmoji } from "../conversation/custom-emoji/custom-emojis";
import { deleteDraft, updateDrafts, updateReplyDrafts } from "../conversation/drafts/drafts";
import {
  manageCustomEmojis,
  toggleMessageMenu,
  toggleReactionPicker,
  writeReply,
} from "../conversation/message-actions/message-menus";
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
} from "../conversation/message-actions/operations";
import { closeConversationPoll, submitPoll, voteInPoll } from "../conversation/polls/polls";
import { executeSlashCommand, shareMeeting } from "../conversation/slash-commands/slash-commands";
import { loadMoreThreadReplies } from "../conversation/thread/thread";
import {
  closeOnlineDocument,
  openAttachmentPreview,
  openImagePreview,
  openOnlineDocument,
  refreshDocumentVersions,
  restoreDocumentVersion,
  updateDocumentEditScope,
} from "../panels/documents/documents";
import { toggleMessagePip } from "../panels/message-window/message-pip";
import { openNotification, readAllNotifications } from "../panels/notifications/notifications";
import { closeProfilePopover, openProfilePopover } from "../panels/profile/open-profile";
import { toggleSaved } from "../panels/saved-messages/saved-messages";
import { openSearchResult, searchOpenConversation } from "../panels/search/open-results";
import {
  deleteCategory,
  saveCategoryOrder,
  saveChannelOrder,
  takeCreatedCategory,
  takeJoinedChannel,
  takeMovedChannel,
} from "../panels/sidebar/categories";
import type { Core } from "./core";
import { followLatest, jumpToLatest, loadEarlierMessages, openFoundMessage } from "./messages/open";
import { closeReadReceiptDetail, markUnreadFrom, openReadReceiptDetail } from "./messages/read";
import { dismissPendingMessage, sendMessage } from "./messages/send";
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
} from "./navigation/navigate";
import { changeAvailability } from "./people/presence";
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
} from "./team/conversations";
import { applyMe } from "./team/load";
import {
  openNotificationTarget,
  saveDirectMessageOrder,
  saveTeamOrder,
  signOut,
  switchToTeam,
  takeAnsweredInvitation,
} from "./team/teams";

/** The operations bound to one workspace; screens hand them on as callbacks that never change. */
export function createActions(core: Core) {
  // Turns an operation taking (core, a, b) into a function taking (a, b), with the parameter and
  // result types inferred from the operation. The result is passed on as it is: a promise is not
  // awaited, and an error or rejection reaches the caller, so handling failures is left to the
  // operation or to whoever calls. All values given at run time are handed on. Used directly as an
  // event handler, a bound function therefore gets the event as the first value after the core,
  // which matters for an operation whose first own parameter is optional.
  const bind =
    <Arguments extends unknown[], Result>(operation: (core: Core, ...values: Arguments) => Result) =>
    (...values: Arguments): Result =>
      operation(core, ...values);

  // Building this object runs no operation; it only wraps them. The imported functions are read
  // when the factory is called, not when the module loads, so modules that import each other in a
  // circle must have finished loading by then. Every call of the factory makes new functions:
  // callbacks stay the same between redraws only while one result is kept for the life of its
  // core. A new operation needs an import and an entry here. The blank lines group related
  // entries, and their order has no effect.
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
 * Follows the object above, so an entry added, removed or given other parameters changes this type
 * with it, and callers that no longer fit fail the type check. The core is absent from these
 * signatures, since it is bound already: an operation declared as (core, id) returning a promise
 * appears here as (id) returning that same promise.
 */
export type Actions = ReturnType<typeof createActions>;
