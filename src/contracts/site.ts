import * as z from "zod";
import { AnnouncementBanner, AnnouncementBoard } from "./announcements";
import { DateTime, SafeLink } from "./fields";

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

/** Which ways of signing in and signing up the sign-in page offers. */
export const RegistrationFlags = z.object({
  localLoginEnabled: z.boolean(),
  localSignupEnabled: z.boolean(),
  invitationSignupEnabled: z.boolean(),
});
export type RegistrationFlags = z.infer<typeof RegistrationFlags>;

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
