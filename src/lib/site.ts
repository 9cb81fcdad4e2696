/*
 * Supplies the values that stand in for a server's branding, registration flags and announcements.
 * The converter builds on the empty board, so a lone banner comes out in the same shape as a list
 * of announcements and keeps its rotation interval. It reads nothing but its argument and these
 * constants.
 */
import type { AnnouncementBanner, AnnouncementBoard } from "../contracts/announcements";
import type { Branding, RegistrationFlags } from "../contracts/site";
import { downloadsPagePath } from "./public-pages";

// What holds until the server has described itself.

export const defaultBranding: Branding = {
  serviceName: "Pellora",
  siteDescription: "",
  brandMark: "P",
  onboardingName: "Pellora 온보딩",
  customBrandingEnabled: false,
  brandText: "",
  brandImageUpdatedAt: null,
  askCommunityEnabled: false,
  communityLink: "",
  helpLink: "",
  termsLink: "",
  privacyLink: "",
  aboutLink: "",
  forgotPasswordLink: "",
  reportProblemLink: "",
  appDownloadLink: downloadsPagePath,
  androidAppDownloadLink: "",
  iosAppDownloadLink: "",
  faviconUpdatedAt: null,
  updatedAt: null,
};

export const defaultRegistrationFlags: RegistrationFlags = {
  localLoginEnabled: false,
  localSignupEnabled: false,
  invitationSignupEnabled: false,
};

/**
 * One shared object: the converter returns this very value for a banner with nothing to show, so a
 * change in place would reach every holder.
 */
export const emptyAnnouncementBoard: AnnouncementBoard = {
  announcements: [],
  rotationIntervalSeconds: 8,
  nextTransitionAt: null,
};

/** The board of a server that knows only the one banner. */
export function convertBannerToAnnouncementBoard(banner: AnnouncementBanner): AnnouncementBoard {
  const { enabled, title, text, backgroundColor, textColor, allowDismissal, revision, attachments } = banner;
  // Blank counts as missing: a title "Notice" with a text of two spaces trims to "" and gives the
  // empty board.
  if (!enabled || title.trim() === "" || text.trim() === "") return emptyAnnouncementBoard;
  // Without a time of its own the banner gets 1970-01-01T00:00:00.000Z rather than the present, so
  // converting it twice gives equal boards.
  const updatedAt = banner.updatedAt ?? new Date(0).toISOString();
  return {
    ...emptyAnnouncementBoard,
    announcements: [
      {
        id: "00000000-0000-4000-8000-000000000001",
        title,
        text,
        publicationState: "published",
        startsAt: null,
        endsAt: null,
        displayOrder: 0,
        backgroundColor,
        textColor,
        allowDismissal,
        revision,
        createdAt: updatedAt,
        updatedAt,
        attachments,
      },
    ],
  };
}
