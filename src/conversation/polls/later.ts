/*
 * Loads the polls when a conversation opens and resets their state when it is left. Change events
 * refresh only the open conversation; others load on opening.
 */
import type { FeaturePart } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import { pollState } from "./poll-state";
import { loadPolls, refreshPolls, startPollClock } from "./polls";

export const later: FeaturePart = {
  start: startPollClock,
  events: {
    "conversation.poll.changed"(core, { channelId }) {
      // A whole channel may vote at once.
      if (isOpenConversation(core.state.view, channelId)) void refreshPolls(core);
    },
  },
  on: {
    conversationLeft: (core) => pollState.reset(core),
    conversationOpened: (core) => loadPolls(core),
  },
};
