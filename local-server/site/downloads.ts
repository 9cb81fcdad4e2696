/*
 * Describes the apps on offer and hands out a small text file for a download of any of them. The
 * list of desktop artifacts comes from the contract, so it grows with it, and appVersion is shared
 * with other answers that name the latest version.
 */
import { DesktopArtifact, DesktopDownloads } from "../../src/contracts/downloads";
import { type OpenCall, openRoute, type Route } from "../core/route";

export const appVersion = "2.4.1";

/** There is no installer on one machine: a file that says so arrives in its place. */
function offerInstaller(call: OpenCall, name: string): Response {
  const text = `The company's server has the Pellora app for ${name} here.\n`;
  const file = { fileName: `pellora-${name}.txt`, contentType: "text/plain" };
  return call.file({ ...file, bytes: new TextEncoder().encode(text) }, "attachment");
}

export const downloadRoutes: readonly Route[] = [
  openRoute("GET", "/desktop/downloads", (call) =>
    call.answer(DesktopDownloads, {
      artifacts: DesktopArtifact.options.map((artifact, index) => {
        // The portable Windows build is listed but marked as unavailable, and so has no size.
        const available = artifact !== "windows-portable";
        // Sizes are made up from the position: the first is 96,000,000 bytes and the third, at
        // index 2, is 98,500,000. Spreading false adds nothing, so artifacts other than those for
        // the Mac lack the last two fields.
        return {
          artifact,
          version: appVersion,
          available,
          sizeBytes: available ? 96_000_000 + index * 1_250_000 : null,
          ...(artifact.startsWith("mac") && { dmgAvailable: true, notarized: artifact === "mac-x64" }),
        };
      }),
    }),
  ),
  openRoute("GET", "/desktop/downloads/:artifact", (call) => offerInstaller(call, call.param("artifact"))),
  openRoute("GET", "/mobile/android/updates/latest.json", (call) =>
    call.http.json({
      version: appVersion,
      versionCode: 20_401,
      minimumVersionCode: 20_300,
      size: 31_980_544,
      publishedAt: "2026-12-14T09:00:00+09:00",
    }),
  ),
  openRoute("GET", "/mobile/android/download", (call) => offerInstaller(call, "android")),
];
