import { getCallConfig, placeCall, sendCandidates } from "../api/calls";
import type { CallMode, DirectCall } from "../contracts/calls";
import { recoveringStatus } from "./call-state";
import { type CallController, getCallErrorText } from "./controller";
import { startHealthProbe } from "./health-probe";
import { nativeCallSession } from "./native-call";
import { hasCandidate } from "./parse-sdp";
import { createIceTrickle } from "./trickle";

const gatheringTimeoutMs = 15_000;

const cancelled = () => new DOMException("통화가 취소되었습니다.", "AbortError");
const nameMode = (mode: CallMode) => (mode === "video" ? "화상" : "음성");

/** Places a call. Whatever goes wrong is told in the call's window. */
export async function startCall(
  controller: CallController,
  conversationId: string,
  mode: CallMode,
): Promise<void> {
  const { runtime } = controller;
  if (!runtime.live || runtime.call !== null || controller.state.busy) return;
  controller.show({ busy: true, error: "", mode, status: "통화 설정을 확인하는 중…" });
  const generation = ++runtime.generation;
  const isCurrent = () => controller.isCurrent(generation);
  try {
    if (runtime.ending !== null) {
      controller.show({ status: "이전 통화를 종료하는 중…" });
      await runtime.ending.catch(() => undefined);
      if (!isCurrent()) return;
    }
    const peer = await prepareCallMedia(controller, mode, generation);
    const offer = await peer.createOffer();
    await peer.setLocalDescription(offer);
    const sdp = await describe(controller, peer);
    if (!isCurrent()) return;
    controller.show({ status: "상대방에게 통화를 요청하는 중…" });
    const { deviceId, ice } = runtime;
    // Whoever gives up now still has to hear of the call that this makes, to end it.
    const call = await controller.request(
      (extras) =>
        placeCall(
          {
            conversationId,
            mode,
            offer: sdp,
            deviceId,
            recoverySupported: true,
            trickleSupported: ice !== null,
          },
          extras,
        ),
      false,
    );
    if (!isCurrent()) return controller.giveUp(call);
    await controller.apply(call);
    // Nobody was there to be called, or they are in another call.
    if (isCurrent() && runtime.call === null) controller.clear();
  } catch (error) {
    if (!isCurrent()) return;
    controller.releaseMedia();
    controller.show({ status: "", error: callError(error) });
  } finally {
    finish(controller, generation);
  }
}

/** Answers the call that rings. */
export async function acceptCall(controller: CallController): Promise<void> {
  const { runtime } = controller;
  const { call } = runtime;
  if (!runtime.live || call?.status !== "ringing" || controller.state.busy) return;
  controller.show({ busy: true, error: "", status: "통화 연결 준비 중…" });
  const generation = ++runtime.generation;
  const isCurrent = () => controller.isCurrent(generation);
  try {
    const claimed = await controller.act(call, { action: "claim" });
    if (!isCurrent()) return controller.giveUp(claimed);
    await controller.apply(claimed);
    if (claimed?.status !== "ringing" || !isCurrent()) return;
    const peer = await prepareCallMedia(controller, call.mode, generation);
    await peer.setRemoteDescription({ type: "offer", sdp: call.offer });
    await peer.setLocalDescription(await peer.createAnswer());
    const answer = await describe(controller, peer);
    if (!isCurrent()) return;
    const accepted = await controller.act(call, {
      action: "accept",
      answer,
      recoverySupported: true,
      trickleSupported: runtime.ice !== null,
    });
    if (!isCurrent()) return controller.giveUp(accepted);
    await controller.apply(accepted);
  } catch (error) {
    if (!isCurrent()) return;
    controller.show({ error: callError(error) });
    await controller.end("failed");
  } finally {
    finish(controller, generation);
  }
}

function finish(controller: CallController, generation: number): void {
  if (controller.isCurrent(generation)) controller.show({ busy: false });
  controller.catchUp();
}

/** This side's description: at once where candidates may follow, else when they are known. */
async function describe({ runtime }: CallController, peer: RTCPeerConnection): Promise<string> {
  return runtime.ice?.description() ?? gatheredDescription(peer, runtime.mediaAbort?.signal);
}

