/*
 * Describes the answer that tells which desktop builds can be downloaded, with one entry expected
 * for each word of the artifact list.
 */
import * as z from "zod/mini";
import { checked, oneForEach, oneOf, PositiveInteger } from "./fields";

export const DesktopArtifact = oneOf([
  "windows",
  "windows-portable",
  "mac-x64",
  "mac-arm64",
  "linux-appimage",
  "linux-deb",
]);
export type DesktopArtifact = z.infer<typeof DesktopArtifact>;

/**
 * Six words mean exactly six entries: five or seven are refused. Adding a word above therefore
 * makes answers with the former number of entries fail.
 */
export const DesktopDownloads = z.object({
  artifacts: oneForEach(
    DesktopArtifact,
    z.object({
      artifact: DesktopArtifact,
      version: checked(z.string(), z.regex(/^\d+\.\d+\.\d+$/)),
      available: z.boolean(),
      sizeBytes: z.nullable(PositiveInteger),
      dmgAvailable: z.optional(z.boolean()),
      notarized: z.optional(z.boolean()),
    }),
  ),
});
export type DesktopDownloads = z.infer<typeof DesktopDownloads>;
