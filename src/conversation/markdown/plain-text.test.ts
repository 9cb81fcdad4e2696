/*
 * Checks that Markdown is reduced to the words a reader sees, and that a preview falls back from
 * those words to a file name.
 */
import { expect, it } from "vitest";
import type { Attachment } from "../../contracts/attachments";
import { createTranslate } from "../../language/translate";
import { getMessagePreviewText, readPlainText } from "./plain-text";

it.each([
  ["## **주간** _보고_ ~~초안~~\n> `배포`는 2024. 3. 5.", "주간 보고 초안\n배포는 2024. 3. 5."],
  ["- 우유\n- [x] 빵\n\n3. 셋\n4) 넷", "• 우유\n☑ 빵\n3. 셋\n4) 넷"],
  [
    "[계획](https://a.example/b) ![도표](/c.png) https://a.example/d_e_f",
    "계획 도표 https://a.example/d_e_f",
  ],
  ["```ts\nconst a = b * c * d;\n```\n끝", "const a = b * c * d;\n끝"],
  ["| 이름 | 수 |\n| --- | ---: |\n| 가 | 1 |", "이름 수 \n가 1"],
  ["범인은 ||집사||다", "범인은 ▒▒▒다"],
  ["snake_case와 2 * 3 * 4, \\*별표\\*", "snake_case와 2 * 3 * 4, *별표*"],
])("reads %j as a person does", (text, plain) => {
  // Only the ends of the whole result are trimmed: in the table row the space after "수" stays
  // before the line break, while the one after "1" is gone.
  expect(readPlainText(text)).toBe(plain);
});

it("previews a message by its text, else by its first file", () => {
  const t = createTranslate("ko", "Pellora");
  const report: Attachment = {
    id: "f1",
    fileName: "report.pdf",
    contentType: "application/pdf",
    sizeBytes: 1,
    url: "/api/v1/attachments/f1",
    securityScanStatus: "clean",
  };
  expect(getMessagePreviewText({ text: " **one**\n\n two ", attachments: [report] }, t)).toBe("one two");
  // Spaces and line breaks alone collapse to an empty string, which lets the file name through.
  expect(getMessagePreviewText({ text: " \n ", attachments: [report] }, t)).toBe("report.pdf");
});
