/*
 * Renders message bodies to HTML and checks which blocks stand for their files and links, and in
 * what order. The draw helper supplies the contexts a body needs, and listBlocks reduces its HTML
 * to short strings that can be compared. The cases vary the two preview settings, the scan status
 * and the content type.
 */
import { prerender } from "react-dom/static";
import { describe, expect, test } from "vitest";
import type { Attachment, SecurityScanStatus } from "../../contracts/attachments";
import { WorkspaceContext } from "../../core/context";
import { aMessage, createTestCore } from "../../core/test-core";
import { MessageBody } from "./MessageBody";
import { MessageSettingsContext } from "./MessageSettings";

const scanned = { sizeBytes: 2048, securityScanStatus: "clean" } as const;

function file(fileName: string, contentType: string, more: Partial<Attachment> = {}): Attachment {
  // The overrides are spread last, so a case can replace the clean scan status.
  return { id: fileName, url: `/api/v1/attachments/${fileName}`, fileName, contentType, ...scanned, ...more };
}

interface Settings {
  attachments?: Attachment[];
  showImagePreviews?: boolean;
  showLinkPreviews?: boolean;
}

/**
 * Both kinds of preview are on unless a case turns them off. Prerendering waits for suspended
 * content, so the HTML includes parts that load late.
 */
async function draw(text: string, { attachments = [], ...previews }: Settings = {}) {
  const clock = { language: "ko", timeZone: "Asia/Seoul", timeFormat: "24h" } as const;
  const settings = { clock, showImagePreviews: true, showLinkPreviews: true, ...previews };
  const { prelude } = await prerender(
    <WorkspaceContext value={createTestCore()}>
      <MessageSettingsContext value={settings}>
        <MessageBody message={aMessage(1, { text, attachments })} />
      </MessageSettingsContext>
    </WorkspaceContext>,
  );
  return new Response(prelude).text();
}

/** The blocks of the body by their first class, and what they show. */
function listBlocks(html: string): string[] {
  // Each match runs from a block's first class to the nearest bold name or source address. A
  // gallery is therefore listed once, by its first picture.
  const blocks = html.matchAll(
    /class="(message-attachment-card|message-attachment-image|image-gallery|link-previews-image|link-previews-card|youtube-preview)[ "].*?(?:<strong[^>]*>(.*?)<\/strong>|src="(.*?)")/gs,
  );
  return Array.from(blocks, ([, kind, name, source]) => `${kind} ${name ?? source}`);
}

describe("files of a message", () => {
  const first = file("하나.png", "image/png");
  const second = file("둘.webp", "image/webp");
  const report = file("보고서.pdf", "application/pdf");
  // A picture whose scan is not finished stays out of the gallery and is shown as a file.
  const unchecked = file("셋.png", "image/png", { securityScanStatus: "pending" });
  // The type is compared as written: image/PNG gets a file card, not a preview.
  const capitals = file("넷.png", "image/PNG");

  test.each([
    [
      "several pictures stand together where the first one does",
      [report, first, unchecked, second, capitals],
      true,
      [
        "message-attachment-card 보고서.pdf",
        "image-gallery /api/v1/attachments/하나.png",
        "message-attachment-card 셋.png",
        "message-attachment-card 넷.png",
      ],
    ],
    [
      "one picture stands alone",
      [first, report],
      true,
      ["message-attachment-image /api/v1/attachments/하나.png", "message-attachment-card 보고서.pdf"],
    ],
    [
      "pictures are files to those who want no previews",
      [first, second],
      false,
      ["message-attachment-card 하나.png", "message-attachment-card 둘.webp"],
    ],
  ])("%s", async (_, attachments, showImagePreviews, blocks) => {
    expect(listBlocks(await draw("", { attachments, showImagePreviews }))).toEqual(blocks);
  });

  test.each<[SecurityScanStatus, string]>([
    ["pending", "업로드 완료 · 보안 검사 중"],
    ["processing", "업로드 완료 · 보안 검사 중"],
    ["infected", "악성 파일로 차단됨"],
    ["failed", "보안 검사 지연 · 안전 확인 전에는 열 수 없음"],
  ])("a file whose scan is %s cannot be opened", async (securityScanStatus, note) => {
    const html = await draw("", { attachments: [{ ...first, securityScanStatus }] });
    expect(html).toContain(note);
    // Nothing to press or load may remain, and the file's address must not appear anywhere in the
    // HTML.
    expect(html).not.toMatch(/<(?:a|button|img)|\/api\//);
  });
});

describe("links of a message", () => {
  // One link each to a page, a picture and a video, so that every kind of preview has a candidate.
  const text = "https://a.test/문서?x=1 https://a.test/b.png https://youtu.be/abcdefghij_";
  const card = "link-previews-card a.test";
  const image = "link-previews-image https://a.test/b.png";
  const video = "youtube-preview https://www.youtube-nocookie.com/embed/abcdefghij_";

  // Without image previews the picture's link falls back to a card like the page's. Without link
  // previews the page and the video show nothing, but the picture stays.
  test.each([
    [true, true, [card, image, video]],
    [false, true, [card, card, video]],
    [true, false, [image]],
    [false, false, []],
  ])("with images %s and links %s", async (showImagePreviews, showLinkPreviews, blocks) => {
    expect(listBlocks(await draw(text, { showImagePreviews, showLinkPreviews }))).toEqual(blocks);
  });

  test("an invitation to a meeting shows no other place", async () => {
    // The same three links follow the invitation with both previews on, yet no block may appear.
    expect(listBlocks(await draw(`**그룹 회의**\n[회의실 참여](https://m.test/join/1)\n${text}`))).toEqual(
      [],
    );
  });
});
