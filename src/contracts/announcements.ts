/*
 * Defines the schemas for site announcements and the single banner, and infers the types of the
 * same names from them, so changing a schema changes its type too. For both records, a plain
 * object holds the content fields, an extended object adds the revision, times and attachments,
 * and a cross-field check is attached last. Both cross-field checks share the contrast calculation
 * and report through the context they receive instead of throwing.
 */
import * as z from "zod/mini";
import {
  Count,
  checked,
  DateTime,
  HexColor,
  IdString,
  integer,
  list,
  oneOf,
  shownName,
  trimmedText,
} from "./fields";

/**
 * Needs the leading #, because the channels are read from positions 1, 3 and 5. The three weights
 * add up to 1, so white gives 1 and black gives 0.
 */
function relativeLuminance(color: string): number {
  const channel = (start: number) => {
    const value = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    // Undoes the sRGB encoding, which is linear for very dark values and a power curve above them.
    // For the hex pair 77, 119 / 255 is about 0.467 and becomes about 0.184.
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * channel(1) + 0.7152 * channel(3) + 0.0722 * channel(5);
}

/** The WCAG contrast ratio, 1 to 21, of two colours written #RRGGBB. */
export function computeContrastRatio(first: string, second: string): number {
  const [a, b] = [relativeLuminance(first), relativeLuminance(second)];
  // Dividing the lighter by the darker makes the argument order irrelevant, and the added 0.05
  // keeps black from causing a division by zero. White on black gives 1.05 / 0.05 = 21.
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

// A malformed colour has no ratio (NaN) and is reported by its own field only.
function isHardToRead(colors: { backgroundColor: string; textColor: string }): boolean {
  // A ratio of exactly 4.5 passes. On white, #777777 gives about 4.48 and counts as hard to read,
  // while #767676 gives about 4.54 and does not.
  return computeContrastRatio(colors.backgroundColor, colors.textColor) < 4.5;
}

/**
 * Without the m flag, ^ and $ match only the ends of the whole text, so a line break at any
 * position is refused.
 */
const singleLine = /^[^\r\n]*$/;

/**
 * An empty file is refused, and the largest size is 100 × 1024 × 1024 bytes. The address must
 * begin with this path, so an absolute URL fails.
 */
export const AnnouncementAttachment = z.object({
  id: IdString,
  fileName: shownName(trimmedText(1, 255)),
  contentType: trimmedText(1, 255),
  sizeBytes: integer(1, 104_857_600),
  url: checked(z.string(), z.startsWith("/api/v1/announcement-attachments/")),
  createdAt: DateTime,
});
export type AnnouncementAttachment = z.infer<typeof AnnouncementAttachment>;

export const maxAnnouncementTitleLength = 200;
export const maxAnnouncementLength = 8000;
/**
 * Bounds the display order on both sides of zero, so negative positions are valid.
 */
export const maxAnnouncementOrder = 10_000;

export const bannerFields = z.object({
  enabled: z.boolean(),
  title: checked(
    trimmedText(0, maxAnnouncementTitleLength),
    z.regex(singleLine, "Banner title must be a single line"),
  ),
  text: trimmedText(0, maxAnnouncementLength),
  backgroundColor: HexColor,
  textColor: HexColor,
  allowDismissal: z.boolean(),
});

/**
 * Each problem becomes its own issue, so an enabled banner that lacks both title and text gets two
 * at once. A disabled banner may leave both empty, but its colours are still checked.
 */
export function checkBanner(banner: z.infer<typeof bannerFields>, context: z.core.$RefinementCtx): void {
  const report = (field: keyof typeof banner, message: string) =>
    context.addIssue({ code: "custom", path: [field], message });
  if (banner.enabled && banner.title === "") {
    report("title", "Banner title is required when the banner is enabled");
  }
  if (banner.enabled && banner.text === "") {
    report("text", "Banner text is required when the banner is enabled");
  }
  if (isHardToRead(banner)) report("textColor", "Banner colors must have a contrast ratio of at least 4.5:1");
}

export const maxAnnouncementAttachments = 10;

/** The single site-wide banner. */
export const AnnouncementBanner = checked(
  z.extend(bannerFields, {
    revision: Count,
    updatedAt: z.nullable(DateTime),
    attachments: list(AnnouncementAttachment, 0, maxAnnouncementAttachments),
  }),
  z.superRefine(checkBanner),
);
export type AnnouncementBanner = z.infer<typeof AnnouncementBanner>;

export const PublicationState = oneOf(["draft", "published", "archived"]);
export type PublicationState = z.infer<typeof PublicationState>;

/**
 * Unlike the banner, an announcement needs a title and a text in every publication state, drafts
 * included, because both lengths start at 1.
 */
export const announcementFields = z.object({
  title: checked(
    trimmedText(1, maxAnnouncementTitleLength),
    z.regex(singleLine, "Announcement title must be a single line"),
  ),
  text: trimmedText(1, maxAnnouncementLength),
  publicationState: PublicationState,
  startsAt: z.nullable(DateTime),
  endsAt: z.nullable(DateTime),
  displayOrder: integer(-maxAnnouncementOrder, maxAnnouncementOrder),
  backgroundColor: HexColor,
  textColor: HexColor,
  allowDismissal: z.boolean(),
});

export function checkAnnouncement(
  announcement: z.infer<typeof announcementFields>,
  context: z.core.$RefinementCtx,
): void {
  const { startsAt, endsAt } = announcement;
  // Compared as texts, as the server does: the two must agree on what they refuse.
  if (startsAt !== null && endsAt !== null && endsAt <= startsAt) {
    // Equal times are refused too, while a null on either side skips the comparison. Text order
    // matches time order only when both values are written in the same form and zone.
    context.addIssue({
      code: "custom",
      path: ["endsAt"],
      message: "Announcement end time must be later than its start time",
    });
  }
  if (isHardToRead(announcement)) {
    context.addIssue({
      code: "custom",
      path: ["textColor"],
      message: "Announcement colors must have a contrast ratio of at least 4.5:1",
    });
  }
}

/** Names the revision that the person saw, so that nobody changes or closes an announcement unseen. */
export const AnnouncementRevisionRequest = z.object({ expectedRevision: Count });
export type AnnouncementRevisionRequest = z.infer<typeof AnnouncementRevisionRequest>;

export const Announcement = checked(
  z.extend(announcementFields, {
    id: IdString,
    revision: Count,
    createdAt: DateTime,
    updatedAt: DateTime,
    attachments: list(AnnouncementAttachment, 0, maxAnnouncementAttachments),
  }),
  z.superRefine(checkAnnouncement),
);
export type Announcement = z.infer<typeof Announcement>;

/** The announcements shown now, one after the other. */
export const AnnouncementBoard = z.object({
  announcements: list(Announcement, 0, 20),
  rotationIntervalSeconds: integer(5, 60),
  nextTransitionAt: z.nullable(DateTime),
});
export type AnnouncementBoard = z.infer<typeof AnnouncementBoard>;
