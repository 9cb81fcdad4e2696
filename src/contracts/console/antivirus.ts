import * as z from "zod";
import { OffsetDateTime } from "../fields";

export const AntivirusStatus = z.object({
  enabled: z.boolean(),
  pendingFiles: z.int().min(0),
  infectedFiles: z.int().min(0),
  failedFiles: z.int().min(0),
  lastCompletedAt: OffsetDateTime.nullable(),
  updatedAt: OffsetDateTime.nullable(),
});
export type AntivirusStatus = z.infer<typeof AntivirusStatus>;

export const AntivirusUpdate = AntivirusStatus.pick({ enabled: true });
export type AntivirusUpdate = z.infer<typeof AntivirusUpdate>;
