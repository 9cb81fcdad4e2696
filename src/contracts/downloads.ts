import * as z from "zod";

export const DesktopArtifact = z.enum([
  "windows",
  "windows-portable",
  "mac-x64",
  "mac-arm64",
  "linux-appimage",
  "linux-deb",
]);
export type DesktopArtifact = z.infer<typeof DesktopArtifact>;

export const DesktopDownloads = z.object({
  artifacts: z
    .array(
      z.object({
        artifact: DesktopArtifact,
        version: z.string().regex(/^\d+\.\d+\.\d+$/),
        available: z.boolean(),
        sizeBytes: z.int().positive().nullable(),
        dmgAvailable: z.boolean().optional(),
        notarized: z.boolean().optional(),
      }),
    )
    .length(DesktopArtifact.options.length),
});
export type DesktopDownloads = z.infer<typeof DesktopDownloads>;
