import { actOnCall, type CallAction, getCall, getCurrentCall } from "../api/calls";
import { HttpError } from "../api/request";
import { serverNow } from "../api/server-clock";
import { isUnanswered } from "../api/unanswered";
import type { CallEndReason, CallMode, DirectCall } from "../contracts/calls";
import type { Core } from "../core/core";
import type { KnownText } from "../language/texts";
import { translateMessage } from "../language/translate";
import { computeBackoffDelay } from "../lib/backoff";
import { speaksToPeople } from "../lib/speaks-to-people";
import { createUuidV4 } from "../lib/uuid";
import { chooseStep, findOverdue, findPhase, isLost, type Overdue, stepEveryMs } from "./call-rules";
import { callState, noCall } from "./call-state";
import { Farewells, type OwnReason } from "./farewells";
import { loadMedia } from "./load-media";
import { MissedCalls } from "./missed-calls";
import { OngoingCall } from "./ongoing-call";

const tickMs = 1000;
const longestAnswerMs = 15_000;
/** A connection that still works after so long needs no other, even if the server cannot be asked for one. */
const survivesMs = 6000;
/** Any longer, and what the server has last told of a call may no longer be true. */
const knownForMs = 15_000;
/** How soon, and how often, to look again whether somebody calls when that has got no answer. */
const lookAgain = { firstMs: 1000, longestMs: 8000, times: 5 };

/** Whoever has been without a connection for longer no longer expects that anybody is called. */
const longestLoadMs = 20_000;

const failLate = () => new Promise<never>((_, reject) => setTimeout(reject, longestLoadMs));

/** What is left to read of a call. */
interface Ending {
  outcome?: string;
  error?: string;
}

const overdueTexts: Partial<Record<Overdue, KnownText>> = {
  unconnected: "30초 동안 음성·영상 연결을 만들지 못했습니다. 네트워크를 확인한 뒤 다시 통화하세요.",
  unrecovered: "45초 동안 연결을 복구하지 못해 통화를 종료했습니다. 네트워크를 확인한 뒤 다시 통화하세요.",
};

const isOff = (stream: MediaStream | null, kind: "audio" | "video") =>
  stream?.getTracks().find((track) => track.kind === kind)?.enabled === false;

/**
 * The call between two people on this device. The server's record of it decides: each answer says what this device
 * does next. Sound and picture are in modules of their own, fetched with the first call.
 */
export class CallController {
  readonly deviceId = createUuidV4();
  readonly farewells = new Farewells(this.deviceId, (isDelayed) => this.showDelay(isDelayed));
  private call: OngoingCall | undefined;
  private isAsking = false;
  private mustAskAgain = false;
  private askedAt = 0;
  private missedLooks = 0;
  private readonly missed = new MissedCalls();
  /** Takes back what was said of the last call: it is not true of the next one. */
  private withdrawBusy = () => {};

  constructor(private core: Core) {}

  /** Shows the call in the team that is open now; the call itself goes on as people change teams. */
  serve(core: Core): void {
    this.core = core;
    this.show();
  }

  serves(core: Core): boolean {
    return this.core === core;
  }

  /** Draws what has changed about the call. */
  show(): void {
    const { call } = this;
    callState.patch(this.core, {
      missed: this.missed.text,
      ...(call === undefined
        ? noCall
        : {
            phase: call.phase,
            mode: call.mode,
            call: call.record,
            step: call.step,
            localStream: call.localStream,
            remoteStream: call.connection?.remoteStream ?? null,
            muted: isOff(call.localStream, "audio"),
            cameraOff: isOff(call.localStream, "video"),
            mediaHealth: call.mediaHealth,
          }),
    });
  }

  private describe(error: unknown): string {
    const text = speaksToPeople(error) ? error.message : "통화에 연결하지 못했습니다.";
    return translateMessage(this.core.language, text);
  }

  // What the person does

  async start(conversationId: string, mode: CallMode): Promise<void> {
    if (this.call !== undefined) return;
    const call = this.hold(new OngoingCall(mode, "placing", "통화 설정을 확인하는 중…"));
    await this.enter(call, (media) => media.placeCall(this, call, conversationId));
  }

  /** Takes the call that rings here. */
  async accept(): Promise<void> {
    const { call } = this;
    const record = call?.record;
    if (call?.phase !== "ringing" || !record) return;
    call.enter("answering", "통화 연결 준비 중…");
    this.show();
    await this.enter(call, (media) => media.answerCall(this, call, record));
  }

