/*
 * Checks the image watermark settings and the lookup that leads from a watermark back to the
 * people who received the image. Settings are read with `updatedAt` and written without it. A
 * lookup by token has its own request shape, while the result names the method used and lists the
 * matches.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
  IdString,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  shownName,
} from "../fields";

export const ImageWatermarkSettings = z.object({
  enabled: z.boolean(),
  visibleEnabled: z.boolean(),
  invisibleEnabled: z.boolean(),
  updatedAt: z.nullable(OffsetDateTime),
});
export type ImageWatermarkSettings = z.infer<typeof ImageWatermarkSettings>;

/**
 * The refinement binds only while `enabled` is true: both methods false is then refused. With
 * `enabled` false the same pair passes, so switching the feature off needs no method.
 */
export const ImageWatermarkSettingsUpdate = checked(
  z.omit(ImageWatermarkSettings, { updatedAt: true }),
  z.refine(
    (body) => !body.enabled || body.visibleEnabled || body.invisibleEnabled,
    "At least one watermark method must be enabled",
  ),
);
export type ImageWatermarkSettingsUpdate = z.infer<typeof ImageWatermarkSettingsUpdate>;

/**
 * Trimming and upper-casing must come before the pattern, which knows only capitals: "
 * od-0123-4567-89ab-cdef " becomes "OD-0123-4567-89AB-CDEF" and passes, while a token of three
 * groups fails.
 */
export const WatermarkTokenLookup = z.object({
  token: checked(z.string(), z.trim(), z.toUpperCase(), z.regex(/^OD(?:-[0-9A-F]{4}){4}$/)),
});
export type WatermarkTokenLookup = z.infer<typeof WatermarkTokenLookup>;

/** One delivery of a watermarked image to one person. */
export const WatermarkMatch = z.object({
  attachmentId: z.nullable(IdString),
  userId: z.nullable(z.string()),
  token: z.string(),
  fileName: shownName(z.string()),
  displayName: shownName(z.string()),
  email: z.string(),
  deliveryCount: PositiveInteger,
  firstDeliveredAt: DateTime,
  lastDeliveredAt: DateTime,
  confidence: z._default(z.nullable(checked(z.number(), z.minimum(-1), z.maximum(1))), null),
});
export type WatermarkMatch = z.infer<typeof WatermarkMatch>;

/**
 * A longer list than 100 matches fails the check as a whole; it is not cut short.
 */
export const WatermarkLookupResult = z.object({
  method: oneOf(["visible_token", "invisible_watermark"]),
  matches: list(WatermarkMatch, 0, 100),
  historicalCoverageLimited: z.boolean(),
});
export type WatermarkLookupResult = z.infer<typeof WatermarkLookupResult>;
