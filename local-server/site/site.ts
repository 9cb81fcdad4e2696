import { BrandingUpdate } from "../../src/contracts/console/branding";
import { Branding, Meta } from "../../src/contracts/site";
import type { Company } from "../core/company";
import { found } from "../core/errors";
import type { FileContent } from "../core/files";
import { ownState } from "../core/own-state";
import { openRoute, type Route } from "../core/route";
import { companySettings } from "../core/settings";
import { entranceOf } from "../sign-in/entrance";
import { activeBoard, banner } from "./announcements";
import { appVersion } from "./downloads";

export const branding = companySettings({
  path: "/admin/branding",
  record: Branding,
  method: "PATCH",
  change: BrandingUpdate,
  initial: {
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
  },
});

/** The company's own pictures, `favicon` and `image`, if it has any. */
const brandPicturesOf = ownState((_: Company) => new Map<string, FileContent>());

export const siteRoutes: readonly Route[] = [
  ...branding.routes,
  openRoute("GET", "/branding/:image", (call) =>
    call.file(found(brandPicturesOf(call.company).get(call.param("image")), "Image")),
  ),
  openRoute("GET", "/meta", (call) => {
    const { company } = call;
    return call.answer(Meta, {
      ...entranceOf(company),
      fileStorageEnabled: true,
      desktop: { latestVersion: appVersion },
      branding: branding.of(company),
      announcementBanner: banner.of(company),
      announcementBoard: activeBoard(company),
    });
  }),
];
