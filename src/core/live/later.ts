/*
 * Gathers what an open team starts once this part has been loaded, apart from the connection
 * itself. The listed functions take the core and begin their work. The event handler is called by
 * the dispatcher after the general handler for the same event has been run.
 */
import type { FeaturePart } from "../feature";
import { startLeavingGoneThreads } from "../messages/leave-gone-thread";
import { startTypingExpiry } from "../people/people-events";
import { reloadBootstrapSoon } from "../team/load";
import { answerOtherPages } from "../team/other-pages";
import { findConversation } from "../team/team";
import { startCatchingUp } from "./catch-up";
import { startDoubtingOffline } from "./doubt-offline";
import { keepUp } from "./keep-up";
import { startNoticingSleep } from "./notice-sleep";
import { startReadingMarked } from "./read-marked";
import { startReadingOnReturn } from "./read-on-return";
import { startResuming } from "./resume";

export const later: FeaturePart = {
  start: [
    keepUp,
    startCatchingUp,
    startNoticingSleep,
    startDoubtingOffline,
    startTypingExpiry,
    startResuming,
    startReadingOnReturn,
    startReadingMarked,
    startLeavingGoneThreads,
    answerOtherPages,
  ],
  events: {
    // Whoever leaves a channel on one device has left it on all of them.
    "message.created"(core, { message: { systemEvent, author, channelId } }) {
      // Other people's departures change nothing in the own list. Where the channel is no longer
      // in it, as when it has been dropped already, no reload is needed.
      const hasLeft = systemEvent === "leave" && core.isMe(author);
      if (hasLeft && findConversation(core.state.team.bootstrap, channelId)) void reloadBootstrapSoon(core);
    },
  },
};