  private async enter(
    call: OngoingCall,
    way: (media: Awaited<ReturnType<typeof loadMedia>>) => Promise<void>,
  ): Promise<void> {
    const media = await Promise.race([loadMedia(), failLate()]).catch((error: unknown) => {
      // A page from before an update reloads once it has no part in a call. One that rings goes on ringing then.
      if (!call.isOver) this.leave({ error: this.describe(error) });
    });
    try {
      if (media && !call.isOver) await way(media);
    } catch (error) {
      if (!call.isOver) void this.end("failed", { error: this.describe(error) });
    }
    void this.sync();
  }

  /** Ends the call, or the attempt to begin one; done when the other side can know. */
  async end(reason: OwnReason = "hangup", ending: Ending = {}): Promise<void> {
    const record = this.call?.record;
    const hasFailed = reason === "failed" && record != null;
    this.leave({ ...(hasFailed && { outcome: this.core.t("통화 연결이 끊겨 종료되었습니다.") }), ...ending });
    if (record) void this.farewells.send(record.id, reason);
    await this.farewells.finish();
    void this.sync();
  }

  dismiss(): void {
    this.missed.clear();
    this.show();
    this.forgetLast();
  }

  private forgetLast(): void {
    callState.patch(this.core, { outcome: "", error: "" });
    this.withdrawBusy();
  }

  /** Switches the microphone or the camera off, or on again. */
  toggle(kind: "audio" | "video"): void {
    for (const track of this.call?.localStream?.getTracks() ?? []) {
      if (track.kind === kind) track.enabled = !track.enabled;
    }
    this.call?.connection?.tellOfDevices();
    this.show();
  }

  // The call as the server has it

  act(
    call: OngoingCall,
    { id }: DirectCall,
    action: CallAction,
    longestMs?: number,
  ): Promise<DirectCall | null> {
    const { deviceId } = this;
    return call.request((extras) => actOnCall(id, { ...action, deviceId }, extras), longestMs);
  }

  /** Takes in a record of a call, or that there is none. */
  async take(record: DirectCall | null): Promise<void> {
    const { call } = this;
    // Whoever has talked with a caller since, on whichever device, need not be told of them any more.
    if (record && record.calleeDeviceId !== null && this.missed.forget(record, this.core)) this.show();
    const isOther = call?.record != null && record !== null && record.id !== call.record.id;
    if (isOther || (record !== null && this.farewells.hasLeft(record.id))) return;
    if (record === null || record.status === "ended") {
      // Hardly anybody lets it ring to the end before they give up.
      const isGivenUp = record?.reason === "hangup" && record.calleeDeviceId === null;
      const ending = this.noteEnd(isGivenUp && call?.phase === "ringing" ? "timeout" : record?.reason);
      if (call && record?.reason === "busy") this.tellBusy(record);
      // Eyes see the window go.
      else if (call && ending.outcome === undefined) this.core.speak(this.core.t("통화가 종료되었습니다."));
      return this.leave(ending);
    }

    const owner = this.core.isMe(record.caller) ? record.callerDeviceId : record.calleeDeviceId;
    // Another device of this person has the call.
    if (owner !== null && owner !== this.deviceId) return call && this.leave();
    // This device has given it up before it heard of it.
    if (owner !== null && call === undefined) return void this.farewells.send(record.id, "hangup");
    // The answer was overtaken by a newer one.
    if (call?.record?.status === "accepted" && record.status === "ringing") return;

    const held = call ?? this.hold(new OngoingCall(record.mode, "ringing"));
    held.hear(record);
    const newer = record.status === "accepted" ? await this.follow(held, record) : undefined;
    if (newer) return this.take(newer);
    this.settle(held);
  }

  /** Lets the devices go by what the other side has sent. */
  private async follow(call: OngoingCall, record: DirectCall): Promise<DirectCall | null | undefined> {
    const { connection } = call;
    if (connection === undefined) return undefined;
    if (record.answer && connection.awaitsAnswer()) {
      try {
        await connection.takeAnswer(record.answer);
      } catch (error) {
        if (call.isOver) return undefined;
        const failure = this.core.t("상대방의 통화 연결 정보를 적용하지 못했습니다.");
        void this.end("failed", { error: `${failure} ${this.describe(error)}` });
      }
    }
    return call.isOver ? undefined : connection.follow(record);
  }

