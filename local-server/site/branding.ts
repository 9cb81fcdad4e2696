/*
 * Holds the company's brand settings and its own pictures. The settings are a record managed by
 * companySettings, while the contents of pictures sit in a separate map, with just the time of
 * their last change in the record. Uploading and deleting both go through changePicture, which
 * keeps the two in step, and an open route serves the pictures.
 */
import type * as z from "zod/mini";
import { BrandImageUpload, BrandingUpdate, FaviconUpload } from "../../src/contracts/console/branding";
import { Branding } from "../../src/contracts/site";
import type { Company } from "../core/company";
import { found } from "../core/errors";
import { decodeFile, type FileContent } from "../core/files";
import { ownState } from "../core/own-state";
import { adminRoute, type Call, openRoute, type Route } from "../core/route";
import { companySettings } from "../core/settings";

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

type Picture = "favicon" | "image";
/**
 * Ties a picture to the field of the record that tells when it changed. A new picture needs an
 * entry here as well as in the type.
 */
const changedAt = { favicon: "faviconUpdatedAt", image: "brandImageUpdatedAt" } as const;

/**
 * Stores a picture, or removes it when given null, and answers with the whole record.
 */
function changePicture(call: Call, name: Picture, picture: FileContent | null): Response {
  const { company } = call;
  const pictures = brandPicturesOf(company);
  if (picture) pictures.set(name, picture);
  else pictures.delete(name);
  const record = branding.of(company);
  // With a picture this gives the present time, and with null it gives null, so a filled field
  // means that there is a picture to fetch.
  record[changedAt[name]] = picture && company.now();
  return call.answer(Branding, record);
}

function pictureRoutes(name: Picture, upload: z.ZodMiniType<{ contentType: string; dataBase64: string }>) {
  // The same name serves as the last part of the path and as the key in the map, and the public
  // route looks pictures up by that key.
  const path = `/admin/branding/${name}`;
  return [
    adminRoute("POST", path, async (call) => changePicture(call, name, decodeFile(await call.body(upload)))),
    adminRoute("DELETE", path, (call) => changePicture(call, name, null)),
  ];
}

export const brandingRoutes: readonly Route[] = [
  ...branding.routes,
  ...pictureRoutes("image", BrandImageUpload),
  ...pictureRoutes("favicon", FaviconUpload),
  openRoute("GET", "/branding/:image", (call) =>
    call.file(found(brandPicturesOf(call.company).get(call.param("image")), "Image")),
  ),
];
