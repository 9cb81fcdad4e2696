/*
 * Tests which update answers are accepted and how a size is written. Each row lays a change over a
 * valid answer without an update, so a rejected row shows the one rule it breaks.
 */
import { expect, it } from "vitest";
import { formatUpdateSize, parseMobileUpdateState } from "./update-state";

const current = { configured: true, available: false, currentVersion: "2.4.0", currentVersionCode: 20_400 };
/**
 * Laid over current, this makes a valid offer: 20_500 is above the installed 20_400 and not below
 * the minimum of 20_300.
 */
const release = {
  available: true,
  versionName: "2.5.0",
  versionCode: 20_500,
  minimumVersionCode: 20_300,
  size: 31_980_544,
  publishedAt: "2026-12-14T09:00:00+09:00",
};

it.each([
  ["no update", {}, true],
  ["no update, with a recommendation", { recommendedVersion: "2.5.0" }, true],
  ["an update", release, true],
  ["an update that is being installed", { ...release, status: "install_started" }, true],
  ["an update without a size", { ...release, size: undefined }, false],
  ["an update that is not offered", { ...release, available: false }, false],
  ["an update to the same version", { ...release, versionCode: 20_400 }, false],
  ["an update that nobody vouches for", { ...release, configured: false }, false],
  ["an update older than what it asks for", { ...release, minimumVersionCode: 20_501 }, false],
  ["an installation of nothing", { status: "install_started" }, false],
  ["a version with a leading zero", { currentVersion: "2.04.0" }, false],
  ["an unknown field", { channel: "beta" }, false],
])("checks what the app says of updates: %s", (_, change, valid) => {
  // Wrapped in a function because toThrow has to make the call itself; the valid rows also check
  // that parsing changes nothing.
  const parse = () => parseMobileUpdateState({ ...current, ...change });
  if (valid) expect(parse()).toEqual({ ...current, ...change });
  else expect(parse).toThrow("앱 업데이트 상태가 올바르지 않습니다.");
});

it("tells the size as the device does", () => {
  expect(formatUpdateSize(10 * 1_048_576)).toBe("10.0 MB");
});
