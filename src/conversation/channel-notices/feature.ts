import type { Feature } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import { forgetChannelNotice, loadChannelNotices, noticeState, startNoticeRotation } from "./channel-notices";

export const channelNotices: Feature = {
  start: startNoticeRotation,
  events: {
    "channel.announcement.changed"(core, { channelId }) {
      if (isOpenConversation(core.state.view, channelId)) void loadChannelNotices(core);
    },
  },
  on: {
    conversationLeft: (core) => noticeState.reset(core),
    conversationOpened: loadChannelNotices,
    messageDeleted: forgetChannelNotice,
  },
};
