import type { CallAction, CallSnapshot } from "../api/calls";
import { HttpError } from "../api/request";
import type { CallConfig, DirectCall } from "../contracts/calls";
import type { KnownText } from "../language/texts";
import type { MediaHealth } from "./call-state";
import { type HealthProbe, startHealthProbe } from "./health-probe";
import { hasCandidate } from "./parse-sdp";
import { negotiateCallRecovery, type RecoveryNegotiation } from "./recovery";
import { createIceTrickle, type IceTrickle } from "./trickle";

const gatheringTimeoutMs = 15_000;

interface Wiring {
  config: CallConfig;
  /** What this side says and shows. */
  stream: MediaStream;
  /** The call as it is when it is taken; none yet where it is placed. */
  call: DirectCall | null;
  isCaller: boolean;
  /** Closes the connection and all that hangs off it. */
  signal: AbortSignal;
  act(call: DirectCall, action: CallAction): Promise<DirectCall | null>;
  sendCandidates(call: DirectCall, snapshot: CallSnapshot): Promise<unknown>;
  /** The devices have reached each other, or lost each other. */
  onState(state: RTCPeerConnectionState): void;
  onHealth(health: MediaHealth | null): void;
  /** Sound or picture no longer arrives although it is sent. */
  onStall(): void;
}

/** What carries sound and picture between two devices: made in one piece, and closed as one by its signal. */
export class Connection {
  readonly remoteStream = new MediaStream();
  private readonly peer: RTCPeerConnection;
  private readonly trickle: IceTrickle | undefined;
  private readonly health: HealthProbe;
  private readonly negotiation: RecoveryNegotiation = { local: null, remoteRound: 0 };

  constructor(private readonly wiring: Wiring) {
    const { config, stream, call, isCaller, signal } = wiring;
    const peer = new RTCPeerConnection({
      iceServers: config.iceServers.map(toIceServer),
      bundlePolicy: "max-bundle",
    });
    this.peer = peer;
    signal.addEventListener("abort", () => peer.close());
    if (config.trickleSupported && (call === null || call.ice)) {
      this.trickle = createIceTrickle(peer, signal, isCaller, wiring.sendCandidates);
      if (call !== null) this.trickle.bind(call);
    }
    for (const track of stream.getTracks()) peer.addTrack(track, stream);
    peer.addEventListener("track", ({ track }) => this.remoteStream.addTrack(track));
    peer.addEventListener("connectionstatechange", () => {
      if (!signal.aborted) wiring.onState(peer.connectionState);
    });
    const hasVideo = stream.getVideoTracks().length > 0;
    this.health = startHealthProbe(peer, isCaller, hasVideo, signal, wiring.onHealth, wiring.onStall);
  }

  get isConnected(): boolean {
    return this.peer.connectionState === "connected";
  }

  /** Whether sound and picture flow although something has happened to the network. */
  get isSound(): boolean {
    return this.isConnected && this.health.healthy();
  }

  /** Whether the other side learns of new addresses as they are found. */
  get hasTrickle(): boolean {
    return this.trickle !== undefined;
  }

  async offer(): Promise<string> {
    await this.peer.setLocalDescription(await this.peer.createOffer());
    return this.describe();
  }

  async answer(offer: string): Promise<string> {
    await this.peer.setRemoteDescription({ type: "offer", sdp: offer });
    await this.peer.setLocalDescription(await this.peer.createAnswer());
    return this.describe();
  }

  /** This side's description: at once where addresses may follow, else when they are known. */
  private async describe(mayFollow = true): Promise<string> {
    if (this.trickle && mayFollow) return this.trickle.description();
    return gatherDescription(this.peer, this.wiring.signal);
  }

  /** Whether the caller still lacks the answer to their offer. */
  awaitsAnswer(): boolean {
    return this.wiring.isCaller && this.peer.remoteDescription === null;
  }

  takeAnswer(answer: string): Promise<void> {
    return this.peer.setRemoteDescription({ type: "answer", sdp: answer });
  }

  /** Goes by the newest record of the call; gives the one that has come of it where this side had something to say. */
  async follow(call: DirectCall): Promise<DirectCall | null | undefined> {
    this.trickle?.bind(call);
    const sent = call.recovery && (await this.negotiate(call));
    if (sent) return sent;
    await this.trickle?.receive(call).catch(() => {
      // A candidate that was refused is tried again with the next record.
    });
    return undefined;
  }

  private async negotiate(call: DirectCall): Promise<DirectCall | null | undefined> {
    const { isCaller, signal, act } = this.wiring;
    try {
      return await negotiateCallRecovery({
        peer: this.peer,
        call,
        caller: isCaller,
        cache: this.negotiation,
        isCurrent: () => !signal.aborted,
        gather: () => this.describe(call.ice?.calleeTrickle),
        post: act,
        resetMedia: () => this.health.reset(),
      });
    } catch (error) {
      // A description that does not fit is made anew with the next record.
      if (error instanceof HttpError) throw error;
      return undefined;
    }
  }

  /** Looks closely whether sound and picture come back. */
  watchClosely(): void {
    this.health.reset();
  }

  /** Lets the other side know at once which devices are on. */
  tellOfDevices(): void {
    this.health.lookNow();
  }

  /** Whether this side has done its part of the last restart, and sound and picture flow again. */
  hasRecovered({ recovery }: DirectCall): boolean {
    if (!recovery) return true;
    const { local, remoteRound } = this.negotiation;
    return (
      recovery.answer !== null &&
      this.health.healthy() &&
      local?.round === recovery.round &&
      (!this.wiring.isCaller || remoteRound === recovery.round)
    );
  }
}

function toIceServer({ urls, username, credential }: RTCIceServer): RTCIceServer {
  return {
    urls,
    ...(username !== undefined && { username }),
    ...(credential !== undefined && { credential }),
  };
}

const cancelled = () => new DOMException("통화가 취소되었습니다.", "AbortError");

/** Waits until the device knows by which addresses it can be reached, or some of them after a while. */
async function gatherDescription(peer: RTCPeerConnection, signal: AbortSignal): Promise<string> {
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
      throw new Error("통화 연결 주소를 확인하지 못했습니다. 네트워크를 확인하세요." satisfies KnownText);
    }
  }
  const sdp = peer.localDescription?.sdp;
  if (!sdp) throw new Error("통화 연결 정보를 만들지 못했습니다." satisfies KnownText);
  return sdp;
}
