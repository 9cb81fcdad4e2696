import type { CallAction } from "../api/calls";
import type { DirectCall } from "../contracts/calls";

/** What a device knows of the rounds in which both mend their connection. */
export interface RecoveryNegotiation {
  /** The description that this device has made for a round. */
  local: { round: number; sdp: string } | null;
  /** The last round whose answer the caller has applied. */
  remoteRound: number;
  /** The state of a round that was negotiated last, and when. */
  attempt?: { key: string; at: number };
  observedRound?: number;
}

type RestartablePeer = Pick<
  RTCPeerConnection,
  "signalingState" | "restartIce" | "setLocalDescription" | "setRemoteDescription"
> &
  Record<"createOffer" | "createAnswer", () => Promise<RTCSessionDescriptionInit>>;

interface RecoveryStep {
  peer: RestartablePeer;
  call: DirectCall;
  caller: boolean;
  cache: RecoveryNegotiation;
  /** Whether the call that this step belongs to is still the one. */
  isCurrent(): boolean;
  gather(): Promise<string>;
  post(call: DirectCall, action: CallAction): Promise<DirectCall | null>;
  resetMedia?: (() => void) | undefined;
}

const sameStatePauseMs = 2000;

/**
 * Does what is this device's turn in the current round of an ICE restart: the caller offers, the callee answers, the
 * caller applies the answer. Gives the call as the server has it after something was sent.
 */
export async function negotiateCallRecovery(step: RecoveryStep): Promise<DirectCall | null | undefined> {
  const { peer, call, caller, cache } = step;
  const { recovery } = call;
  if (!recovery) return undefined;
  const { round, offer, answer } = recovery;
  const check = () => {
    if (!step.isCurrent()) throw new DOMException("통화가 종료되었습니다.", "AbortError");
  };
  check();

  const key = [round, offer !== null, answer !== null].join(":");
  const now = Date.now();
  if (cache.attempt?.key === key && now - cache.attempt.at < sameStatePauseMs) return undefined;
  cache.attempt = { key, at: now };
  if (round !== cache.observedRound) {
    cache.observedRound = round;
    step.resetMedia?.();
  }

  const mustSend = caller ? offer === null : offer !== null && answer === null;
  if (mustSend) {
    if (cache.local?.round !== round) {
      await describe(peer, caller ? null : offer, check);
      const sdp = await step.gather();
      check();
      cache.local = { round, sdp };
    }
    const { sdp } = cache.local;
    // An earlier post may have been lost: the same description goes again.
    const sent = await step.post(
      call,
      caller
        ? { action: "restart-offer", round, offer: sdp }
        : { action: "restart-answer", round, answer: sdp },
    );
    check();
    return sent;
  }
  if (caller && answer !== null && cache.remoteRound !== round) {
    if (cache.local?.round !== round || peer.signalingState !== "have-local-offer") {
      throw new Error("현재 재연결 요청과 응답이 일치하지 않습니다.");
    }
    await peer.setRemoteDescription({ type: "answer", sdp: answer });
    check();
    cache.remoteRound = round;
  }
  return undefined;
}

/** Makes this side's new description: an offer of its own, or the answer to the other one. */
async function describe(peer: RestartablePeer, offer: string | null, check: () => void): Promise<void> {
  if (peer.signalingState !== "stable") {
    await peer.setLocalDescription({ type: "rollback" });
    check();
  }
  if (offer === null) {
    peer.restartIce();
    const made = await peer.createOffer();
    check();
    await peer.setLocalDescription(made);
  } else {
    await peer.setRemoteDescription({ type: "offer", sdp: offer });
    check();
    const made = await peer.createAnswer();
    check();
    await peer.setLocalDescription(made);
  }
  check();
}
