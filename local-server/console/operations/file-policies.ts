/*
 * Serves the virus scan and image watermark settings, and looks up who received a leaked image.
 * The settings routes come from the shared settings helper; the two lookups are written here. Both
 * lookups lead to the same fixed leak, one by comparing a token and the other by accepting a PNG,
 * and neither reads a watermark out of the picture.
 */
import { AntivirusStatus, AntivirusUpdate } from "../../../src/contracts/console/antivirus";
import {
  ImageWatermarkSettings,
  ImageWatermarkSettingsUpdate,
  WatermarkLookupResult,
  type WatermarkMatch,
  WatermarkTokenLookup,
} from "../../../src/contracts/console/watermark";
import type { Company } from "../../core/company";
import { found, Refusal } from "../../core/errors";
import { adminRoute, type Route } from "../../core/route";
import { companySettings } from "../../core/settings";

export const antivirus = companySettings({
  path: "/admin/antivirus",
  record: AntivirusStatus,
  method: "PATCH",
  change: AntivirusUpdate,
  initial: {
    enabled: true,
    pendingFiles: 12,
    infectedFiles: 3,
    failedFiles: 1,
    lastCompletedAt: new Date(Date.now() - 90_000).toISOString(),
  },
  // The hook changes the kept record in place. Nothing here raises the count again when scanning
  // is switched back on.
  onChange(_, kept) {
    if (!kept.enabled) kept.pendingFiles = 0;
  },
});

const watermark = companySettings({
  path: "/admin/image-watermark",
  record: ImageWatermarkSettings,
  method: "PATCH",
  change: ImageWatermarkSettingsUpdate,
  initial: { enabled: true, visibleEnabled: true, invisibleEnabled: false },
});

const knownToken = "OD-7A3F-19C2-E05B-84D6";

/** The one image that ever leaked. */
function leakTo(company: Company, confidence: number | null): WatermarkMatch {
  // The first user with the member role is blamed, so the result depends on the order of the
  // users. The name and address come from the person behind that user's account.
  const user = found(
    [...company.users.values()].find(({ role }) => role === "member"),
    "member",
  );
  const { displayName, email } = company.person(user.accountId);
  return {
    attachmentId: null,
    userId: user.id,
    token: knownToken,
    fileName: "2026년 하반기 신제품 콘셉트 시안_최종_검토본.png",
    displayName,
    email,
    deliveryCount: 4,
    firstDeliveredAt: company.startedAt,
    lastDeliveredAt: company.startedAt,
    confidence,
  };
}

const pngStart = Buffer.from([0x89, 0x50, 0x4e, 0x47]);

export const filePolicyRoutes: readonly Route[] = [
  ...antivirus.routes,
  ...watermark.routes,
  adminRoute("POST", "/admin/image-watermark/lookup/token", async (call) => {
    // The token must match exactly, including case and dashes. An unknown one is answered with an
    // empty list, not an error, and a match carries no confidence.
    const { token } = await call.body(WatermarkTokenLookup);
    return call.answer(WatermarkLookupResult, {
      method: "visible_token",
      matches: token === knownToken ? [leakTo(call.company, null)] : [],
      historicalCoverageLimited: true,
    });
  }),
  adminRoute("POST", "/admin/image-watermark/lookup/image", async (call) => {
    const { bytes } = await call.upload(25);
    const type = call.http.req.query("contentType") ?? "";
    // An upload shorter than four bytes compares as unequal and so counts as not PNG.
    const isPng = pngStart.equals(bytes.subarray(0, 4));
    // The declared type and the content must agree on being PNG, in both directions. PNG bytes
    // sent as image/jpeg are refused, and so are other bytes sent as image/png. A missing type
    // becomes empty text and fails the pattern.
    if (!/^image\/(jpeg|png|webp)$/.test(type) || isPng !== (type === "image/png")) {
      throw new Refusal(400, "IMAGE_WATERMARK_FILE_INVALID", "The image cannot be read");
    }
    // JPEG and WebP uploads get this far on their declared type alone and find no match.
    return call.answer(WatermarkLookupResult, {
      method: "invisible_watermark",
      matches: isPng ? [leakTo(call.company, 0.934)] : [],
      historicalCoverageLimited: true,
    });
  }),
];