  /** Finds out where the call stands now. */
  private settle(call: OngoingCall): void {
    const { record, connection, phase } = call;
    if (call.isOver || record === null) return;
    const next = findPhase({
      phase,
      status: record.status,
      isCaller: this.core.isMe(record.caller),
      isConnected: connection?.isConnected === true,
      isWhole: !call.wantsRestart && (connection?.hasRecovered(record) ?? true),
    });
    if (next !== phase) call.enter(next);
    this.show();
  }

  /** Follows the connection between the two devices. */
  followConnection(call: OngoingCall, state: RTCPeerConnectionState): void {
    if (state === "connected") {
      this.settle(call);
      void this.sync();
    } else if (state === "disconnected" && !this.recover()) {
      call.enter("recovering");
      this.show();
    } else if (state === "failed" && !this.recover()) {
      const error = this.core.t("음성·영상 연결에 실패했습니다. 네트워크를 확인한 뒤 다시 통화하세요.");
      void this.end("failed", { error });
    }
  }

  /** Asks for a new connection between the two devices; tells whether the call can have one. */
  recover(isForced = false): boolean {
    const { call } = this;
    if (call?.connection === undefined || call.record?.status !== "accepted") return false;
    if (call.record.recoveryEnabled !== true) return false;
    const isNew = call.phase !== "recovering";
    if (isForced || isNew) call.changeNetwork();
    if (isNew) {
      call.wantsRestart = true;
      call.connection.watchClosely();
      call.enter("recovering");
      this.show();
    }
    void this.sync();
    return true;
  }

  /** One step with the server: whatever is due, else only a look at the call. Asked for during a step, one more follows. */
  async sync(): Promise<void> {
    this.missedLooks = 0;
    await this.step();
  }

  private async step(): Promise<void> {
    this.mustAskAgain = true;
    if (this.isAsking) return;
    this.isAsking = true;
    while (this.mustAskAgain) {
      this.mustAskAgain = false;
      await this.ask();
    }
    this.isAsking = false;
  }

  private async ask(): Promise<void> {
    const { call } = this;
    // What comes of it tells more.
    if (call?.phase === "placing") return;
    this.askedAt = performance.now();
    try {
      const answer = await (call?.record
        ? this.takeStep(call, call.record)
        : getCurrentCall({ signal: AbortSignal.timeout(longestAnswerMs) }));
      if (this.call === call) await this.take(answer);
    } catch (error) {
      if (call === undefined) this.lookAgainAfter(error);
      else if (!call.isOver && !isOvertakenRound(error)) this.handleFailure(call, error);
    }
  }

  /** One lost answer must not keep a call from ringing. A new live connection looks by itself. */
  private lookAgainAfter(error: unknown): void {
    const { firstMs, longestMs, times } = lookAgain;
    if (!isUnanswered(error) || !this.core.state.connection.connected || this.missedLooks === times) return;
    const pauseMs = computeBackoffDelay(firstMs, this.missedLooks, longestMs);
    this.missedLooks += 1;
    setTimeout(() => void this.step(), pauseMs);
  }

  private async takeStep(call: OngoingCall, record: DirectCall): Promise<DirectCall | null> {
    const now = performance.now();
    const isConnected = call.connection?.isConnected === true;
    const step = chooseStep({
      phase: call.phase,
      isParty: this.core.isMe(record.caller) || record.calleeDeviceId === this.deviceId,
      isConnected,
      isKnownConnected: record.connectedAt !== undefined,
      sinceHeartbeatMs: now - call.heartbeatAt,
      wantsRestart: call.wantsRestart,
      sinceRestartMs: now - call.restartAskedAt,
      roundMs: serverNow() - (record.recovery?.startedAt ?? 0),
    });
    if (step === "look") return call.request((extras) => getCall(record.id, extras));
    if (step === "heartbeat") {
      const answer = await this.act(call, record, { action: "heartbeat", connected: isConnected });
      call.heartbeatAt = performance.now();
      return answer;
    }
    call.restartAskedAt = now;
    const answer = await this.act(call, record, { action: "restart", round: record.recovery?.round ?? 0 });
    call.wantsRestart = false;
    return answer;
  }

