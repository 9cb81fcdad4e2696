import { actOnCall, type CallAction, getCall, getCurrentCall } from "../api/calls";
import { HttpError } from "../api/request";
import type { CallEndReason, CallMode, DirectCall } from "../contracts/calls";
import type { Core } from "../core/core";
import { translateMessage } from "../language/translate";
import { speaksToPeople } from "../lib/speaks-to-people";
import { type CallState, callState, getIdentityKey, noMedia, recoveringStatus } from "./call-state";
import { loadMedia } from "./load-media";
import { createRuntime, noConnection } from "./runtime";

const requestTimeoutMs = 15_000;
const heartbeatMs = 20_000;
const restartPauseMs = 12_000;
const lostAfterMs = 60_000;

type OwnReason = Extract<CallAction, { action: "end" }>["reason"];

const endTexts: Partial<Record<CallEndReason, string>> = {
  failed: "상대방과의 통화 연결에 실패했습니다.",
  timeout: "응답이 없거나 연결이 끊겨 통화가 종료되었습니다.",
};

/** The round of an ICE restart has moved on meanwhile: the next answer tells where it stands. */
const isOvertakenRound = (error: unknown) =>
  error instanceof HttpError && error.code === "CALL_RESTART_CHANGED";

export const getCallErrorText = (error: unknown): string =>
  speaksToPeople(error) ? error.message : "통화에 연결하지 못했습니다.";

/**
 * The call between two people on this device. The server's record of it decides: each answer says what this device
 * does next. The media are in modules of their own, fetched with the first call.
 */
export class CallController {
  readonly runtime = createRuntime();

  constructor(readonly core: Core) {}

  get state(): CallState {
    return callState.get(this.core);
  }

  show(change: Partial<CallState>): void {
    if (this.runtime.live) callState.patch(this.core, change);
  }

  /** Whether whatever began in this generation still has anything to say. */
  isCurrent(generation: number): boolean {
    return this.runtime.live && this.runtime.generation === generation;
  }

  isCaller(call: DirectCall): boolean {
    return getIdentityKey(call.caller) === this.core.accountKey;
  }

  // Requests