/** Switches on microphone and camera and builds the connection that they feed. */
async function prepareCallMedia(
  controller: CallController,
  mode: CallMode,
  generation: number,
): Promise<RTCPeerConnection> {
  const { runtime } = controller;
  const isCurrent = () => controller.isCurrent(generation);
  const check = () => {
    if (!isCurrent()) throw cancelled();
  };
  if (!navigator.mediaDevices?.getUserMedia || typeof RTCPeerConnection === "undefined") {
    throw new Error("이 환경에서는 통화를 사용할 수 없습니다. HTTPS 웹 또는 최신 데스크톱 앱을 이용하세요.");
  }
  const mediaAbort = new AbortController();
  runtime.mediaAbort = mediaAbort;
  const { signal } = mediaAbort;

  const config = await controller.request(getCallConfig, false);
  const isAllowed = mode === "video" ? config.videoEnabled : config.audioEnabled;
  if (!config.enabled || !isAllowed) {
    throw new Error(
      mode === "video" ? "관리자가 화상 통화를 비활성화했습니다." : "관리자가 음성 통화를 비활성화했습니다.",
    );
  }
  check();

  controller.show({
    status: mode === "video" ? "마이크·카메라 권한을 확인하는 중…" : "마이크 권한을 확인하는 중…",
  });
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: { echoCancellation: true, noiseSuppression: true, autoGainControl: true },
    video: mode === "video" && {
      width: { ideal: 1280 },
      height: { ideal: 720 },
      frameRate: { ideal: 24, max: 30 },
    },
  });
  if (!isCurrent()) {
    for (const track of stream.getTracks()) track.stop();
    throw cancelled();
  }
  runtime.stream = stream;
  controller.show({ localStream: stream });

  const native = nativeCallSession(mode, (event) => {
    if (!isCurrent()) return;
    if (event === "end") void controller.end();
    else if (event === "network") controller.recover(true);
    else void controller.sync();
  });
  if (native !== null) {
    runtime.native = native;
    await native.start();
    check();
  }

  controller.show({ status: "통화 연결 경로를 확인하는 중…" });
  const peer = new RTCPeerConnection({
    iceServers: config.iceServers.map(toIceServer),
    bundlePolicy: "max-bundle",
  });
  runtime.peer = peer;
  const { call, deviceId } = runtime;
  const isCaller = call === null || controller.isCaller(call);
  if (config.trickleSupported && (call === null || call.ice)) {
    runtime.ice = createIceTrickle(peer, signal, isCaller, (of, snapshot) =>
      controller.request((extras) => sendCandidates(of.id, { ...snapshot, deviceId }, extras)),
    );
    if (call !== null) runtime.ice.bind(call);
  }

  for (const track of stream.getTracks()) {
    peer.addTrack(track, stream);
    track.addEventListener("ended", () => {
      if (runtime.peer === peer) void controller.end("failed");
    });
  }
  const remoteStream = new MediaStream();
  controller.show({ remoteStream });
  peer.addEventListener("track", ({ track }) => remoteStream.addTrack(track));

  runtime.health = startHealthProbe(
    peer,
    isCaller,
    mode === "video",
    signal,
    (mediaHealth) => {
      if (!isCurrent()) return;
      controller.show({ mediaHealth });
      if (runtime.recoveryAt !== 0) void controller.sync();
    },
    () => {
      if (isCurrent()) controller.recover();
    },
  );
  peer.addEventListener("connectionstatechange", () => followConnection(controller, peer));
  return peer;
}

function toIceServer({ urls, username, credential }: RTCIceServer): RTCIceServer {
  return {
    urls,
    ...(username !== undefined && { username }),
    ...(credential !== undefined && { credential }),
  };
}

