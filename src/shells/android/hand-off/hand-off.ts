import { getNativePlugin, type RegisteredServer, type WebAppTarget } from "../../../lib/native-plugins";
import {
  getOnlineServer,
  getSession,
  type MobileCore,
  type MobileState,
  selectMobileScreen,
} from "../mobile-core";
import { describeNativeFailure } from "../native-failures";
import type { ResolvedPush } from "../push/push-records";
import { readSession } from "../sign-in/session";

/** The message that a notification of this server has led to. */
const findTarget = ({ pushTarget }: MobileState, { serverId }: RegisteredServer) =>
  pushTarget?.serverId === serverId ? pushTarget : undefined;

/** Whether the server is still to learn where to send this device's notifications. */
function awaitsRegistration(state: MobileState): boolean {
  const isSettled = ["registered", "blocked"].includes(state.pushRegistrationStatus);
  return getOnlineServer(state)?.features.pushRelay === true && !isSettled;
}

/** What the web client can be opened with now; nothing as long as anything is still to be settled here. */
function findHandOffKey(state: MobileState): string | undefined {
  const server = getOnlineServer(state);
  if (server === undefined || selectMobileScreen(state) !== "workspace") return undefined;
  if (!state.pushChecked || state.pendingPush !== undefined) return undefined;
  // The person reads first why their notification does not open.
  if (state.pushNavigationStatus === "failed") return undefined;
  if (awaitsRegistration(state) && !state.opensWithoutPush) return undefined;
  const { conversation, message } = findTarget(state, server) ?? {};
  const target = conversation ? `${conversation.kind}:${conversation.id}:${message?.id}` : "home";
  return `${server.serverId}:${state.sessionGeneration}:${target}`;
}

/** Gives the page to the server's web client as soon as everything is settled; returns the end. */
export function handOffWhenSettled(app: MobileCore): () => void {
  const stops = [
    app.follow(
      (state) => [findHandOffKey(state)],
      () => {
        const key = findHandOffKey(app.state);
        if (key !== undefined && key !== app.state.handOffKey) void handOff(app, key);
      },
    ),
    // Whoever signs in next gets a try of their own.
    app.follow(
      (state) => [getSession(state)?.authenticated],
      () => {
        if (!getSession(app.state)?.authenticated)
          app.patch({ handOffKey: undefined, handOffError: undefined });
      },
    ),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

const toWebAppTarget = ({ conversation, message }: ResolvedPush): WebAppTarget => ({
  conversationId: conversation.id,
  conversationKind: conversation.kind,
  messageId: message.id,
  messageSequence: message.sequence,
});

async function handOff(app: MobileCore, handOffKey: string): Promise<void> {
  const server = getOnlineServer(app.state);
  if (server === undefined) return;
  const target = findTarget(app.state, server);
  // The key stays after a failure, too: only the person tries again.
  app.patch({ handOffKey, handOffError: undefined });
  try {
    await getNativePlugin("MobileAuth").openWebApp({
      serverId: server.serverId,
      target: target && toWebAppTarget(target),
    });
  } catch (error) {
    if (app.state.handOffKey === handOffKey) app.patch({ handOffError: describeNativeFailure(error) });
  }
}

/** Tries again what keeps the web client from opening. */
export async function retryHandOff(app: MobileCore): Promise<void> {
  app.patch({ handOffKey: undefined, handOffError: undefined });
  const key = findHandOffKey(app.state);
  if (key === undefined) await readSession(app);
  else await handOff(app, key);
}

export type Hindrance = "offline" | "push" | "lost-push" | "hand-off" | "registration";

/** What keeps the web client from opening until the person or the network does something about it. */
export function findHindrance(state: MobileState): Hindrance | undefined {
  if (!getSession(state)?.online) return "offline";
  if (state.pushNavigationStatus === "failed") return state.pendingPush ? "push" : "lost-push";
  if (state.handOffError !== undefined) return "hand-off";
  const isWaiting = state.pushIsLate && !state.opensWithoutPush && awaitsRegistration(state);
  return isWaiting ? "registration" : undefined;
}

/** What the app has said about the hindrance. */
export function findReason(state: MobileState): string | undefined {
  const reasons: Partial<Record<Hindrance, string | undefined>> = {
    push: state.errorMessage,
    "lost-push": state.errorMessage,
    "hand-off": state.handOffError,
  };
  const hindrance = findHindrance(state);
  return hindrance && reasons[hindrance];
}
