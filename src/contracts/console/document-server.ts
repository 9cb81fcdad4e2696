/*
 * Lets an administrator see, change and try the Collabora connection. The update takes only `mode`
 * and `serverUrl` from the settings, and its refinement allows a null `serverUrl` just when the
 * mode is "disabled"; with another mode the error lands on the `serverUrl` field.
 */
import * as z from "zod/mini";
import { CollaboraSettings } from "../documents";
import { checked, DateTime, integer, PositiveInteger } from "../fields";

export const CollaboraAdminSettings = z.extend(CollaboraSettings, { updatedAt: z.nullable(DateTime) });
export type CollaboraAdminSettings = z.infer<typeof CollaboraAdminSettings>;

/** Saves the connection to the document server, or only tries it out. */
export const CollaboraSettingsUpdate = checked(
  z.pick(CollaboraAdminSettings, { mode: true, serverUrl: true }),
  z.refine((body) => body.mode === "disabled" || body.serverUrl !== null, {
    path: ["serverUrl"],
    message: "An enabled Collabora integration requires a server URL",
  }),
);
export type CollaboraSettingsUpdate = z.infer<typeof CollaboraSettingsUpdate>;

/**
 * Needs at least one action, so a server that offers none cannot be reported in this shape.
 */
export const CollaboraTestResult = z.object({
  actionCount: PositiveInteger,
  latencyMs: integer(0, 30_000),
});
export type CollaboraTestResult = z.infer<typeof CollaboraTestResult>;
