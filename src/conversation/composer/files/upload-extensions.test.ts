/*
 * Pins down that extensions match as a dotted ending of the name, whatever the name's case. A
 * compound ending such as tar.gz matches whole or by its last part, a name without a dot does not
 * match, and "*" lifts the restriction.
 */
import { expect, it } from "vitest";
import { buildUploadAcceptList, isUploadExtensionAllowed } from "./upload-extensions";

it.each([
  ["Report.PDF", ["pdf"], true],
  ["archive.tar.gz", ["tar.gz"], true],
  ["archive.tar.gz", ["gz"], true],
  ["archive.tar.gz", ["tar"], false],
  ["pdf", ["pdf"], false],
  ["anything", ["png", "*"], true],
])("%s passes %j: %s", (name, allowed, passes) => {
  expect(isUploadExtensionAllowed(name, allowed)).toBe(passes);
});

it("restricts the file picker unless every file is allowed", () => {
  expect(buildUploadAcceptList(["pdf", "png"])).toBe(".pdf,.png");
  expect(buildUploadAcceptList(["*"])).toBeUndefined();
});
