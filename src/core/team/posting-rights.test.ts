/*
 * Checks the order in which `canPostInChannel` decides: an archived channel is closed to
 * everybody, then `publishes` settles it wherever it is defined, and only otherwise do policy and
 * manager count.
 */
import { expect, it } from "vitest";
import { canPostInChannel } from "./posting-rights";

it.each([
  ["anyone in an open channel", {}, {}, true],
  ["no member in a restricted channel", { postingPolicy: "restricted" }, {}, false],
  ["its manager in a restricted channel", { postingPolicy: "restricted" }, { managesChannel: true }, true],
  ["nobody in an archived channel", { archivedAt: "2026-01-01T00:00:00Z" }, { managesChannel: true }, false],
  ["only publishers in the onboarding team", {}, { managesChannel: true, publishes: false }, false],
  ["publishers, whatever the channel's policy", { postingPolicy: "restricted" }, { publishes: true }, true],
] as const)("lets %s write", (_who, channel, rights, allowed) => {
  // Rows name only what differs from an unarchived channel and somebody who does not manage it.
  expect(canPostInChannel({ archivedAt: null, ...channel }, { managesChannel: false, ...rights })).toBe(
    allowed,
  );
});