  private handleFailure(call: OngoingCall, error: unknown): void {
    const isRefused = error instanceof HttpError && [401, 403, 404, 409].includes(error.status);
    const hasLost = isLost(call.silentMs);
    // Nobody was in a call that only rang, and another device may have taken it.
    if (isRefused || (hasLost && call.phase === "ringing")) this.leave();
    else if (hasLost) {
      this.leave({
        outcome: this.core.t("서버 연결이 끊겨 통화가 종료되었습니다."),
        error: this.describe(error),
      });
    }
  }

  /** Ends a call that has been waiting too long, and looks after it every few seconds. */
  private tick(call: OngoingCall): void {
    if (call.wantsRestart && call.lastedMs > survivesMs && call.connection?.isSound) {
      call.wantsRestart = false;
      this.settle(call);
    }
    const { phase, lastedMs, record } = call;
    const ringsForMs = (record?.expiresAt ?? Number.POSITIVE_INFINITY) - serverNow();
    const canRecover = record?.recoveryEnabled === true;
    const overdue = findOverdue({ phase, lastedMs, ringsForMs, canRecover });
    // Without a connection, or after a sleep, nobody here knows whether another device has taken it.
    const isNews = Math.max(call.silentMs, -ringsForMs) < knownForMs;
    if (overdue === "unanswered" && phase === "ringing" && !isNews) this.leave();
    else if (overdue === "unanswered") void this.end("failed", this.noteEnd("timeout"));
    else if (overdue !== undefined) {
      const text = overdueTexts[overdue];
      void this.end("failed", text && { error: this.core.t(text) });
    } else if (performance.now() - this.askedAt >= stepEveryMs(phase)) void this.sync();
  }

  // Its beginning and its end on this device

  private hold(call: OngoingCall): OngoingCall {
    this.call = call;
    const timer = setInterval(() => this.tick(call), tickMs);
    call.signal.addEventListener("abort", () => clearInterval(timer));
    addEventListener("pagehide", () => this.quit(), { signal: call.signal });
    this.forgetLast();
    this.show();
    return call;
  }

  /** The page goes away, or the person: a call that only rings here rings on elsewhere. */
  quit(): void {
    const { call } = this;
    if (call?.record && call.phase !== "ringing") void this.farewells.send(call.record.id, "hangup");
    this.leave();
  }

  /** Lets the call go without a word to the server. */
  private leave({ outcome = "", error = "" }: Ending = {}): void {
    if (this.call === undefined) return;
    this.call.end();
    this.call = undefined;
    this.show();
    callState.patch(this.core, { outcome, error });
  }

  /** Takes note of a call that nobody here has ended: one that was missed stays to be read. Gives what to say of the others. */
  private noteEnd(reason: CallEndReason | null | undefined): Ending {
    const { core, call } = this;
    if (reason !== "failed" && reason !== "timeout") return {};
    if (call?.phase === "ringing" && call.record) {
      this.missed.keep(call.record, core);
      return { outcome: "" };
    }
    return {
      outcome: core.t(
        reason === "failed"
          ? "상대방과의 통화 연결에 실패했습니다."
          : "응답이 없거나 연결이 끊겨 통화가 종료되었습니다.",
      ),
    };
  }

  /** The window goes at once when somebody is busy, before anybody could read in it. It stays true of them alone. */
  private tellBusy({ callee }: DirectCall): void {
    const { core } = this;
    const notice = { text: `${callee.displayName} · ${core.t("통화 중이어서 연결하지 못했습니다.")}` };
    this.withdrawBusy = () => core.dismissNotice(notice);
    core.notify(notice);
  }

  private showDelay(isDelayed: boolean): void {
    const text = this.core.t("종료 신호를 전달하지 못했습니다. 연결 만료 후 상대방 통화도 종료됩니다.");
    if (isDelayed && this.call === undefined) callState.patch(this.core, { error: text });
    else if (callState.get(this.core).error === text) callState.patch(this.core, { error: "" });
  }
}

/** The round of an ICE restart has moved on meanwhile: the next answer tells where it stands. */
const isOvertakenRound = (error: unknown) =>
  error instanceof HttpError && error.code === "CALL_RESTART_CHANGED";

// People have the same calls in all of their teams, so these outlive the change from one to another.
const controllers = new Map<string, CallController>();

export function getCallController(core: Core): CallController {
  const known = controllers.get(core.accountKey);
  if (known !== undefined) return known;
  const controller = new CallController(core);
  controllers.set(core.accountKey, controller);
  return controller;
}
