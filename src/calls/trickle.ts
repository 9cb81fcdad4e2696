/*
 * Exchanges ICE candidates through the server while a call is already connecting. `description`
 * hands out the local description and opens a generation; from then on, peer events and `bind`
 * schedule a flush, which posts the whole description anew once the server's copy shows the same
 * round and generation. `receive` goes the other way and adds what is new in the other side's copy
 * to the peer. The abort signal stops the timers and listeners for good.
 */
import type { CallSnapshot } from "../api/calls";
import type { DirectCall } from "../contracts/calls";
import type { KnownText } from "../language/texts";
import { findFragment, hasCandidate, parseSdp } from "./parse-sdp";

export interface IceTrickle {
  /** Goes by the call as the server has it now. */
  bind(call: DirectCall): void;
  /** This side's description, at once; its candidates follow. */
  description(): string;
  /** Adds the candidates that the other side has found since. */
  receive(call: DirectCall): Promise<void>;
}

const flushPauseMs = 100;
const repeatMs = 1000;
const readyAfterMs = 15_000;

const roundOf = (call: DirectCall | undefined) => call?.recovery?.round ?? 0;

/** The server's copy of one side's description in the current round. */
function findDescription({ recovery, offer, answer }: DirectCall, ofCaller: boolean): string | null {
  // During a recovery only its own descriptions count: while they are null, the first ones are not
  // used in their place.
  const descriptions = recovery ?? { offer, answer };
  return ofCaller ? descriptions.offer : descriptions.answer;
}

/**
 * Lets a call begin before all its addresses are known. The server keeps whole descriptions, so a new one goes out
 * whenever candidates have been added.
 */
export function createIceTrickle(
  peer: RTCPeerConnection,
  signal: AbortSignal,
  isCaller: boolean,
  post: (call: DirectCall, snapshot: CallSnapshot) => Promise<unknown>,
): IceTrickle {
  let bound: DirectCall | undefined;
  // Nothing is flushed until `description` has set this.
  let handedOut: { ufrag: string; round: number } | undefined;
  let isReady = false;
  let isPosting = false;
  // The last snapshot that was posted with success, as JSON.
  let accepted = "";
  let flushTimer: ReturnType<typeof setTimeout> | undefined;
  let readyTimer: ReturnType<typeof setTimeout> | undefined;
  let remoteUfrag: string | undefined;
  const added = new Set<string>();

  const isAlive = () => !signal.aborted && peer.signalingState !== "closed";

  function schedule(pause = flushPauseMs): void {
    // One timer serves all requests: a change that comes while a one-second pause is running waits
    // for its end instead of setting a shorter one.
    if (!isAlive() || flushTimer !== undefined) return;
    flushTimer = setTimeout(() => {
      flushTimer = undefined;
      void flush();
    }, pause);
  }

  async function flush(): Promise<void> {
    if (!isAlive() || isPosting || !bound?.ice || handedOut === undefined) return;
    const { round, ufrag } = handedOut;
    const sdp = peer.localDescription?.sdp;
    const known = findDescription(bound, isCaller);
    // The server must have this side's description of this generation first.
    if (!sdp || !known || roundOf(bound) !== round || findFragment(known) !== ufrag) return;
    const snapshot = { round, sdp, ready: isReady };
    const text = JSON.stringify(snapshot);
    // Ends the repetition: the flush that follows a successful post finds the same text and
    // schedules nothing more. After a failed post the text still differs, so it goes out again.
    if (text === accepted) return;
    isPosting = true;
    try {
      await post(bound, snapshot);
      // `description` may have begun another round during the post; its cleared `accepted` must
      // not be filled with the old snapshot.
      if (isAlive() && handedOut?.round === round) accepted = text;
    } catch {
      // It goes again in a moment.
    }
    isPosting = false;
    schedule(repeatMs);
  }

  function followCandidates(): void {
    // Gathering that completes without a single candidate does not count as ready; then the timer
    // in `description` decides.
    const isComplete = peer.iceGatheringState === "complete" && hasCandidate(peer.localDescription?.sdp);
    if (handedOut !== undefined && isComplete) isReady = true;
    schedule();
  }

  peer.addEventListener("icecandidate", followCandidates);
  peer.addEventListener("icegatheringstatechange", followCandidates);
  signal.addEventListener(
    "abort",
    () => {
      clearTimeout(flushTimer);
      clearTimeout(readyTimer);
      peer.removeEventListener("icecandidate", followCandidates);
      peer.removeEventListener("icegatheringstatechange", followCandidates);
      bound = undefined;
      added.clear();
    },
    { once: true },
  );

  return {
    bind(call) {
      bound = call;
      schedule();
    },

    description() {
      if (!isAlive()) throw new DOMException("통화가 취소되었습니다.", "AbortError");
      const sdp = peer.localDescription?.sdp;
      const ufrag = sdp && findFragment(sdp);
      if (!sdp || !ufrag) throw new Error("통화 연결 정보를 만들지 못했습니다." satisfies KnownText);
      // The round is read from the bound call, so a recovery's call has to be bound before its
      // description is handed out. Without a bound call it is 0.
      handedOut = { ufrag, round: roundOf(bound) };
      isReady = false;
      accepted = "";
      clearTimeout(readyTimer);
      readyTimer = setTimeout(() => {
        isReady = true;
        schedule();
      }, readyAfterMs);
      // Gathering may be complete already, and then no further event would start the flush.
      followCandidates();
      return sdp;
    },

    async receive(call) {
      const applied = peer.remoteDescription;
      const theirs = findDescription(call, !isCaller);
      if (!isAlive() || !call.ice || !applied || !theirs) return;
      const { media } = parseSdp(theirs);
      const known = parseSdp(applied.sdp).media;
      const ufrag = media[0]?.ufrag;
      // Candidates belong to one generation. Those of a description that the peer has not applied
      // yet are left for a later call of `receive`.
      if (ufrag === undefined || ufrag !== known[0]?.ufrag) return;
      if (ufrag !== remoteUfrag) {
        remoteUfrag = ufrag;
        added.clear();
      }
      for (const section of media) {
        for (const line of section.candidates) {
          // Sections may hold identical lines, so the index is part of the key: one line in
          // sections 0 and 1 is added twice.
          const key = `${section.index}:${line}`;
          if (added.has(key) || known[section.index]?.lines.includes(line)) continue;
          // While an earlier candidate was being added, the call may have ended or another
          // `receive` may have moved on to a newer generation.
          if (!isAlive() || remoteUfrag !== ufrag) return;
          await peer.addIceCandidate({
            candidate: line.slice("a=".length),
            sdpMid: section.mid ?? null,
            sdpMLineIndex: section.index,
            usernameFragment: section.ufrag ?? null,
          });
          // Noted only after success, so that a candidate the peer refused is tried again next
          // time.
          added.add(key);
        }
      }
    },
  };
}
