import type { FeaturePart } from "../feature";
import { startTypingExpiry } from "../people/people-events";
import { reloadBootstrapSoon } from "../team/load";
import { findConversation } from "../team/team";
import { startCatchingUp } from "./catch-up";
import { claimClientInstanceId } from "./claim-client-instance-id";
import { keepUp } from "./keep-up";
import { startReadingOnReturn } from "./read-on-return";
import { startResuming } from "./resume";

const services = [keepUp, startCatchingUp, startTypingExpiry, startResuming, startReadingOnReturn];

export const later: FeaturePart = {
  events: {
    // Whoever leaves a channel on one device has left it on all of them.
    "message.created"(core, { message: { systemEvent, author, channelId } }) {
      const hasLeft = systemEvent === "leave" && core.isMe(author);
      if (hasLeft && findConversation(core.state.team.bootstrap, channelId)) void reloadBootstrapSoon(core);
    },
  },
  start(core) {
    claimClientInstanceId();
    const stops = services.map((start) => start(core));
    return () => {
      for (const stop of stops.reverse()) stop();
    };
  },
};
