import * as z from "zod";
import { DateTime, HexColor, IdString, SafeLink } from "./fields";

/** The service's name, texts, pictures and links; an empty link is offered nowhere. */
export const Branding = z.object({
  serviceName: z.string().trim().min(1).max(60),
  siteDescription: z.string().trim().max(250),
  brandMark: z.string().trim().min(1).max(4),
  onboardingName: z.string().trim().min(1).max(120),
  customBrandingEnabled: z.boolean(),
  brandText: z.string().trim().max(500),
  brandImageUpdatedAt: DateTime.nullable(),
  askCommunityEnabled: z.boolean(),
  communityLink: SafeLink,
  helpLink: SafeLink,
  termsLink: SafeLink,
  privacyLink: SafeLink,
  aboutLink: SafeLink,
  forgotPasswordLink: SafeLink,
  reportProblemLink: SafeLink,
  appDownloadLink: SafeLink,
  androidAppDownloadLink: SafeLink,
  iosAppDownloadLink: SafeLink,
  faviconUpdatedAt: DateTime.nullable(),
  updatedAt: DateTime.nullable(),
});
export type Branding = z.infer<typeof Branding>;

export const BrandingUpdate = Branding.omit({
  brandImageUpdatedAt: true,
  faviconUpdatedAt: true,
  updatedAt: true,
});
export type BrandingUpdate = z.infer<typeof BrandingUpdate>;

export const FaviconUpload = z.object({
  contentType: z.literal("image/png"),
  dataBase64: z.string().min(16).max(180_000),
});
export type FaviconUpload = z.infer<typeof FaviconUpload>;

