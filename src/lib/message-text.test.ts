import { expect, it } from "vitest";
import type { Attachment } from "../contracts/attachments";
import { getMessagePreviewText, truncateText } from "./message-text";

const report: Attachment = {
  id: "f1",
  fileName: "report.pdf",
  contentType: "application/pdf",
  sizeBytes: 1,
  url: "/api/v1/attachments/f1",
  securityScanStatus: "clean",
};

it("previews a message by its text, else by its first file", () => {
  expect(getMessagePreviewText({ text: " one\n\n two ", attachments: [report] })).toBe("one two");
  expect(getMessagePreviewText({ text: " \n ", attachments: [report] })).toBe("report.pdf");
});

it("cuts before a character that would be halved", () => {
  expect(truncateText("ab🚀", 3)).toBe("ab");
  expect(truncateText("ab🚀", 4)).toBe("ab🚀");
});
