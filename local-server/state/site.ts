/*
 * Holds the settings of the whole site and builds what a client learns of them. newSite gives the
 * starting values, activeBoard picks the announcements for a moment, and toMeta joins both into
 * one answer. Times are compared as text, so now and the announcements' times must share one ISO
 * format.
 */
import type { Announcement, AnnouncementBanner, AnnouncementBoard } from "../../src/contracts/announcements";
import type { Branding, Meta } from "../../src/contracts/site";

export interface StoredImage {
  contentType: string;
  bytes: Uint8Array<ArrayBuffer>;
}

export interface Site {
  authMode: Meta["authMode"];
  registration: Meta["registration"];
  branding: Branding;
  brandImages: Record<"favicon" | "image", StoredImage | null>;
  banner: AnnouncementBanner;
  /** Older servers have only the banner. */
  hasBoard: boolean;
  announcements: Announcement[];
  /** Links for signing up and for a new password, by their token; each works once. */
  links: Map<string, { email: string; expiresAt: string }>;
}

/**
 * Builds new objects on each call, so that changes to one site do not show in another.
 */
export function newSite(): Site {
  return {
    authMode: "development",
    registration: { localLoginEnabled: false, localSignupEnabled: false, invitationSignupEnabled: false },
    branding: {
      serviceName: "Pellora",
      siteDescription: "",
      brandMark: "P",
      onboardingName: "Pellora 온보딩",
      customBrandingEnabled: false,
      brandText: "",
      brandImageUpdatedAt: null,
      askCommunityEnabled: false,
      communityLink: "",
      helpLink: "/manual",
      termsLink: "",
      privacyLink: "",
      aboutLink: "",
      forgotPasswordLink: "",
      reportProblemLink: "",
      appDownloadLink: "/downloads",
      androidAppDownloadLink: "",
      iosAppDownloadLink: "",
      faviconUpdatedAt: null,
      updatedAt: null,
    },
    brandImages: { favicon: null, image: null },
    hasBoard: true,
    banner: {
      enabled: false,
      title: "",
      text: "",
      backgroundColor: "#1D2433",
      textColor: "#FFFFFF",
      allowDismissal: true,
      revision: 0,
      updatedAt: null,
      attachments: [],
    },
    announcements: [],
    links: new Map(),
  };
}

/** The announcements that stand on the board at this moment, and when that changes next. */
export function activeBoard(site: Site, now: string): AnnouncementBoard {
  // Announcements in other states are not shown, and their times do not count for the next change
  // either.
  const published = site.announcements.filter(({ publicationState }) => publicationState === "published");
  const edges = published.flatMap(({ startsAt, endsAt }) => [startsAt, endsAt]);
  // Starts and ends both change the board; missing and past ones are dropped, and the earliest is
  // left. At 10:00, with one announcement from 09:00 to 12:00 and another from 11:00, the next
  // change is at 11:00.
  const next = edges.filter((edge) => edge !== null && edge > now).toSorted()[0];
  // A missing start counts as long past, because an empty string sorts before any time, and a
  // missing end never comes. The start belongs to the period and the end does not: until 12:00
  // means gone at 12:00 exactly.
  return {
    announcements: published
      .filter(({ startsAt, endsAt }) => (startsAt ?? "") <= now && (endsAt === null || endsAt > now))
      .toSorted((one, other) => one.displayOrder - other.displayOrder),
    rotationIntervalSeconds: 8,
    nextTransitionAt: next ?? null,
  };
}

export function toMeta(site: Site, now: string): Meta {
  // Without a board the announcementBoard key is absent altogether, not null or empty, while the
  // banner is sent in both cases.
  return {
    authMode: site.authMode,
    fileStorageEnabled: true,
    desktop: { latestVersion: "2.4.1" },
    branding: site.branding,
    registration: site.registration,
    announcementBanner: site.banner,
    ...(site.hasBoard && { announcementBoard: activeBoard(site, now) }),
  };
}
