/*
 * Drives a browser as somebody who reads what has been posted: copying code, uncovering a passage,
 * unfolding a long text, and opening pictures and an HTML file. The journeys post their own
 * messages over HTTP with `post` and then look for them in the page that is already open, so a
 * message has to turn up there without a reload. Attachments go first, because the message carries
 * the ids that their uploads return. After that the steps of a journey build on each other, as a
 * viewer left at one picture is where the next step begins.
 */
import { randomUUID } from "node:crypto";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

interface Upload {
  name: string;
  type: string;
  data: string;
}

/** Posts a message with its files as the page's own person. */
async function post(page: Page, text: string, files: readonly Upload[] = []): Promise<void> {
  // Uploads run one after the other, so the ids stand in the order of `files`. The picture journey
  // counts on it when it expects 둘.png to be "2 / 3".
  const attachmentIds: string[] = [];
  for (const { name, type, data } of files) {
    // A header cannot carry Hangul, so the file name travels percent-encoded.
    const answer = await page.request.post("/api/v1/channels/general/attachments", {
      data: Buffer.from(data),
      headers: { "x-file-name": encodeURIComponent(name), "x-file-content-type": type },
    });
    attachmentIds.push((await answer.json()).id);
  }
  const message = { clientMessageId: randomUUID(), text, attachmentIds };
  const sent = await page.request.post("/api/v1/channels/general/messages", { data: message });
  // The body of the answer is the assertion's message, so a refused post shows the server's
  // reason.
  expect(sent.ok(), await sent.text()).toBe(true);
}

const picture = (color: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="500"><rect width="800" height="500" fill="${color}"/></svg>`;

journey("a reader copies code, uncovers a passage and unfolds a long text", async ({ open }) => {
  // Without these permissions the page could not read back what the button has copied.
  const page = await open("김서연", "/channels/general", {
    permissions: ["clipboard-read", "clipboard-write"],
  });
  await seeMessages(page);
  const lines = Array.from({ length: 40 }, (_, index) => `${index + 1}번째 줄`);
  // One message holds all that is tested: code in backticks, a passage between bars, an entity
  // that must come out as ♥, and forty lines below them so that the text is long enough to fold.
  await post(page, `\`npm ci\` 결말은 ||꿈이었다|| 입니다 &hearts;\n${lines.join("\n")}`);

  const message = page.getByRole("article").filter({ hasText: "결말은" });
  await message.getByRole("button", { name: "npm ci · 클릭하여 복사" }).click();
  await message.getByText("복사됨").waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe("npm ci");
  await message.getByText("입니다 ♥").waitFor();

  expect(await message.getByText("꿈이었다").isVisible()).toBe(false);
  // Enter instead of a click shows that the cover also opens from the keyboard.
  await message.getByRole("button", { name: "스포일러 보기" }).press("Enter");
  await expect.poll(() => message.getByText("꿈이었다").isVisible()).toBe(true);

  const foldedHeight = (await message.boundingBox())?.height ?? 0;
  expect(foldedHeight).toBeLessThan(420);
  await message.getByRole("button", { name: "펼쳐보기" }).click();
  await message.getByRole("button", { name: "접기" }).waitFor();
  // Unfolded, the message must be more than twice as high: 400 pixels folded would ask for over
  // 800.
  expect((await message.boundingBox())?.height).toBeGreaterThan(foldedHeight * 2);
});

