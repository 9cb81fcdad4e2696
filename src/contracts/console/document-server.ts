import * as z from "zod";
import { CollaboraSettings } from "../documents";
import { DateTime } from "../fields";

export const CollaboraAdminSettings = CollaboraSettings.extend({ updatedAt: DateTime.nullable() });
export type CollaboraAdminSettings = z.infer<typeof CollaboraAdminSettings>;

/** Saves the connection to the document server, or only tries it out. */
export const CollaboraSettingsUpdate = CollaboraAdminSettings.pick({ mode: true, serverUrl: true }).refine(
  (body) => body.mode === "disabled" || body.serverUrl !== null,
  { path: ["serverUrl"], message: "An enabled Collabora integration requires a server URL" },
);
export type CollaboraSettingsUpdate = z.infer<typeof CollaboraSettingsUpdate>;

export const CollaboraTestResult = z.object({
  actionCount: z.int().min(1),
  latencyMs: z.int().min(0).max(30_000),
});
export type CollaboraTestResult = z.infer<typeof CollaboraTestResult>;
