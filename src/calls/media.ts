/*
 * Takes a call from the press of a button to a running connection, for the one who calls and the
 * one who answers. Both go through connect, which checks the settings, captures microphone and
 * camera and builds the Connection; the caller then sends an offer, while the other side claims
 * the call first and accepts with an answer. Records from the server go to controller.take. The
 * call can end during any wait, so isOver or the abort signal is looked at again before going on.
 */
import {
  type CallAction,
  getCall,
  getCallConfig,
  getCurrentCall,
  placeCall as requestCall,
  sendCandidates,
} from "../api/calls";
import { serverNow } from "../api/server-clock";
import { doOnce, isUnanswered, makeOnce } from "../api/unanswered";
import type { CallConfig, CallMode, DirectCall } from "../contracts/calls";
import type { KnownText } from "../language/texts";
import { pause } from "../lib/pause";
import { Connection } from "./connection";
import type { CallController } from "./controller";
import { nativeCallSession } from "./native-call";
import type { OngoingCall } from "./ongoing-call";

/** One that is lost is better sent again than waited for: somebody hears it ring. */
const longestStepMs = 5000;
/**
 * The pause between two tries of the same request.
 */
const repeatMs = 500;
const longestPlacingMs = 20_000;

/** Places a call; what goes wrong is for the caller to tell. */
export async function placeCall(
  controller: CallController,
  call: OngoingCall,
  conversationId: string,
): Promise<void> {
  if (!controller.farewells.areDone) {
    say(controller, call, "이전 통화를 종료하는 중…");
    await controller.farewells.finish();
    if (call.isOver) return;
  }
  const connection = await connect(controller, call);
  const offer = await connection.offer();
  if (call.isOver) return;
  say(controller, call, "상대방에게 통화를 요청하는 중…");
  const { deviceId } = controller;
  // Asks the server whether a call placed from this device already stands. It serves doOnce and,
  // further down, the case of a busy line.
  const findPlaced = async () => {
    const current = await getCurrentCall({ signal: AbortSignal.timeout(longestStepMs) });
    // One whose end the server has not taken in keeps the line busy, and is over here.
    const isOld = current !== null && controller.farewells.hasLeft(current.id);
    // A call placed from another device, or one this device has already left, does not count as
    // the call being placed.
    return current?.callerDeviceId === deviceId && !isOld ? current : undefined;
  };
  const place = async () => {
    const answer = await doOnce(
      () =>
        requestCall(
          {
            conversationId,
            mode: call.mode,
            offer,
            deviceId,
            recoverySupported: true,
            trickleSupported: connection.hasTrickle,
          },
          { signal: AbortSignal.timeout(longestStepMs * 2) },
        ),
      findPlaced,
    );
    // Where the line breaks, browsers send a request once more by themselves: what keeps this line busy may be this call.
    const placed = answer?.reason === "busy" ? await findPlaced().catch(() => undefined) : undefined;
    // A busy answer is kept only if no call of this device's own is found behind it.
    const record = placed ?? answer;
    // Whoever gives up meanwhile still has to hear of the call that this makes, to end it.
    if (call.isOver && record !== null) await controller.farewells.send(record.id, "hangup");
    return record;
  };
  // The whole of place is tracked, including the hangup it may send at its end, so farewells knows
  // of a placing that outlives the call.
  const record = await controller.farewells.track(place());
  if (!call.isOver) await controller.take(record);
}

/** Answers the call that rings; what goes wrong is for the caller to tell. */
export async function answerCall(
  controller: CallController,
  call: OngoingCall,
  record: DirectCall,
): Promise<void> {
  // Joins two layers: makeOnce gets a way to look up whether the action has already taken effect,
  // and insist repeats the pair when no answer comes.
  const step = (action: CallAction, isDone: (now: DirectCall) => boolean) =>
    insist(call, () =>
      makeOnce(
        () => controller.act(call, record, action, longestStepMs),
        async () => {
          const now = await call.request((extras) => getCall(record.id, extras), longestStepMs);
          return now && isDone(now) ? now : undefined;
        },
      ),
    );
  // The claim comes before microphone and camera are asked for. A claim by whichever device
  // fulfils the check; the record then goes to controller.take, and this goes on only if the call
  // is not over and still rings.
  const claimed = await step({ action: "claim" }, ({ calleeDeviceId }) => calleeDeviceId !== null);
  await controller.take(claimed);
  if (call.isOver || claimed?.status !== "ringing") return;
  const connection = await connect(controller, call);
  const answer = await connection.answer(claimed.offer);
  if (call.isOver) return;
  // Every status but ringing ends the step, so a call that was ended meanwhile is not accepted
  // again and again.
  const accepted = await step(
    { action: "accept", answer, recoverySupported: true, trickleSupported: connection.hasTrickle },
    ({ status }) => status !== "ringing",
  );
  await controller.take(accepted);
}

/**
 * Changes only the text: the phase stays, which connect relies on when it tells the caller by the
 * phase placing.
 */
