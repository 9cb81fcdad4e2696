/*
 * Checks which server addresses the call settings accept, trying every address once as STUN and
 * once as TURN.
 */
import { expect, it } from "vitest";
import { CallAdminSettingsUpdate } from "./calls";

/**
 * The other fields are fixed at valid values, so the result depends on the addresses alone.
 */
const isAccepted = (stunUrls: string[], turnUrls: string[]) =>
  CallAdminSettingsUpdate.safeParse({
    audioEnabled: true,
    videoEnabled: true,
    stunUrls,
    turnUrls,
    turnUsername: "",
    revision: 0,
  }).success;

// The last row has a label of 64 characters, one more than a domain label may have.
it.each([
  ["stun:stun.haeon.example:3478", true, false],
  ["STUNS:[::1]", true, false],
  ["stun:10.0.0.1:65535", true, false],
  ["stun:999.1.1.1", false, false],
  ["stun:[12:zz]", false, false],
  ["stun:haeon.example:0", false, false],
  ["stun:haeon.example:65536", false, false],
  ["stun:haeon.example?transport=udp", false, false],
  ["turn:turn.haeon.example.?transport=udp", false, true],
  ["turns:turn.haeon.example:5349?transport=tcp", false, true],
  ["turns:turn.haeon.example?transport=udp", false, false],
  ["turn:-haeon.example", false, false],
  [`turn:${"a".repeat(64)}.example`, false, false],
])("takes %s as STUN: %s, as TURN: %s", (address, isStun, isTurn) => {
  expect([isAccepted([address], []), isAccepted([], [address])]).toEqual([isStun, isTurn]);
});
