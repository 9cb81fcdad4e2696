/*
 * Defines what the native plugin may say about updates and turns its answer into a typed state.
 * The field "available" splits the answer in two: without an update only the shared fields are
 * allowed, and with one the release details are required and their version codes compared.
 */
import * as z from "zod/mini";
import { checked, integer, OffsetDateTime, oneOf } from "../../../contracts/fields";
import { parseAnswer } from "../parse-answer";

/**
 * Three numbers without leading zeros: 2.4.0 passes and 2.04.0 does not. The shortest match,
 * 0.0.0, has the five characters that the minimum asks for.
 */
const Version = checked(
  z.string(),
  z.minLength(5),
  z.maxLength(32),
  z.regex(/^(?:0|[1-9]\d*)(?:\.(?:0|[1-9]\d*)){2}$/),
);
/** The system's limit for apps. */
const VersionCode = integer(1, 2_100_000_000);

/**
 * Spread into both variants. In the variant with an update, configured is then narrowed to true.
 */
const current = {
  configured: z.boolean(),
  currentVersion: Version,
  currentVersionCode: VersionCode,
  recommendedVersion: z.optional(Version),
};

const MobileUpdateState = z.discriminatedUnion("available", [
  z.strictObject({ ...current, available: z.literal(false) }),
  checked(
    z.strictObject({
      ...current,
      available: z.literal(true),
      configured: z.literal(true),
      versionName: Version,
      versionCode: VersionCode,
      minimumVersionCode: VersionCode,
      size: integer(102_400, 104_857_600),
      publishedAt: OffsetDateTime,
      status: z.optional(oneOf(["permission_required", "install_started"])),
    }),
    z.refine(
      ({ versionCode, currentVersionCode }) => versionCode > currentVersionCode,
      "Available update is not newer",
    ),
    z.refine(
      ({ versionCode, minimumVersionCode }) => minimumVersionCode <= versionCode,
      "Minimum update version is invalid",
    ),
  ),
]);
export type MobileUpdateState = z.infer<typeof MobileUpdateState>;

export function parseMobileUpdateState(answer: unknown): MobileUpdateState {
  return parseAnswer(MobileUpdateState, answer, "앱 업데이트 상태가 올바르지 않습니다.");
}

/** Counts as the device's own settings do, by 1,024. */
export function formatUpdateSize(bytes: number): string {
  // 31,980,544 bytes are about 30.499 times 1,048,576 and read "30.5 MB".
  return `${(bytes / 2 ** 20).toFixed(1)} MB`;
}