journey("pictures of a message open large, to be enlarged, stepped through and closed", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  // The uploaded bytes are only the file names and no picture could be drawn from them, so the
  // browser is given an SVG for whichever attachment it asks.
  await page.route("**/api/v1/attachments/*", (route) =>
    route.fulfill({ contentType: "image/svg+xml", body: picture("teal") }),
  );
  await post(
    page,
    "워크숍 사진",
    ["하나.png", "둘.png", "셋.png"].map((name) => ({ name, type: "image/png", data: name })),
  );

  const message = page.getByRole("article").filter({ hasText: "워크숍 사진" });
  await message.getByRole("button", { name: "다음 이미지" }).click();
  const second = message.getByRole("link", { name: "둘.png · 이미지 갤러리 열기" });
  const viewer = page.getByRole("dialog", { name: "메시지 이미지 미리보기" });
  // The wait for the new tab starts before the click, or the tab could open unnoticed. A click
  // with the modifier belongs to the browser and must leave the viewer shut.
  const tab = page.context().waitForEvent("page");
  await second.click({ modifiers: ["ControlOrMeta"] });
  await (await tab).close();
  expect(await viewer.count()).toBe(0);
  await second.click();

  await viewer.getByText("2 / 3").waitFor();
  await viewer.getByRole("img", { name: "둘.png" }).dblclick();
  await viewer.getByText("200%").waitFor();
  await page.keyboard.down("Control");
  // With Control held the wheel is to magnify instead of scroll, here from 200% up to 400%.
  for (let turn = 0; turn < 10; turn++) await page.mouse.wheel(0, -100);
  await page.keyboard.up("Control");
  await viewer.getByText("400%").waitFor();

  // A new picture begins at its whole size, and there is none after the last.
  for (const _ of "더더") await page.keyboard.press("ArrowRight");
  // The loop above runs once for each of the two characters in its string: the first press goes
  // from 2 to 3, the second must change nothing.
  await viewer.getByText("3 / 3").waitFor();
  await viewer.getByText("100%").waitFor();
  // One finger turns to the picture beside, two magnify the one that shows.
  const touch = (type: string, ...places: number[]) => {
    // The index serves as identifier, so the finger at 300 is number 0 in both calls that put
    // fingers down.
    const fingers = places.map((clientX, identifier) => ({ identifier, clientX, clientY: 300 }));
    // When a touch ends no finger is left on the screen. Where it was lifted stands in
    // `changedTouches` alone.
    const touches = type === "touchend" ? [] : fingers;
    return viewer
      .getByRole("img", { name: "셋.png" })
      .dispatchEvent(type, { touches, changedTouches: fingers });
  };
  // A second finger joins the first before the lift at 500. The 200 pixels to the right would turn
  // back a page for one finger, but after two the third picture must stay.
  await touch("touchstart", 300);
  await touch("touchstart", 300, 340);
  await touch("touchend", 500);
  await viewer.getByText("3 / 3").waitFor();
  // The same way with a single finger does turn back, from 3 to 2.
  await touch("touchstart", 300);
  await touch("touchend", 500);
  await viewer.getByText("2 / 3").waitFor();
  await page.keyboard.press("Escape");
  await viewer.waitFor({ state: "detached" });

  // Of a very long one the words can be read.
  const scroll = '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="24000"/>';
  // Playwright asks the route added last first, so this one takes over from the teal picture.
  await page.route("**/api/v1/attachments/*", (route) =>
    route.fulfill({ contentType: "image/svg+xml", body: scroll }),
  );
  await post(page, "긴 화면", [{ name: "넷.png", type: "image/png", data: "넷" }]);
  await page
    .getByRole("article")
    .filter({ hasText: "긴 화면" })
    .getByRole("link", { name: "넷.png · 원본 이미지 열기" })
    .click();
  const long = viewer.getByRole("img", { name: "넷.png" });
  // The picture is thirty times as high as it is wide. Fitted into a window 900 pixels high it is
  // about 30 wide; enlarged it must come near its own 800.
  await expect.poll(async () => (await long.boundingBox())?.width).toBeLessThan(40);
  await long.dblclick();
  await expect.poll(async () => (await long.boundingBox())?.width).toBeGreaterThan(700);
});

journey(
  "an HTML file shows inside the client and runs nothing, whatever it is called",
  async ({ open, mistakes }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    // If the script ran, it would empty the title of the page around it. The name ends in .pdf
    // while the type says HTML, so the type has to decide how the file is shown.
    const data = "<script>parent.document.title = ''</script><p>안내문</p>";
    await post(page, "안내문입니다", [{ name: "안내.pdf", type: "text/html", data }]);

    await page
      .getByRole("article")
      .filter({ hasText: "안내문입니다" })
      .getByRole("button", { name: "보기", exact: true })
      .click();
    const dialog = page.getByRole("dialog", { name: "안내.pdf" });
    // A press into the file does not keep Escape from closing it.
    await dialog.locator("iframe").contentFrame().getByText("안내문").click();
    // `splice(0)` takes the collected messages out of the list as it reads them, so the expected
    // one does not stay behind.
    expect(mistakes.splice(0).join()).toContain("Blocked script execution");
    // Keys pressed while the frame has the focus go to the file's own document. Escape therefore
    // waits until the focus is back on the preview.
    await dialog.locator(".attachment-preview:focus").waitFor();
    await page.keyboard.press("Escape");
    await dialog.waitFor({ state: "detached" });
  },
);