  /** Gives up after a while, and with the media of the call unless it is to outlive them. */
  async request<Answer>(
    send: (extras: { signal: AbortSignal }) => Promise<Answer>,
    isTracked = true,
  ): Promise<Answer> {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), requestTimeoutMs);
    if (isTracked) this.runtime.requests.add(abort);
    try {
      return await send({ signal: abort.signal });
    } finally {
      clearTimeout(timer);
      this.runtime.requests.delete(abort);
    }
  }

  act(call: DirectCall, action: CallAction): Promise<DirectCall | null> {
    const { deviceId } = this.runtime;
    return this.request(
      (extras) => actOnCall(call.id, { ...action, deviceId }, extras),
      // Cleaning up must not keep the other side from hearing that the call is over.
      action.action !== "end",
    );
  }

  private abortRequests(): void {
    for (const request of this.runtime.requests) request.abort();
    this.runtime.requests.clear();
  }

  // What the person does

  async start(conversationId: string, mode: CallMode): Promise<void> {
    const { startCall } = await loadMedia();
    await startCall(this, conversationId, mode);
  }

  async accept(): Promise<void> {
    const { acceptCall } = await loadMedia();
    await acceptCall(this);
  }

  /** Ends the call, or the attempt to begin one. */
  async end(reason: OwnReason = "hangup"): Promise<void> {
    const { runtime } = this;
    const { call } = runtime;
    if (call !== null) runtime.endedCallId = call.id;
    this.clear(reason === "failed" ? "통화 연결이 끊겨 종료되었습니다." : "");
    if (call === null) return this.catchUp();
    const { generation } = runtime;
    const ending = this.act(call, { action: "end", reason });
    runtime.ending = ending;
    try {
      await ending;
    } catch {
      if (this.isCurrent(generation) && runtime.call === null) {
        this.show({ error: "종료 신호를 전달하지 못했습니다. 연결 만료 후 상대방 통화도 종료됩니다." });
      }
    }
    if (runtime.ending === ending) runtime.ending = null;
    this.catchUp();
  }

  /** Ends a call that this device has let go before it heard of it: the other side must not ring on. */
  giveUp(call: DirectCall | null): void {
    if (call === null) return;
    this.runtime.endedCallId = call.id;
    this.act(call, { action: "end", reason: "hangup" }).catch(() => {
      // The call runs out by itself.
    });
  }

  dismiss(): void {
    this.show({ error: "", status: "" });
  }

  toggleMute(): void {
    this.show({ muted: this.toggleTracks("audio") });
  }

  toggleCamera(): void {
    this.show({ cameraOff: this.toggleTracks("video") });
  }

  /** Tells whether the device's tracks of this kind are off now. */
  private toggleTracks(kind: "audio" | "video"): boolean {
    const tracks = this.runtime.stream?.getTracks().filter((track) => track.kind === kind) ?? [];
    for (const track of tracks) track.enabled = !track.enabled;
    return tracks[0]?.enabled === false;
  }

  // The call as the server has it

  /** Takes in a record of the call, or that there is none. */
  async apply(call: DirectCall | null): Promise<void> {
    const { runtime } = this;
    const held = runtime.call;
    if (!runtime.live || (call !== null && call.id === runtime.endedCallId)) return;
    if (held !== null && call !== null && held.id !== call.id) return;
    if (call === null || call.status === "ended") {
      if (held !== null) this.clear(endTexts[call?.reason ?? "hangup"]);
      return;
    }
    const isCaller = this.isCaller(call);
    const owner = isCaller ? call.callerDeviceId : call.calleeDeviceId;
    if (owner !== null && owner !== runtime.deviceId) {
      // Another device of this person has the call.
      if (held !== null) this.clear();
      return;
    }

    if (held === null && owner !== null && !this.state.busy) return this.giveUp(call);

    const { generation, peer } = runtime;
    runtime.call = call;
    runtime.ice?.bind(call);
    runtime.seenAt = Date.now();
    this.show({ call, mode: call.mode });
    if (call.status === "accepted" && peer?.connectionState !== "connected")
      runtime.connectingAt ||= Date.now();

    const isFirstAnswer = isCaller && call.status === "accepted" && !runtime.initialAnswerApplied;
    if (isFirstAnswer && call.answer && peer?.signalingState === "have-local-offer") {
      try {
        await peer.setRemoteDescription({ type: "answer", sdp: call.answer });
      } catch (error) {
        if (!this.isCurrent(generation)) return;
        const reason = translateMessage(this.core.language, getCallErrorText(error));
        this.show({ error: `${this.core.t("상대방의 통화 연결 정보를 적용하지 못했습니다.")} ${reason}` });
        await this.end("failed");
        return;
      }
      if (!this.isCurrent(generation)) return;
      runtime.initialAnswerApplied = true;
    }
    if (call.status === "accepted" && call.recovery && peer !== null) {
      const negotiated = await this.negotiate(call, peer, isCaller);
      if (!this.isCurrent(generation)) return;
      if (negotiated) return this.apply(negotiated);
    }
    await runtime.ice?.receive(call).catch(() => {
      // A candidate that was refused is tried again with the next record.
    });
    const { callStatus } = await loadMedia();
    if (this.isCurrent(generation)) this.show({ status: callStatus(this, call) });
  }

  /** Takes this device's turn in mending the connection; gives the call as it is after something was sent. */
  private async negotiate(
    call: DirectCall,
    peer: RTCPeerConnection,
    caller: boolean,
  ): Promise<DirectCall | null | undefined> {
    const { runtime } = this;
    const { generation, negotiation, mediaAbort } = runtime;
    if (!this.isRecoveryComplete()) runtime.recoveryAt ||= Date.now();
    const [{ negotiateCallRecovery }, { gatheredDescription }] = await Promise.all([
      import("./recovery"),
      loadMedia(),
    ]);
    if (!this.isCurrent(generation)) return undefined;
    try {
      return await negotiateCallRecovery({
        peer,
        call,
        caller,
        cache: negotiation,
        isCurrent: () => this.isCurrent(generation),
        gather: async () =>
          runtime.ice && call.ice?.calleeTrickle
            ? runtime.ice.description()
            : gatheredDescription(peer, mediaAbort?.signal),
        post: (of, action) => this.act(of, action),
        resetMedia: () => runtime.health?.reset(),
      });
    } catch (error) {
      // A description that does not fit is made anew with the next record.
      if (error instanceof HttpError && !isOvertakenRound(error)) throw error;
      return undefined;
    }
  }

  isRecoveryComplete(): boolean {
    const { call, recoveryRequested, health, negotiation } = this.runtime;
    if (recoveryRequested) return false;
    const round = call?.recovery;
    if (!call || !round) return true;
    return (
      round.answer !== null &&
      (health?.healthy() ?? true) &&
      negotiation.local?.round === round.round &&
      (!this.isCaller(call) || negotiation.remoteRound === round.round)
    );
  }

  /** Asks for a new connection between the two devices; tells whether the call can have one. */
  recover(isForced = false): boolean {
    const { runtime } = this;
    const { call, peer } = runtime;
    if (peer === null || call?.status !== "accepted" || call.recoveryEnabled !== true) return false;
    const isRecovering = runtime.recoveryAt !== 0;
    if (isForced || !isRecovering) {
      this.abortRequests();
      if (runtime.recoveryRequested) runtime.lastRecoveryRequest = 0;
    }
    if (!isRecovering) {
      runtime.health?.reset();
      runtime.recoveryAt = Date.now();
      runtime.lastRecoveryRequest = 0;
      runtime.recoveryRequested = true;
    }
    this.show({ status: recoveringStatus });
    void this.sync();
    return true;
  }

  /** One step with the server: whatever is due, else only a look at the call. Calls during a step make one more. */
  async sync(): Promise<void> {
    const { runtime } = this;
    if (!runtime.live) return;
    if (runtime.syncing || this.state.busy || runtime.ending !== null) {
      runtime.syncPending = true;
      return;
    }
    runtime.syncing = true;
    runtime.syncPending = false;
    runtime.lastSync = Date.now();
    const { generation, call } = runtime;
    const isSame = () => this.isCurrent(generation) && runtime.call?.id === call?.id;
    try {
      const answer = await this.ask(call, generation);
      if (isSame()) await this.apply(answer);
    } catch (error) {
      if (this.isCurrent(generation) && !isOvertakenRound(error)) this.handleSyncFailure(error);
    }
    runtime.syncing = false;
    this.catchUp();
  }

  /** Does the step that was asked for while another one ran. */
  catchUp(): void {
    const { runtime } = this;
    if (runtime.syncPending && runtime.live && !this.state.busy) void this.sync();
  }

  private async ask(call: DirectCall | null, generation: number): Promise<DirectCall | null> {
    const { runtime } = this;
    if (call === null) return this.request(getCurrentCall);
    const now = Date.now();
    const isRestartDue =
      runtime.recoveryAt !== 0 &&
      now - runtime.lastRecoveryRequest >= restartPauseMs &&
      (runtime.recoveryRequested || now - (call.recovery?.startedAt ?? 0) >= restartPauseMs);
    if (isRestartDue) {
      runtime.lastRecoveryRequest = now;
      const answer = await this.act(call, { action: "restart", round: call.recovery?.round ?? 0 });
      if (this.isCurrent(generation)) runtime.recoveryRequested = false;
      return answer;
    }
    const connected = runtime.peer?.connectionState === "connected";
    const isParty = this.isCaller(call) || call.calleeDeviceId === runtime.deviceId;
    const isNews = connected && call.connectedAt === undefined;
    if (isParty && (isNews || now - runtime.lastHeartbeat >= heartbeatMs)) {
      const answer = await this.act(call, { action: "heartbeat", connected });
      if (this.isCurrent(generation)) runtime.lastHeartbeat = Date.now();
      return answer;
    }
    return this.request((extras) => getCall(call.id, extras));
  }

  private handleSyncFailure(error: unknown): void {
    const { runtime } = this;
    if (error instanceof HttpError && [401, 403, 404, 409].includes(error.status)) {
      if (runtime.call !== null) this.clear();
    } else if (runtime.call !== null && Date.now() - runtime.seenAt > lostAfterMs) {
      this.clear("서버 연결이 끊겨 통화가 종료되었습니다.");
      this.show({ error: getCallErrorText(error) });
    }
  }

  // The end of a call on this device

  /** Forgets the call; an error stays to be read. */
  clear(status = ""): void {
    this.releaseMedia();
    this.runtime.call = null;
    this.show({ call: null, status });
  }

  /** Lets the other side know nothing, but switches camera and microphone off and drops all that is under way. */
  releaseMedia(): void {
    const { runtime } = this;
    runtime.generation++;
    this.abortRequests();
    runtime.mediaAbort?.abort();
    runtime.native?.stop();
    runtime.peer?.close();
    for (const track of runtime.stream?.getTracks() ?? []) track.stop();
    Object.assign(runtime, noConnection);
    runtime.negotiation = { local: null, remoteRound: 0 };
    this.show(noMedia);
  }
}

const controllers = new WeakMap<Core, CallController>();

export function getCallController(core: Core): CallController {
  const known = controllers.get(core);
  if (known !== undefined) return known;
  const controller = new CallController(core);
  controllers.set(core, controller);
  return controller;
}
