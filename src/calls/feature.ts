import type { Core } from "../core/core";
import type { Feature } from "../core/feature";
import { prepareUpdateRestartEvent } from "../lib/update-restart";
import { CallButtons } from "./CallButtons";
import { CallWindow } from "./CallWindow";
import { callState } from "./call-state";
import { getCallController } from "./controller";
import { startAnnouncingCalls } from "./incoming";

const sync = (core: Core) => void getCallController(core).sync();

/** Keeps the desktop shell from restarting in the middle of a call. */
function startGuardingCalls(core: Core): () => void {
  const refuse = (question: Event) => {
    const { busy, call } = callState.get(core);
    if (busy || call !== null) question.preventDefault();
  };
  addEventListener(prepareUpdateRestartEvent, refuse);
  return () => removeEventListener(prepareUpdateRestartEvent, refuse);
}

export const calls: Feature = {
  start(core) {
    const stops = [startAnnouncingCalls(core), startGuardingCalls(core), getCallController(core).follow()];
    return () => {
      for (const stop of stops) stop();
    };
  },
  events: { "call.changed": sync, "session.ready": sync },
  places: { conversationHeader: CallButtons, overlay: CallWindow },
};
