/*
 * Checks the contrast calculation and the rules for banners, announcements and registration
 * settings. Most cases spread a valid body, change a field or two and look for the expected issue
 * in the verdict. The last test looks at the parsed value instead, because there the schema
 * changes its input.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { computeContrastRatio } from "./announcements";
import { AnnouncementBannerUpdate, AnnouncementCreate, AnnouncementUpdate } from "./console/announcements";
import { RegistrationSettingsUpdate } from "./console/registration";
import { verdict } from "./verdict";

/**
 * Black on white has the highest possible contrast, so the bodies that spread this pass the color
 * rule unless a case overrides a color.
 */
const colors = { backgroundColor: "#FFFFFF", textColor: "#000000", allowDismissal: true };
/**
 * Empty title and text are valid only because the banner is off; the case that turns it on gets an
 * issue for each.
 */
const banner = { enabled: false, title: "", text: "", ...colors };
/**
 * Valid for creating. The update cases add `expectedRevision` to it.
 */
const announcement = {
  title: "Maintenance",
  text: "Tonight",
  publicationState: "published",
  startsAt: "2026-05-01T09:00:00Z",
  endsAt: null,
  displayOrder: 0,
  ...colors,
};
/**
 * Not valid as it stands: a public server with account creation on needs at least one email
 * domain. The cases that expect another outcome change `publicServer` or the domain list.
 */
const registration = {
  accountCreationEnabled: true,
  localAccountCreationEnabled: true,
  allowedEmailDomains: [],
  publicServer: true,
  emailInvitationsEnabled: true,
  invitationExpiryHours: 24,
};

// The ratio is (lighter + 0.05) / (darker + 0.05) in relative luminance, so black and white give
// 1.05 / 0.05 = 21 and equal colors give 1. The pairs put the darker color first in some rows and
// the lighter first in another, so the result must not depend on the order.
test.each([
  ["#000000", "#ffffff", 21],
  ["#FFFFFF", "#FFFFFF", 1],
  ["#777777", "#FFFFFF", 4.48],
  ["#FFFFFF", "#2F5FD0", 5.7],
])("%s on %s has the contrast %d", (text, background, ratio) => {
  // One digit of precision allows a difference of less than 0.05, so 4.48 here does not settle on
  // which side of 4.5 a color falls; the banner cases below do that.
  expect(computeContrastRatio(text, background)).toBeCloseTo(ratio, 1);
});

// The two greys lie on either side of the 4.5:1 limit: #767676 passes and #777777, at about 4.48,
// fails. The color rule holds even while the banner is off, unlike the rules for a missing title
// or text. "archived" is refused when creating but accepted when updating.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["an empty banner that is off", AnnouncementBannerUpdate, banner, "accepted"],
  [
    "an empty banner that is on",
    AnnouncementBannerUpdate,
    { ...banner, enabled: true, title: " " },
    "title: Banner title is required when the banner is enabled\n" +
      "text: Banner text is required when the banner is enabled",
  ],
  [
    "a banner title of two lines",
    AnnouncementBannerUpdate,
    { ...banner, title: "a\nb" },
    "title: Banner title must be a single line",
  ],
  ["readable grey", AnnouncementBannerUpdate, { ...banner, textColor: "#767676" }, "accepted"],
  [
    "pale grey, even on a banner that is off",
    AnnouncementBannerUpdate,
    { ...banner, textColor: "#777777" },
    "textColor: Banner colors must have a contrast ratio of at least 4.5:1",
  ],
  ["an announcement without an end", AnnouncementCreate, announcement, "accepted"],
  [
    "an announcement that ends as it starts",
    AnnouncementCreate,
    { ...announcement, endsAt: announcement.startsAt },
    "endsAt: Announcement end time must be later than its start time",
  ],
  [
    "an announcement nobody can read",
    AnnouncementUpdate,
    { ...announcement, textColor: "#FFFFFF", expectedRevision: 1 },
    "textColor: Announcement colors must have a contrast ratio of at least 4.5:1",
  ],
  [
    "an announcement born archived",
    AnnouncementCreate,
    { ...announcement, publicationState: "archived" },
    "publicationState: A new announcement cannot start archived",
  ],
  [
    "an announcement archived later",
    AnnouncementUpdate,
    { ...announcement, publicationState: "archived", expectedRevision: 1 },
    "accepted",
  ],
  [
    "registration open to the whole world",
    RegistrationSettingsUpdate,
    registration,
    "allowedEmailDomains: At least one email domain is required when public registration is enabled",
  ],
  [
    "no domain on a closed server",
    RegistrationSettingsUpdate,
    { ...registration, publicServer: false },
    "accepted",
  ],
  [
    "a domain of one label",
    RegistrationSettingsUpdate,
    { ...registration, allowedEmailDomains: ["localhost"] },
    "allowedEmailDomains.0: A valid email domain is required",
  ],
])("%s", (_name, record, body, expected) => {
  // The expected text may be a part of the verdict, so a case does not fail when further issues
  // are reported beside it.
  expect(verdict(record, body)).toContain(expected);
});

// "Example.com" and "example.com " become the same domain once case and the trailing space are
// removed, so three entries leave two. The result is sorted: "a.example.org" comes first although
// it was given second.
test("allowed domains are kept once and in order", () => {
  const allowedEmailDomains = ["Example.com", "a.example.org", "example.com "];
  expect(
    RegistrationSettingsUpdate.parse({ ...registration, allowedEmailDomains }).allowedEmailDomains,
  ).toEqual(["a.example.org", "example.com"]);
});
