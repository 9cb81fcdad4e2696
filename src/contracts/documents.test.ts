/*
 * Checks file policies, watermark settings and tokens, and the address of the document server at
 * the edges of what they accept. The table compares the text from verdict with a fragment, so rows
 * may name only the path of the refused field. The last test parses directly, because it is about
 * the values that come out.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { CollaboraSettingsUpdate } from "./console/document-server";
import { ImageWatermarkSettingsUpdate, WatermarkTokenLookup } from "./console/watermark";
import { CollaboraServerUrl } from "./documents";
import { FilePolicy } from "./policies";
import { verdict } from "./verdict";

/**
 * Accepted as it stands, so the rows that replace `allowedExtensions` are refused for that field
 * alone.
 */
const policy = {
  maxFileSizeMb: 100,
  maxFilesPerMessage: 20,
  allowedExtensions: ["*"],
  canManage: false,
  adminRole: "member",
  updatedAt: null,
};
/**
 * Refused as it stands, because it is enabled without a method; the row after it changes only
 * `enabled` and is accepted.
 */
const watermark = { enabled: true, visibleEnabled: false, invisibleEnabled: false };
const notAnOrigin = "Collabora server URL must be an HTTPS origin without credentials or a path";

// The server address must be a bare origin, so even a final slash is refused. The backslash row
// matters because URL parsers read a backslash in an HTTPS address as a slash, which would make
// "hosting" a path. An address is demanded only while the mode is not "disabled". A 33-character
// extension is reported at its index, "allowedExtensions.0".
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["every extension", FilePolicy, policy, "accepted"],
  ["no extension", FilePolicy, { ...policy, allowedExtensions: [] }, "allowedExtensions: "],
  [
    "a long extension",
    FilePolicy,
    { ...policy, allowedExtensions: ["x".repeat(33)] },
    "allowedExtensions.0: ",
  ],
  [
    "a watermark without a method",
    ImageWatermarkSettingsUpdate,
    watermark,
    "At least one watermark method must be enabled",
  ],
  [
    "a disabled watermark without a method",
    ImageWatermarkSettingsUpdate,
    { ...watermark, enabled: false },
    "accepted",
  ],
  ["a token of three groups", WatermarkTokenLookup, { token: "OD-0123-4567-89AB" }, "token: "],
  ["an origin with a port", CollaboraServerUrl, "https://office.example.com:9980", "accepted"],
  ["an IPv6 origin", CollaboraServerUrl, "https://[2001:db8::1]", "accepted"],
  ["a final slash", CollaboraServerUrl, "https://office.example.com/", notAnOrigin],
  ["a path after a backslash", CollaboraServerUrl, "https://office.example.com\\hosting", notAnOrigin],
  ["credentials", CollaboraServerUrl, "https://me@office.example.com", notAnOrigin],
  ["plain HTTP", CollaboraServerUrl, "http://office.example.com", notAnOrigin],
  [
    "a document server without an address",
    CollaboraSettingsUpdate,
    { mode: "view", serverUrl: null },
    "serverUrl: An enabled Collabora integration requires a server URL",
  ],
  [
    "a disabled document server without an address",
    CollaboraSettingsUpdate,
    { mode: "disabled", serverUrl: null },
    "accepted",
  ],
])("%s", (_name, record, body, expected) => {
  expect(verdict(record, body)).toContain(expected);
});

test("extensions and tokens are folded to their letter case before the check", () => {
  // " PDF " would fail or be stored beside "pdf" if it were not trimmed and lower-cased.
  expect(FilePolicy.parse({ ...policy, allowedExtensions: [" PDF "] }).allowedExtensions).toEqual(["pdf"]);
  // Tokens fold the other way, to capitals, because their pattern admits only "OD" and the digits
  // 0-9 and A-F.
  const { token } = WatermarkTokenLookup.parse({ token: " od-0123-4567-89ab-cdef " });
  expect(token).toBe("OD-0123-4567-89AB-CDEF");
});
