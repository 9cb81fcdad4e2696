/*
 * Drives `negotiateCallRecovery` through its rounds with a fake peer that writes each request into
 * `made`. The tests pass in the call as the server would have it and carry `cache` from step to
 * step, as a device does. The clock is faked because a state that repeats within two seconds is
 * skipped.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { DirectCall } from "../contracts/calls";
import { negotiateCallRecovery, type RecoveryNegotiation } from "./recovery";

const participant = { id: "u", displayName: "u", status: "active" } as const;
/**
 * Both sides are the same participant: the role comes from the flag given to `step`, not from the
 * call.
 */
const aCall = (round: number, offer: string | null, answer: string | null): DirectCall => ({
  id: "1b4e28ba-2fa1-41d2-883f-0016d3cca427",
  conversationId: "dm",
  organizationId: "team",
  caller: participant,
  callee: participant,
  callerDeviceId: "1b4e28ba-2fa1-41d2-883f-0016d3cca428",
  calleeDeviceId: "1b4e28ba-2fa1-41d2-883f-0016d3cca429",
  mode: "audio",
  status: "accepted",
  reason: null,
  offer: "first",
  answer: "first",
  createdAt: 0,
  expiresAt: 0,
  callerSeenAt: 0,
  calleeSeenAt: 0,
  recovery: { round, startedAt: 0, offer, answer },
});

let cache: RecoveryNegotiation;
let made: string[];
const post = vi.fn(async () => null);
const resetMedia = vi.fn();

/** A connection that only notes what is asked of it. */
let signalingState: RTCSignalingState = "stable";
const peer = {
  get signalingState() {
    return signalingState;
  },
  restartIce: () => void made.push("restart"),
  createOffer: async () => ({ type: "offer", sdp: "" }) as const,
  createAnswer: async () => ({ type: "answer", sdp: "" }) as const,
  setLocalDescription: async (set?: RTCLocalSessionDescriptionInit) => void made.push(`local ${set?.type}`),
  setRemoteDescription: async ({ type }: RTCSessionDescriptionInit) => void made.push(`remote ${type}`),
};

const step = (caller: boolean, call: DirectCall) =>
  negotiateCallRecovery({
    peer,
    call,
    caller,
    cache,
    isCurrent: () => true,
    // The text holds the number of peer operations so far, "description 2" after a restart and a
    // local offer, so a description made anew would differ from the first.
    gather: async () => `description ${made.length}`,
    post,
    resetMedia,
  });

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  cache = { local: null, remoteRound: 0 };
  made = [];
  signalingState = "stable";
});
afterEach(() => {
  vi.useRealTimers();
  vi.clearAllMocks();
});

test("the caller makes one offer for a round, sends it again when it was lost, and takes the answer once", async () => {
  await step(true, aCall(2, null, null));
  // No time has passed and the state is the same, so this step returns before it posts.
  await step(true, aCall(2, null, null));
  expect([made, post.mock.calls.length, resetMedia.mock.calls.length]).toEqual([
    ["restart", "local offer"],
    1,
    1,
  ]);
  // At exactly 2000 ms the pause is over: the step posts again, with the description kept in
  // `cache`.
  vi.advanceTimersByTime(2000);
  await step(true, aCall(2, null, null));
  expect([made.length, post.mock.calls[0], post.mock.calls.length]).toEqual([2, post.mock.calls[1], 2]);

  // The fake peer never changes its own state, and an answer is applied only in this one.
  signalingState = "have-local-offer";
  await step(true, aCall(2, "offer", "answer"));
  // Gets past the pause, so that only `remoteRound` keeps the answer from being applied twice.
  vi.advanceTimersByTime(2000);
  await step(true, aCall(2, "offer", "answer"));
  expect([made.at(-1), made.length, cache.remoteRound]).toEqual(["remote answer", 3, 2]);
});

test("the callee waits for the offer and answers it once; an answer without an offer of one's own is a mistake", async () => {
  await step(false, aCall(1, null, null));
  expect(made).toEqual([]);
  await step(false, aCall(1, "offer", null));
  // The answer makes this a new state, which the pause does not hold back; the callee simply has
  // nothing left to send.
  await step(false, aCall(1, "offer", "answer"));
  expect([made, post.mock.calls.length]).toEqual([["remote offer", "local answer"], 1]);
  // An empty cache stands for a device that made no offer in round 3.
  cache = { local: null, remoteRound: 0 };
  await expect(step(true, aCall(3, "offer", "answer"))).rejects.toThrow("일치하지 않습니다");
});
