import * as z from "zod";
import { DateTime, IdString, OffsetDateTime } from "../fields";

export const ImageWatermarkSettings = z.object({
  enabled: z.boolean(),
  visibleEnabled: z.boolean(),
  invisibleEnabled: z.boolean(),
  updatedAt: OffsetDateTime.nullable(),
});
export type ImageWatermarkSettings = z.infer<typeof ImageWatermarkSettings>;

export const ImageWatermarkSettingsUpdate = ImageWatermarkSettings.omit({ updatedAt: true }).refine(
  (body) => !body.enabled || body.visibleEnabled || body.invisibleEnabled,
  "At least one watermark method must be enabled",
);
export type ImageWatermarkSettingsUpdate = z.infer<typeof ImageWatermarkSettingsUpdate>;

export const WatermarkTokenLookup = z.object({
  token: z
    .string()
    .trim()
    .toUpperCase()
    .regex(/^OD(?:-[0-9A-F]{4}){4}$/),
});
export type WatermarkTokenLookup = z.infer<typeof WatermarkTokenLookup>;

/** One delivery of a watermarked image to one person. */
export const WatermarkMatch = z.object({
  attachmentId: IdString.nullable(),
  userId: z.string().nullable(),
  token: z.string(),
  fileName: z.string(),
  displayName: z.string(),
  email: z.string(),
  deliveryCount: z.int().min(1),
  firstDeliveredAt: DateTime,
  lastDeliveredAt: DateTime,
  confidence: z.number().min(-1).max(1).nullable().default(null),
});
export type WatermarkMatch = z.infer<typeof WatermarkMatch>;

export const WatermarkLookupResult = z.object({
  method: z.enum(["visible_token", "invisible_watermark"]),
  matches: z.array(WatermarkMatch).max(100),
  historicalCoverageLimited: z.boolean(),
});
export type WatermarkLookupResult = z.infer<typeof WatermarkLookupResult>;
