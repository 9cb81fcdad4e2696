/*
 * Defines the bodies that change the site's branding and upload its images as base64, whose limits
 * count encoded characters: 180,000 hold about 135,000 bytes, and 2,800,000 about 2,100,000.
 */
import * as z from "zod/mini";
import { oneOf, text } from "../fields";
import { Branding } from "../site";

export const BrandingUpdate = z.omit(Branding, {
  brandImageUpdatedAt: true,
  faviconUpdatedAt: true,
  updatedAt: true,
});
export type BrandingUpdate = z.infer<typeof BrandingUpdate>;

export const FaviconUpload = z.object({
  contentType: z.literal("image/png"),
  dataBase64: text(16, 180_000),
});
export type FaviconUpload = z.infer<typeof FaviconUpload>;

export const BrandImageUpload = z.object({
  contentType: oneOf(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: text(16, 2_800_000),
});
export type BrandImageUpload = z.infer<typeof BrandImageUpload>;
