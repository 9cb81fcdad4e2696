/*
 * Describes the virus scanning status that administrators read; the update is picked from it, so
 * the switch is all a change can carry.
 */
import * as z from "zod/mini";
import { Count, OffsetDateTime } from "../fields";

export const AntivirusStatus = z.object({
  enabled: z.boolean(),
  pendingFiles: Count,
  infectedFiles: Count,
  failedFiles: Count,
  lastCompletedAt: z.nullable(OffsetDateTime),
  updatedAt: z.nullable(OffsetDateTime),
});
export type AntivirusStatus = z.infer<typeof AntivirusStatus>;

export const AntivirusUpdate = z.pick(AntivirusStatus, { enabled: true });
export type AntivirusUpdate = z.infer<typeof AntivirusUpdate>;
