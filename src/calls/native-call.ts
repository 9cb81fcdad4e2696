/*
 * Ties a call on the page to the Android app through messages that carry one random token per
 * session. `start` posts the first message and waits: "started" resolves it, while "error", a
 * timeout or `stop` rejects it. What the app reports afterwards goes to `onEvent`. `stop` is
 * final, so another attempt needs a new session.
 */
import * as z from "zod/mini";
import type { CallMode } from "../contracts/calls";
import type { KnownText } from "../language/texts";
import { parseJson } from "../lib/parse-json";
import { createUuidV4 } from "../lib/uuid";

/** What the Android app puts on the page to keep a call running while the app is out of sight. */
interface CallHost {
  postMessage(message: string): void;
  onmessage: ((event: MessageEvent) => void) | null;
}

declare global {
  interface Window {
    PelloraCallHost?: CallHost;
  }
}

type HostEvent = "end" | "wake" | "network";

export interface NativeCallSession {
  /** Ends once the app keeps the call running. */
  start(): Promise<void>;
  stop(): void;
}

const HostMessage = z.object({
  token: z.string(),
  event: z.enum(["started", "error", "wake", "network", "end"]),
});

const startTimeoutMs = 8000;
const eventName = "pellora:native-call";

/** A call's session with the Android app; none outside of it. */
export function nativeCallSession(
  mode: CallMode,
  onEvent: (event: HostEvent) => void,
): NativeCallSession | null {
  const host = window.PelloraCallHost;
  if (!host) return null;
  const token = createUuidV4();
  // `stop` puts this handler back.
  const formerHandler = host.onmessage;
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pending: { resolve(): void; reject(reason: unknown): void } | undefined;

  const send = (action: "start" | "stop" | "pulse") =>
    host.postMessage(JSON.stringify({ action, token, mode }));
  const cancelled = () => new DOMException("통화가 취소되었습니다.", "AbortError");

  // Whichever outcome comes first takes `pending` away, so later ones find nobody waiting. The
  // result tells whether `start` was still open.
  function settle(failure?: unknown): boolean {
    clearTimeout(timer);
    const waiting = pending;
    pending = undefined;
    if (failure === undefined) waiting?.resolve();
    else waiting?.reject(failure);
    return waiting !== undefined;
  }

  function handle(message: unknown): void {
    const { data } = HostMessage.safeParse(message);
    // A message that fails the schema leaves `data` undefined, which differs from the token too
    // and is dropped here.
    if (isStopped || data?.token !== token) return;
    const { event } = data;
    if (event === "error") {
      const text = "통화를 유지할 Android 서비스를 시작하지 못했습니다. 앱을 화면에 연 뒤 다시 통화하세요.";
      // With `start` still waiting, the error becomes its rejection; later on nobody waits, so the
      // call has to be ended instead.
      if (!settle(new Error(text))) onEvent("end");
      return;
    }
    // "started", "wake" and "network" are each answered with a pulse before they are acted on.
    if (event !== "end") send("pulse");
    if (event === "started") settle();
    else onEvent(event);
  }

  // The app's answers are taken in two forms: JSON text through `onmessage`, or an object in the
  // detail of a window event.
  const handleMessage = ({ data }: MessageEvent) => {
    if (typeof data === "string") handle(parseJson(data));
  };
  const handleEvent = (event: Event) => {
    if (event instanceof CustomEvent) handle(event.detail);
  };

  return {
    start() {
      if (isStopped) return Promise.reject(cancelled());
      return new Promise((resolve, reject) => {
        pending = { resolve, reject };
        addEventListener(eventName, handleEvent);
        host.onmessage = handleMessage;
        timer = setTimeout(
          () =>
            settle(
              new Error(
                "Android 통화 서비스가 응답하지 않습니다. 앱을 다시 열어 주세요." satisfies KnownText,
              ),
            ),
          startTimeoutMs,
        );
        try {
          send("start");
        } catch (error) {
          const isTold = error instanceof Error && error.message !== "";
          settle(
            isTold ? error : new Error("Android 통화 서비스를 시작하지 못했습니다." satisfies KnownText),
          );
        }
      });
    },
    stop() {
      if (isStopped) return;
      isStopped = true;
      removeEventListener(eventName, handleEvent);
      // A handler that someone else has set since stays in place.
      if (host.onmessage === handleMessage) host.onmessage = formerHandler;
      // Rejects a `start` that is still waiting; once it has settled, this does nothing.
      settle(cancelled());
      try {
        send("stop");
      } catch {
        // The app has gone, and its service with it.
      }
    },
  };
}
