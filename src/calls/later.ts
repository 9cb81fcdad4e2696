/*
 * Ties calls into the core: its start list, event handler and lifecycle hooks lead to the call
 * code, and two components are given their places in the page.
 */
import type { Core } from "../core/core";
import type { FeaturePart } from "../core/feature";
import { CallButtons } from "./CallButtons";
import { CallWindow } from "./CallWindow";
import { getCallController } from "./controller";
import { startAnnouncingCalls, startGuardingCalls } from "./follow-calls";
import { watchCalls } from "./watch-calls";

/**
 * Serves both the event and changesMissed, so that missed changes are caught up in the same way.
 */
const sync = (core: Core) => getCallController(core).sync();

export const later: FeaturePart = {
  start: [startAnnouncingCalls, startGuardingCalls, watchCalls],
  events: { "call.changed": sync },
  on: {
    changesMissed: sync,
    // The other side has to hear of the end from this person.
    signingOut: (core, holdUp) => holdUp(getCallController(core).farewells.finish()),
    sessionLost: (core) => getCallController(core).quit(),
  },
  places: { conversationHeader: CallButtons, overlay: CallWindow },
};