export const BrandImageUpload = z.object({
  contentType: z.enum(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: z.string().min(16).max(2_800_000),
});
export type BrandImageUpload = z.infer<typeof BrandImageUpload>;

/** Which ways of signing in and signing up the sign-in page offers. */
export const RegistrationFlags = z.object({
  localLoginEnabled: z.boolean(),
  localSignupEnabled: z.boolean(),
  invitationSignupEnabled: z.boolean(),
});
export type RegistrationFlags = z.infer<typeof RegistrationFlags>;

const AccountEmail = z.string().trim().toLowerCase().max(320).pipe(z.email());
const NewPassword = z.string().min(12).max(128);

export const LocalSessionCreate = z.object({ email: AccountEmail, password: z.string().min(1).max(128) });
export type LocalSessionCreate = z.infer<typeof LocalSessionCreate>;

/** Asks for a sign-up link, either for oneself or, as an administrator, for somebody else. */
export const RegistrationRequest = z.object({ email: AccountEmail });
export type RegistrationRequest = z.infer<typeof RegistrationRequest>;

/** Asks whether the token of a sign-up or password link still holds. */
export const TokenCheckRequest = z.object({ token: z.string() });
export type TokenCheckRequest = z.infer<typeof TokenCheckRequest>;

export const LocalAccountCreate = z.object({
  token: z.string().regex(/^[A-Za-z0-9_-]{43}$/),
  displayName: z.string().trim().min(1).max(80),
  password: NewPassword,
});
export type LocalAccountCreate = z.infer<typeof LocalAccountCreate>;

export const LocalPasswordReset = z.object({
  token: z.string().regex(/^ppr_[A-Za-z0-9_-]{43}$/),
  password: NewPassword,
});
export type LocalPasswordReset = z.infer<typeof LocalPasswordReset>;

export const RegistrationTokenCheck = z.object({
  valid: z.boolean(),
  email: z.email().nullable(),
  expiresAt: DateTime.nullable(),
});
export type RegistrationTokenCheck = z.infer<typeof RegistrationTokenCheck>;

export const PasswordResetTokenCheck = z.object({ valid: z.boolean(), expiresAt: DateTime.nullable() });
export type PasswordResetTokenCheck = z.infer<typeof PasswordResetTokenCheck>;

const domainLabel = "[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?";

export const EmailDomain = z
  .string()
  .trim()
  .toLowerCase()
  .max(253)
  .regex(new RegExp(`^(?:${domainLabel}\\.)+${domainLabel}$`), "A valid email domain is required");

const registrationFields = z.object({
  accountCreationEnabled: z.boolean(),
  localAccountCreationEnabled: z.boolean(),
  allowedEmailDomains: z
    .array(EmailDomain)
    .max(100)
    .transform((domains) => [...new Set(domains)].sort()),
  publicServer: z.boolean(),
  emailInvitationsEnabled: z.boolean(),
  invitationExpiryHours: z.int().min(1).max(720),
});

function limitsPublicRegistration(settings: z.infer<typeof registrationFields>): boolean {
  const isPublic =
    settings.accountCreationEnabled && settings.localAccountCreationEnabled && settings.publicServer;
  return !isPublic || settings.allowedEmailDomains.length > 0;
}

const domainRequired = {
  path: ["allowedEmailDomains"],
  message: "At least one email domain is required when public registration is enabled",
};

export const RegistrationSettings = registrationFields
  .extend({ updatedAt: DateTime.nullable() })
  .refine(limitsPublicRegistration, domainRequired);
export type RegistrationSettings = z.infer<typeof RegistrationSettings>;

export const RegistrationSettingsUpdate = registrationFields.refine(limitsPublicRegistration, domainRequired);
export type RegistrationSettingsUpdate = z.infer<typeof RegistrationSettingsUpdate>;

export const RegistrationInvitation = z.object({
  id: z.uuid(),
  email: z.email(),
  kind: z.enum(["administrator", "self_signup"]),
  status: z.enum(["pending", "accepted", "revoked", "expired"]),
  expiresAt: DateTime,
  createdAt: DateTime,
  acceptedAt: DateTime.nullable(),
});
export type RegistrationInvitation = z.infer<typeof RegistrationInvitation>;

export const RegistrationInvitationList = z.object({ invitations: z.array(RegistrationInvitation).max(200) });
export type RegistrationInvitationList = z.infer<typeof RegistrationInvitationList>;

function relativeLuminance(color: string): number {
  const channel = (start: number) => {
    const value = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * channel(1) + 0.7152 * channel(3) + 0.0722 * channel(5);
}

/** The WCAG contrast ratio, 1 to 21, of two colours written #RRGGBB. */
export function computeContrastRatio(first: string, second: string): number {
  const [a, b] = [relativeLuminance(first), relativeLuminance(second)];
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

// A malformed colour has no ratio (NaN) and is reported by its own field only.
function isHardToRead(colors: { backgroundColor: string; textColor: string }): boolean {
  return computeContrastRatio(colors.backgroundColor, colors.textColor) < 4.5;
}

const singleLine = /^[^\r\n]*$/;

export const AnnouncementAttachment = z.object({
  id: IdString,
  fileName: z.string().trim().min(1).max(255),
  contentType: z.string().trim().min(1).max(255),
  sizeBytes: z.int().min(1).max(104_857_600),
  url: z.string().startsWith("/api/v1/announcement-attachments/"),
  createdAt: DateTime,
});
export type AnnouncementAttachment = z.infer<typeof AnnouncementAttachment>;

const bannerFields = z.object({
  enabled: z.boolean(),
  title: z.string().trim().max(200).regex(singleLine, "Banner title must be a single line"),
  text: z.string().trim().max(8000),
  backgroundColor: HexColor,
  textColor: HexColor,
  allowDismissal: z.boolean(),
});

function checkBanner(banner: z.infer<typeof bannerFields>, context: z.RefinementCtx): void {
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

/** The single site-wide banner. */
export const AnnouncementBanner = bannerFields
  .extend({
    revision: z.int().min(0),
    updatedAt: DateTime.nullable(),
    attachments: z.array(AnnouncementAttachment).max(10),
  })
  .superRefine(checkBanner);
export type AnnouncementBanner = z.infer<typeof AnnouncementBanner>;

export const AnnouncementBannerUpdate = bannerFields.superRefine(checkBanner);
export type AnnouncementBannerUpdate = z.infer<typeof AnnouncementBannerUpdate>;

export const BannerAttachmentResult = z.object({
  banner: AnnouncementBanner,
  attachment: AnnouncementAttachment,
});
export type BannerAttachmentResult = z.infer<typeof BannerAttachmentResult>;

export const PublicationState = z.enum(["draft", "published", "archived"]);
export type PublicationState = z.infer<typeof PublicationState>;

const announcementFields = z.object({
  title: z.string().trim().min(1).max(200).regex(singleLine, "Announcement title must be a single line"),
  text: z.string().trim().min(1).max(8000),
  publicationState: PublicationState,
  startsAt: DateTime.nullable(),
  endsAt: DateTime.nullable(),
  displayOrder: z.int().min(-10_000).max(10_000),
  backgroundColor: HexColor,
  textColor: HexColor,
  allowDismissal: z.boolean(),
});

function checkAnnouncement(announcement: z.infer<typeof announcementFields>, context: z.RefinementCtx): void {
  const { startsAt, endsAt } = announcement;
  // Compared as texts, as the server does: the two must agree on what they refuse.
  if (startsAt !== null && endsAt !== null && endsAt <= startsAt) {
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

/** What an administrator writes of a board announcement. */
export const AnnouncementFields = announcementFields.superRefine(checkAnnouncement);
export type AnnouncementFields = z.infer<typeof AnnouncementFields>;

export const AnnouncementCreate = AnnouncementFields.refine(
  (announcement) => announcement.publicationState !== "archived",
  { path: ["publicationState"], message: "A new announcement cannot start archived" },
);
export type AnnouncementCreate = z.infer<typeof AnnouncementCreate>;

/** Names the revision that the person saw, so that nobody changes or closes an announcement unseen. */
export const AnnouncementRevisionRequest = z.object({ expectedRevision: z.int().min(0) });
export type AnnouncementRevisionRequest = z.infer<typeof AnnouncementRevisionRequest>;

export const AnnouncementUpdate = announcementFields
  .extend(AnnouncementRevisionRequest.shape)
  .superRefine(checkAnnouncement);
export type AnnouncementUpdate = z.infer<typeof AnnouncementUpdate>;

export const Announcement = announcementFields
  .extend({
    id: IdString,
    revision: z.int().min(0),
    createdAt: DateTime,
    updatedAt: DateTime,
    attachments: z.array(AnnouncementAttachment).max(10),
  })
  .superRefine(checkAnnouncement);
export type Announcement = z.infer<typeof Announcement>;

/** The announcements shown now, one after the other. */
export const AnnouncementBoard = z.object({
  announcements: z.array(Announcement).max(20),
  rotationIntervalSeconds: z.int().min(5).max(60),
  nextTransitionAt: DateTime.nullable(),
});
export type AnnouncementBoard = z.infer<typeof AnnouncementBoard>;

export const AnnouncementPage = z.object({
  announcements: z.array(Announcement).max(100),
  total: z.int().min(0),
  limit: z.int().min(1).max(100),
  offset: z.int().min(0),
});
export type AnnouncementPage = z.infer<typeof AnnouncementPage>;

export const AnnouncementResult = z.object({ announcement: Announcement, board: AnnouncementBoard });
export type AnnouncementResult = z.infer<typeof AnnouncementResult>;

export const AnnouncementAttachmentResult = AnnouncementResult.extend({ attachment: AnnouncementAttachment });
export type AnnouncementAttachmentResult = z.infer<typeof AnnouncementAttachmentResult>;

/** The site's public metadata, read before anybody signs in. */
export const Meta = z.object({
  authMode: z.enum(["development", "ldap", "oidc"]),
  fileStorageEnabled: z.boolean(),
  desktop: z.object({ latestVersion: z.string().min(1).max(100).optional() }).optional(),
  branding: Branding,
  registration: RegistrationFlags.default({
    localLoginEnabled: false,
    localSignupEnabled: false,
    invitationSignupEnabled: false,
  }),
  announcementBanner: AnnouncementBanner,
  announcementBoard: AnnouncementBoard.optional(),
});
export type Meta = z.infer<typeof Meta>;
