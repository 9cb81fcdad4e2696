import * as z from "zod/mini";
import { checked, integer, OffsetDateTime, oneOf } from "../../../contracts/fields";
import type { KnownText } from "../../../language/texts";

const Version = checked(
  z.string(),
  z.minLength(5),
  z.maxLength(32),
  z.regex(/^(?:0|[1-9]\d*)(?:\.(?:0|[1-9]\d*)){2}$/),
);
/** The system's limit for apps. */
const VersionCode = integer(1, 2_100_000_000);

const MobileUpdateState = checked(
  z.strictObject({
    configured: z.boolean(),
    available: z.boolean(),
    currentVersion: Version,
    currentVersionCode: VersionCode,
    recommendedVersion: z.optional(Version),
    versionName: z.optional(Version),
    versionCode: z.optional(VersionCode),
    minimumVersionCode: z.optional(VersionCode),
    size: z.optional(integer(102_400, 104_857_600)),
    publishedAt: z.optional(OffsetDateTime),
    status: z.optional(oneOf(["permission_required", "install_started"])),
  }),
  z.refine(
    (update) => !update.available || listReleaseFields(update).every((field) => field !== undefined),
    "Available update is incomplete",
  ),
  z.refine(
    (update) => update.available || listReleaseFields(update).every((field) => field === undefined),
    "Unavailable update exposes release fields",
  ),
  z.refine(
    ({ available, configured, versionCode = 0, currentVersionCode }) =>
      !available || (configured && versionCode > currentVersionCode),
    "Available update is not newer",
  ),
  z.refine(
    ({ minimumVersionCode = 0, versionCode = minimumVersionCode }) => minimumVersionCode <= versionCode,
    "Minimum update version is invalid",
  ),
  z.refine(
    ({ available, status }) => available || status === undefined,
    "Installer status requires an update",
  ),
);
export type MobileUpdateState = z.infer<typeof MobileUpdateState>;

type ReleaseField = "versionName" | "versionCode" | "minimumVersionCode" | "size" | "publishedAt";

function listReleaseFields(update: { [Field in ReleaseField]?: unknown }): unknown[] {
  const { versionName, versionCode, minimumVersionCode, size, publishedAt } = update;
  return [versionName, versionCode, minimumVersionCode, size, publishedAt];
}

export function parseMobileUpdateState(answer: unknown): MobileUpdateState {
  const update = MobileUpdateState.safeParse(answer);
  if (!update.success)
    throw new Error("앱 업데이트 상태가 올바르지 않습니다." satisfies KnownText, { cause: update.error });
  return update.data;
}

/** Counts as the device's own settings do, by 1,024. */
export function formatUpdateSize(bytes: number): string {
  return `${(bytes / 2 ** 20).toFixed(1)} MB`;
}