/** Waits until the device knows by which addresses it can be reached, or some of them after a while. */
export async function gatheredDescription(
  peer: RTCPeerConnection,
  signal: AbortSignal = new AbortController().signal,
): Promise<string> {
  const checkAlive = () => {
    if (signal.aborted || peer.signalingState === "closed") throw cancelled();
  };
  checkAlive();
  const isDone = () => peer.iceGatheringState === "complete" && hasCandidate(peer.localDescription?.sdp);
  if (!isDone()) {
    const waiting = new AbortController();
    await new Promise<void>((resolve) => {
      const follow = () => {
        if (isDone()) resolve();
      };
      peer.addEventListener("icegatheringstatechange", follow, { signal: waiting.signal });
      peer.addEventListener("icecandidate", follow, { signal: waiting.signal });
      signal.addEventListener("abort", () => resolve(), { signal: waiting.signal });
      const timer = setTimeout(resolve, gatheringTimeoutMs);
      waiting.signal.addEventListener("abort", () => clearTimeout(timer));
    });
    waiting.abort();
    checkAlive();
    if (!hasCandidate(peer.localDescription?.sdp)) {
      throw new Error("통화 연결 주소를 확인하지 못했습니다. 네트워크를 확인하세요.");
    }
  }
  const sdp = peer.localDescription?.sdp;
  if (!sdp) throw new Error("통화 연결 정보를 만들지 못했습니다.");
  return sdp;
}

/** Says in one line where the call stands. */
export function callStatus(controller: CallController, call: DirectCall): string {
  const { runtime } = controller;
  if (call.status === "ringing") {
    return controller.isCaller(call)
      ? "상대방의 응답을 기다리는 중…"
      : `${call.caller.displayName} 님의 ${nameMode(call.mode)} 통화`;
  }
  if (runtime.peer?.connectionState === "connected" && controller.isRecoveryComplete()) {
    runtime.recoveryAt = 0;
    runtime.disconnectedAt = 0;
    runtime.connectingAt = 0;
    return "통화 중";
  }
  return runtime.recoveryAt === 0 ? "통화 연결 중…" : recoveringStatus;
}

function followConnection(controller: CallController, peer: RTCPeerConnection): void {
  const { runtime } = controller;
  if (runtime.peer !== peer) return;
  if (peer.connectionState === "connected") {
    runtime.connectingAt = 0;
    runtime.disconnectedAt = 0;
    if (controller.isRecoveryComplete()) runtime.recoveryAt = 0;
    controller.show({ status: runtime.recoveryAt === 0 ? "통화 중" : recoveringStatus });
    void controller.sync();
  } else if (peer.connectionState === "disconnected") {
    if (controller.recover()) return;
    runtime.disconnectedAt ||= Date.now();
    controller.show({ status: recoveringStatus });
  } else if (peer.connectionState === "failed" && !controller.recover()) {
    controller.show({ error: "음성·영상 연결에 실패했습니다. 네트워크를 확인한 뒤 다시 통화하세요." });
    void controller.end("failed");
  }
}

const limits = { recovery: 45_000, connecting: 30_000, disconnected: 20_000 };
const syncMs = { normal: 5000, recovering: 2000 };

/** Ends a call that has been waiting too long, and looks after it every few seconds. */
export function pollCall(controller: CallController): void {
  const { runtime } = controller;
  const now = Date.now();
  const isOver = (since: number, limit: number) => since !== 0 && now - since > limit;
  const fail = (error?: string) => {
    if (error !== undefined) controller.show({ error });
    void controller.end("failed");
  };
  if (isOver(runtime.recoveryAt, limits.recovery)) {
    fail("45초 동안 연결을 복구하지 못해 통화를 종료했습니다. 네트워크를 확인한 뒤 다시 통화하세요.");
  } else if (
    runtime.recoveryAt === 0 &&
    runtime.peer?.connectionState !== "connected" &&
    isOver(runtime.connectingAt, limits.connecting)
  ) {
    fail("30초 동안 음성·영상 연결을 만들지 못했습니다. 네트워크를 확인한 뒤 다시 통화하세요.");
  } else if (runtime.call?.status === "ringing" && runtime.call.expiresAt <= now) {
    fail();
  } else if (isOver(runtime.disconnectedAt, limits.disconnected)) {
    fail();
  } else if (now - runtime.lastSync >= (runtime.recoveryAt === 0 ? syncMs.normal : syncMs.recovering)) {
    void controller.sync();
  }
}

const captureFailures: Readonly<Record<string, string>> = {
  NotAllowedError: "마이크·카메라 사용 권한을 허용해 주세요.",
  NotFoundError: "사용할 마이크 또는 카메라가 없습니다.",
  NotReadableError: "다른 프로그램이 마이크 또는 카메라를 사용 중입니다.",
};

function callError(error: unknown): string {
  const name = error instanceof Error ? error.name : "";
  return captureFailures[name] ?? getCallErrorText(error);
}
