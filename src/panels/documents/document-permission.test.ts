/*
 * Checks how mode, file type and the right to post together decide how a file opens.
 */
import { expect, test } from "vitest";
import { getDocumentPermission } from "./document-permission";

// The first row has its extension in capitals, yet the settings list it in small letters.
test.each([
  ["edit", "계획.XLSX", true, "edit"],
  ["edit", "계획.xlsx", false, "view"],
  ["view", "계획.xlsx", true, "view"],
  ["edit", "계획.pdf", true, undefined],
  ["disabled", "계획.xlsx", true, undefined],
] as const)(
  "an editor set to %s opens %s (posting allowed: %s) for %s",
  (mode, fileName, canEdit, permission) => {
    const settings = { mode, serverUrl: null, supportedExtensions: ["xlsx"] };
    expect(getDocumentPermission(settings, fileName, canEdit)).toBe(permission);
  },
);
