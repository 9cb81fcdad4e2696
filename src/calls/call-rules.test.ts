/*
 * Checks the three pure rules of a call: when it is overdue, what a device tells the server next,
 * and which phase follows from news. Each table starts from one base object, and a row changes
 * only the facts that matter to it. Time is passed in as plain milliseconds, so no clock has to be
 * faked.
 */
import { expect, it } from "vitest";
import { chooseStep, findOverdue, findPhase } from "./call-rules";

/**
 * Overdue in no phase: ringsForMs is 1 just above its limit of 0. Each row has to bring its own
 * reason.
 */
const standing = { lastedMs: 0, ringsForMs: 1, canRecover: true };

// The limits themselves are still allowed: 30_000 passes and 30_001 does not. Without recovery the
// limit for "recovering" drops from 45 to 20 seconds. Other rows show what a phase ignores:
// "ringing" takes no notice of lastedMs, and "talking" goes on after ten hours even with a
// negative ringsForMs.
it.each([
  ["ringing", { ringsForMs: 0 }, "unanswered"],
  ["calling", { ringsForMs: 0 }, "unanswered"],
  ["ringing", { lastedMs: 100_000 }, undefined],
  ["connecting", { lastedMs: 30_000 }, undefined],
  ["connecting", { lastedMs: 30_001 }, "unconnected"],
  ["recovering", { lastedMs: 45_000 }, undefined],
  ["recovering", { lastedMs: 45_001 }, "unrecovered"],
  ["recovering", { lastedMs: 20_000, canRecover: false }, undefined],
  ["recovering", { lastedMs: 20_001, canRecover: false }, "disconnected"],
  ["talking", { lastedMs: 36_000_000, ringsForMs: -1 }, undefined],
  // The server ends the ringing of a call that somebody is taking.
  ["answering", { ringsForMs: -1 }, undefined],
] as const)("a call that is %s with %j is overdue: %s", (phase, change, expected) => {
  expect(findOverdue({ ...standing, ...change, phase })).toBe(expected);
});

/**
 * The heartbeat is one millisecond short of its 20_000. Both restart times already stand at the
 * pause of 12_000, so changing the phase to "recovering" is enough for a restart.
 */
const healthy = {
  phase: "talking",
  isParty: true,
  isConnected: true,
  isKnownConnected: true,
  sinceHeartbeatMs: 19_999,
  wantsRestart: false,
  sinceRestartMs: 12_000,
  roundMs: 12_000,
} as const;

// Rows come in pairs around a limit. A wanted restart goes out although roundMs is 0, but is held
// back when the last one was told 11_999 ms ago. A heartbeat that is due is left out on a device
// that is not the party.
it.each([
  ["nothing is due", {}, "look"],
  ["a heartbeat is due", { sinceHeartbeatMs: 20_000 }, "heartbeat"],
  ["another device has the call", { sinceHeartbeatMs: 20_000, isParty: false }, "look"],
  ["the devices have just reached each other", { isKnownConnected: false }, "heartbeat"],
  ["the connection broke", { phase: "recovering", wantsRestart: true, roundMs: 0 }, "restart"],
  ["that was told a moment ago", { phase: "recovering", wantsRestart: true, sinceRestartMs: 11_999 }, "look"],
  ["a restart has come to nothing", { phase: "recovering" }, "restart"],
  ["a restart is under way", { phase: "recovering", roundMs: 11_999 }, "look"],
] as const)("when %s, the device's next step follows", (_, change, expected) => {
  expect(chooseStep({ ...healthy, ...change })).toBe(expected);
});

/**
 * Taken as it stands, this gives "talking" whatever the phase before.
 */
const accepted = { status: "accepted", isCaller: true, isConnected: true, isWhole: true } as const;

// The first column is the phase before the news, and it matters: a call without a connection is
// "connecting" after "calling" but "recovering" after "talking". Likewise, a ringing call stays
// "answering" on the callee's device once it is being taken there.
it.each([
  ["placing", { status: "ringing" }, "calling"],
  ["none", { status: "ringing", isCaller: false }, "ringing"],
  ["answering", { status: "ringing", isCaller: false }, "answering"],
  ["calling", { isConnected: false }, "connecting"],
  ["connecting", {}, "talking"],
  ["talking", { isConnected: false }, "recovering"],
  // The other side has begun a restart.
  ["talking", { isWhole: false }, "recovering"],
  ["recovering", { isConnected: false }, "recovering"],
  ["recovering", {}, "talking"],
] as const)("a call that was %s, with %j, is %s now", (phase, change, expected) => {
  expect(findPhase({ ...accepted, ...change, phase })).toBe(expected);
});
