/*
 * Runs buildDesktopUpdateLinks over one fixed list of artifacts for several platforms and compares
 * addresses and labels as joined text.
 */
import { expect, it } from "vitest";
import type { DesktopDownloads } from "../../../contracts/downloads";
import { buildDesktopUpdateLinks } from "./update-links";

// The Mac without a known processor gets both builds with telling labels, while "arm" gets one
// with the plain label. Windows finds nothing because its installer is unavailable and the
// portable build is no substitute.
it.each([
  ["darwin", "arm", ["/api/v1/desktop/downloads/mac-arm64?format=dmg 업데이트 받기"]],
  [
    "darwin",
    "",
    [
      "/api/v1/desktop/downloads/mac-arm64?format=dmg 업데이트 받기 · Apple Silicon",
      "/api/v1/desktop/downloads/mac-x64 업데이트 받기 · Intel Mac",
    ],
  ],
  ["win32", "", []],
  ["linux", "", ["/api/v1/desktop/downloads/linux-deb 업데이트 받기"]],
  ["freebsd", "", []],
])("finds the updates for %s %s", (platform, architecture, links) => {
  // Artifacts are available unless a row says otherwise.
  const artifact = (name: DesktopDownloads["artifacts"][number]["artifact"], more = {}) => ({
    artifact: name,
    version: "1.2.3",
    available: true,
    sizeBytes: 1,
    ...more,
  });
  // Just mac-arm64 has a disk image, so its address alone carries the format.
  const downloads: DesktopDownloads = {
    artifacts: [
      artifact("windows", { available: false }),
      artifact("windows-portable"),
      artifact("mac-x64"),
      artifact("mac-arm64", { dmgAvailable: true }),
      artifact("linux-appimage"),
      artifact("linux-deb"),
    ],
  };
  const found = buildDesktopUpdateLinks(downloads, platform, architecture);
  expect(found.map(({ href, label }) => `${href} ${label}`)).toEqual(links);
});
