/*
 * Checks the wording of download sizes and progress, with Korean labels, on both sides of the
 * limit between bytes and KB and at the first MB.
 */
import { expect, it } from "vitest";
import { createTranslate } from "../../../language/translate";
import { describeDownload, formatDownloadBytes } from "./download-entries";

const t = createTranslate("ko", "Pellora");

it.each([
  [999, "999 B"],
  [1000, "1.0 KB"],
  [86_400, "86.4 KB"],
  [1_000_000, "1.0 MB"],
])("writes %i bytes as %s", (count, text) => {
  expect(formatDownloadBytes(count)).toBe(text);
});

it("names the size of a download only while it runs and the size is known", () => {
  const entry = {
    id: "1",
    fileName: "a.pdf",
    state: "progressing",
    active: true,
    receivedBytes: 500,
  } as const;
  expect(describeDownload({ ...entry, totalBytes: 2000 }, t)).toBe("500 B / 2.0 KB · 다운로드 중");
  expect(describeDownload({ ...entry, totalBytes: 0 }, t)).toBe("500 B · 다운로드 중");
  // The size is still known here, so it is the false active alone that drops " / 2.0 KB".
  const stopped = { ...entry, state: "interrupted", active: false, totalBytes: 2000 } as const;
  expect(describeDownload(stopped, t)).toBe("500 B · 다운로드 중단됨");
});
