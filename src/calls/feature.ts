import type { Core } from "../core/core";
import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";
import { lazyScreen, loadChunkWithRetry } from "../lib/lazy";
import { CallWindow } from "./CallWindow";

// A call that rings may come a moment after the first conversation, which needs none of this.
const load = () => loadChunkWithRetry(() => import("./follow-calls"));

const CallButtons = lazyScreen(
  () => withEnglish(import("./CallButtons"), () => import("./english")),
  (module) => module.CallButtons,
);

function sync(core: Core): void {
  const guard = core.guards.workspace();
  void load().then(({ getCallController }) => guard.apply(() => void getCallController(core).sync()));
}

export const calls: Feature = {
  start(core) {
    const guard = core.guards.workspace();
    let stop = () => {};
    void load().then(({ followCalls }) =>
      guard.apply(() => {
        stop = followCalls(core);
      }),
    );
    return () => stop();
  },
  events: { "call.changed": sync, "session.ready": sync },
  places: { conversationHeader: CallButtons, overlay: CallWindow },
};
