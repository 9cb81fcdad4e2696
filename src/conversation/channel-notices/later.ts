/*
 * Ties the notices to the app's life: opening a conversation loads them, leaving it empties them,
 * and message changes are carried into the list between loads. The strip above the conversation
 * and the rotation both work from that same state.
 */
import type { FeaturePart } from "../../core/feature";
import { changeHeld } from "../../core/messages/message-changes";
import { isOpenConversation } from "../../core/navigation/view";
import { forgetChannelNotice, loadChannelNotices, startNoticeRotation } from "./channel-notices";
import { NoticeStrip } from "./NoticeStrip";
import { noticeState } from "./notice-state";

export const later: FeaturePart = {
  places: { conversationTop: NoticeStrip },
  start: startNoticeRotation,
  events: {
    "channel.announcement.changed"(core, { channelId }) {
      // The state holds the notices of the open channel alone, so a change in another one is
      // ignored; opening that channel loads its list.
      if (isOpenConversation(core.state.view, channelId)) void loadChannelNotices(core);
    },
  },
  on: {
    // The emptied list also reaches the watcher in `startNoticeRotation`, which then stops its
    // timer.
    conversationLeft: (core) => noticeState.reset(core),
    conversationOpened: loadChannelNotices,
    messageChanged: (core, id, change) =>
      noticeState.patch(core, ({ list }) => ({ list: changeHeld(list, id, change) })),
    messageDeleted: forgetChannelNotice,
  },
};
