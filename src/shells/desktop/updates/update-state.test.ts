/*
 * Pins down how versions are compared and how describeUpdate turns stored knowledge into what is
 * offered. The fixtures keep the server at 1.4.2 and the shell at 1.5.0, so an expected version
 * shows which source was used.
 */
import { expect, it } from "vitest";
import type { DesktopUpdateState } from "../../../lib/desktop-reports";
import { describeUpdate, initialKnowledge } from "./update-state";
import { compareVersions } from "./versions";

// Parts compare as numbers, so 10 beats 9; a suffix is ignored, and two numbers alone are no
// version.
it.each([
  ["1.4.0", "1.4.2", "outdated"],
  ["1.10.0", "1.9.9", "newer"],
  ["1.5.0-beta.2", "1.5.0", "current"],
  ["1.5", "1.5.0", "unknown"],
  [undefined, "1.5.0", "unknown"],
])("finds %s beside %s %s", (one, other, state) => {
  expect(compareVersions(one, other)).toBe(state);
});

const link = {
  artifact: "windows",
  version: "1.4.2",
  available: true,
  sizeBytes: null,
  href: "/w",
  label: "업데이트 받기",
} as const;
const known = { ...initialKnowledge, version: "1.4.0", links: [link] };
/**
 * Complete enough for a restart offer; the second argument of describeUpdate then decides whether
 * it counts.
 */
const status: DesktopUpdateState = {
  phase: "ready",
  currentVersion: "1.4.0",
  availableVersion: "1.5.0",
  percent: null,
  automatic: true,
};

it("offers the server's installer until the person puts that offer away", () => {
  const update = describeUpdate(known, false);
  expect(update).toMatchObject({
    visible: true,
    available: true,
    availableVersion: "1.4.2",
    downloads: [link],
  });
  // The key holds version 1.4.2, so the same offer stays hidden while 1.4.3 makes a new key and
  // shows again.
  const dismissed = { ...known, dismissedKey: update.noticeKey };
  expect(describeUpdate(dismissed, false).visible).toBe(false);
  expect(describeUpdate({ ...dismissed, links: [{ ...link, version: "1.4.3" }] }, false).visible).toBe(true);
  // Without installers there is no latest version, and an unknown comparison offers nothing.
  expect(describeUpdate({ ...known, links: [] }, false).available).toBe(false);
});

it("offers a restart only where the shell installs updates itself", () => {
  expect(describeUpdate({ ...known, status }, true)).toMatchObject({
    ready: true,
    availableVersion: "1.5.0",
  });
  // The shell's ready phase and its 1.5.0 are both disregarded here, leaving the server's offer.
  expect(describeUpdate({ ...known, status }, false)).toMatchObject({
    ready: false,
    availableVersion: "1.4.2",
  });
});

it("is silent about an update that waits for the app's end, unless its restart is held up", () => {
  const waiting = { ...status, installOnQuit: true };
  expect(describeUpdate({ ...known, status: waiting }, true).visible).toBe(false);
  // The same planned installation becomes news again once the restart is blocked.
  expect(describeUpdate({ ...known, status: { ...waiting, restartBlocked: true } }, true).visible).toBe(true);
});
