import { getNativeErrorCode, getNativePlugin } from "../../../lib/native-plugins";
import { getOnlineServer, type MobileCore, type MobileState, runAnew } from "../mobile-core";

/** Only the person or the company can mend these. */
const finalCodes = new Set([
  "MOBILE_PUSH_PERMISSION_DENIED",
  "MOBILE_PUSH_RELAY_CHANGED",
  "MOBILE_PUSH_TLS_INVALID",
  "MOBILE_PUSH_UNSUPPORTED",
]);
const firstDelayMs = 10_000;
const longestDelayMs = 60_000;
/** How long nobody is told of a registration that is under way, and how long the conversations wait for it. */
const quietMs = 5000;
const patienceMs = 15_000;

/** The server that sends this device its notifications. */
function getPushServer(state: MobileState) {
  const server = getOnlineServer(state);
  return server?.features.pushRelay ? server : undefined;
}

/** Has the active server notify this device, however often that takes; returns the end. */
export function registerForPush(app: MobileCore): () => void {
  const select = (state: MobileState) => [getPushServer(state), state.deviceName];
  return runAnew(app, "push-registration", select, ({ signal, apply }) => {
    const server = getPushServer(app.state);
    const deviceName = app.state.deviceName.trim() || "Android";
    let timer: ReturnType<typeof setTimeout> | undefined;
    app.patch({ pushIsLate: false, opensWithoutPush: false });
    const patience = [
      setTimeout(() => app.patch({ pushIsLate: true }), quietMs),
      setTimeout(() => app.patch({ opensWithoutPush: true }), patienceMs),
    ];
    signal.addEventListener("abort", () => {
      for (const one of [timer, ...patience]) clearTimeout(one);
    });

    async function register(failures: number): Promise<void> {
      if (server === undefined) return app.patch({ pushRegistrationStatus: "idle" });
      app.patch({ pushRegistrationStatus: failures === 0 ? "syncing" : "retrying" });
      try {
        await getNativePlugin("MobileAuth").syncPushRegistration({ serverId: server.serverId, deviceName });
        apply(() => app.patch({ pushRegistrationStatus: "registered" }));
      } catch (error) {
        apply(() => {
          if (finalCodes.has(getNativeErrorCode(error))) app.patch({ pushRegistrationStatus: "blocked" });
          else {
            const delay = Math.min(firstDelayMs * 2 ** failures, longestDelayMs);
            timer = setTimeout(() => register(failures + 1), delay);
          }
        });
      }
    }
    void register(0);
  });
}
