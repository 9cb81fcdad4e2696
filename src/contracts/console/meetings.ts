/*
 * Describes the meeting server settings, their update and the result of a connection test.
 * MeetingFields is common to both directions, so a server address passes the same check and
 * normalisation when shown and when saved, and both carry a revision. The API key goes in but
 * never comes back out; the settings tell only whether one is configured.
 */
import * as z from "zod/mini";
import { Count, checked, maxAddressLength, text } from "../fields";
import { Revision, SettingsSource } from "./calls";

/**
 * URL.parse gives null for text that is no URL, and the optional chaining turns that into a
 * refusal instead of an exception. Comparing `href` with the origin plus a slash rules out a path,
 * a user name or a password, while a port is allowed as part of the origin. The pattern also
 * refuses a bare "?" or "#".
 */
function isServerAddress(address: string): boolean {
  const url = URL.parse(address);
  return (
    address === "" || (url?.protocol === "https:" && url.href === `${url.origin}/` && !/[?#]/.test(address))
  );
}

/** The meeting server by its origin alone, or none. */
const MeetingServerUrl = z.pipe(
  checked(
    z.string(),
    z.trim(),
    z.maxLength(maxAddressLength),
    z.refine(isServerAddress, "회의 서버는 경로·인증 정보가 없는 HTTPS 주소로 입력하세요."),
  ),
  z.transform((address) => URL.parse(address)?.origin ?? ""),
);

const MeetingFields = z.object({
  creationEnabled: z.boolean(),
  serverUrl: MeetingServerUrl,
  revision: Revision,
});

export const MeetingAdminSettings = z.extend(MeetingFields, {
  apiKeyConfigured: z.boolean(),
  source: SettingsSource,
});
export type MeetingAdminSettings = z.infer<typeof MeetingAdminSettings>;

/**
 * The pattern beside this limit accepts the characters from "!" to "~", which is printable ASCII
 * without the space.
 */
export const maxMeetingKeyLength = 4096;

/** Body of a change and of a test; null removes the stored key, and without one it stays. */
export const MeetingAdminSettingsUpdate = z.extend(MeetingFields, {
  apiKey: z.optional(
    z.nullable(
      checked(
        text(1, maxMeetingKeyLength),
        z.regex(/^[!-~]*$/, "API 키에는 공백·줄바꿈을 사용할 수 없습니다."),
      ),
    ),
  ),
});
export type MeetingAdminSettingsUpdate = z.infer<typeof MeetingAdminSettingsUpdate>;

export const MeetingTestResult = z.object({
  rooms: Count,
  participants: Count,
  recordsSupported: z.boolean(),
});
export type MeetingTestResult = z.infer<typeof MeetingTestResult>;