function say(controller: CallController, call: OngoingCall, step: KnownText): void {
  call.enter(call.phase, step);
  controller.show();
}

/** Sends a request again for as long as the call rings or is being placed: one that is lost must not cost the call. */
async function insist<Answer>(call: OngoingCall, send: () => Promise<Answer>): Promise<Answer> {
  for (;;) {
    try {
      return await send();
    } catch (error) {
      const { record } = call;
      // With a record the server's expiry decides, in server time; before there is one, 20 seconds
      // of the call's own time. If each try takes its full 5 seconds, tries begin at 0, 5.5, 11
      // and 16.5 seconds, and the failure at 21.5 is thrown.
      const hasTime = record ? serverNow() < record.expiresAt : call.lastedMs < longestPlacingMs;
      // An error that is an answer, such as a refusal, is thrown at once: repeating would not
      // change it.
      if (call.isOver || !hasTime || !isUnanswered(error)) throw error;
    }
    await pause(repeatMs);
  }
}

/** Switches on microphone and camera and builds the connection that they feed. */
async function connect(controller: CallController, call: OngoingCall): Promise<Connection> {
  const { mode, signal } = call;
  if (!navigator.mediaDevices?.getUserMedia || typeof RTCPeerConnection === "undefined") {
    throw new Error(
      "이 환경에서는 통화를 사용할 수 없습니다. HTTPS 웹 또는 최신 데스크톱 앱을 이용하세요." satisfies KnownText,
    );
  }
  // Settings come before capture, so nobody is asked for permission for a kind of call that is
  // switched off.
  const config = await insist(call, () => call.request(getCallConfig, longestStepMs));
  checkAllowed(config, mode);
  say(
    controller,
    call,
    mode === "video" ? "마이크·카메라 권한을 확인하는 중…" : "마이크 권한을 확인하는 중…",
  );
  const stream = await capture(mode);
  const stop = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  signal.addEventListener("abort", stop);
  // A listener added to a signal that has already aborted never runs, so tracks captured after the
  // end are stopped by hand here; otherwise the microphone would stay on.
  if (call.isOver) stop();
  signal.throwIfAborted();
  call.localStream = stream;
  for (const track of stream.getTracks()) {
    // Browsers fire this when a source is lost, as with an unplugged device, but not when stop is
    // called on the track, so hanging up does not report a failure.
    track.addEventListener("ended", () => void controller.end("failed"), { signal });
  }

  const native = nativeCallSession(mode, (event) => {
    if (call.isOver) return;
    if (event === "end") void controller.end();
    else if (event === "network") controller.recover(true);
    else void controller.sync();
  });
  // Registered before start is awaited, so that an end during the start also stops the session.
  signal.addEventListener("abort", () => native?.stop());
  await native?.start();

  // The call may have ended while the native session started; no connection is built then.
  signal.throwIfAborted();
  const connection = new Connection({
    config,
    stream,
    call: call.record,
    isCaller: call.phase === "placing",
    signal,
    act: (of, action) => controller.act(call, of, action),
    sendCandidates: ({ id }, snapshot) =>
      call.request((extras) => sendCandidates(id, { ...snapshot, deviceId: controller.deviceId }, extras)),
    onState: (state) => controller.followConnection(call, state),
    onHealth(health) {
      call.mediaHealth = health;
      controller.show();
      // During recovery each health reading also prompts a sync.
      if (call.phase === "recovering") void controller.sync();
    },
    onStall: () => controller.recover(),
  });
  call.connection = connection;
  say(controller, call, "통화 연결 경로를 확인하는 중…");
  return connection;
}

/**
 * Needs both the general switch and the one for the mode.
 */
function checkAllowed(config: CallConfig, mode: CallMode): void {
  if (config.enabled && (mode === "video" ? config.videoEnabled : config.audioEnabled)) return;
  throw new Error(
    mode === "video" ? "관리자가 화상 통화를 비활성화했습니다." : "관리자가 음성 통화를 비활성화했습니다.",
  );
}

const captureFailures: Readonly<Record<string, KnownText>> = {
  NotAllowedError: "마이크·카메라 사용 권한을 허용해 주세요.",
  NotFoundError: "사용할 마이크 또는 카메라가 없습니다.",
  NotReadableError: "다른 프로그램이 마이크 또는 카메라를 사용 중입니다.",
};

async function capture(mode: CallMode): Promise<MediaStream> {
  try {
    // For an audio call video is false, so no camera is requested. The sizes and the ideal rate
    // are wishes a camera may miss; 30 frames is a limit.
    return await navigator.mediaDevices.getUserMedia({
      audio: { echoCancellation: true, noiseSuppression: true, autoGainControl: true },
      video: mode === "video" && {
        width: { ideal: 1280 },
        height: { ideal: 720 },
        frameRate: { ideal: 24, max: 30 },
      },
    });
  } catch (error) {
    const text = error instanceof Error ? captureFailures[error.name] : undefined;
    // Failures without a text of their own pass through unchanged.
    throw text === undefined ? error : new Error(text);
  }
}
