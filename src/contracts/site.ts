import * as z from "zod/mini";
import { AnnouncementBanner, AnnouncementBoard } from "./announcements";
import { DateTime, oneOf, SafeLink, text, trimmedText } from "./fields";

export const maxServiceNameLength = 60;
export const maxSiteDescriptionLength = 250;
export const maxBrandMarkLength = 4;
export const maxOnboardingNameLength = 120;
export const maxBrandTextLength = 500;

/** The service's name, texts, pictures and links; an empty link is offered nowhere. */
export const Branding = z.object({
  serviceName: trimmedText(1, maxServiceNameLength),
  siteDescription: trimmedText(0, maxSiteDescriptionLength),
  brandMark: trimmedText(1, maxBrandMarkLength),
  onboardingName: trimmedText(1, maxOnboardingNameLength),
  customBrandingEnabled: z.boolean(),
  brandText: trimmedText(0, maxBrandTextLength),
  brandImageUpdatedAt: z.nullable(DateTime),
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
  faviconUpdatedAt: z.nullable(DateTime),
  updatedAt: z.nullable(DateTime),
});
export type Branding = z.infer<typeof Branding>;

/** Which ways of signing in and signing up the sign-in page offers. */
export const RegistrationFlags = z.object({
  localLoginEnabled: z.boolean(),
  localSignupEnabled: z.boolean(),
  invitationSignupEnabled: z.boolean(),
});
export type RegistrationFlags = z.infer<typeof RegistrationFlags>;

/** How the company's people sign in: with a click, with the directory's password, or at a page of the company's. */
export const AuthMode = oneOf(["development", "ldap", "oidc"]);
export type AuthMode = z.infer<typeof AuthMode>;

/** The site's public metadata, read before anybody signs in. */
export const Meta = z.object({
  authMode: AuthMode,
  fileStorageEnabled: z.boolean(),
  desktop: z.optional(z.object({ latestVersion: z.optional(text(1, 100)) })),
  branding: Branding,
  registration: z._default(RegistrationFlags, {
    localLoginEnabled: false,
    localSignupEnabled: false,
    invitationSignupEnabled: false,
  }),
  announcementBanner: AnnouncementBanner,
  announcementBoard: z.optional(AnnouncementBoard),
});
export type Meta = z.infer<typeof Meta>;
