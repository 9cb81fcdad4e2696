import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";

const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });
const posts = "/api/v1/channels/general/messages";

async function write(page: Page, text: string): Promise<void> {
  await composer(page).fill(text);
  await composer(page).press("Enter");
}

journey("messages arrive once and in order, whatever becomes of their answers", async ({ open, server }) => {
  const seoyeon = await open("김서연", "/channels/general");
  const minjun = await open("박민준", "/channels/general");
  await message(minjun, "rc.3 확인").waitFor();

  server.switches.disturb({ path: "/api/v1/channels/general/attachments", method: "POST", delayMs: 2000 });
  const [chooser] = await Promise.all([
    seoyeon.waitForEvent("filechooser"),
    seoyeon.getByRole("button", { name: "파일 첨부" }).click(),
  ]);
  await chooser.setFiles({ name: "예산안.txt", mimeType: "text/plain", buffer: Buffer.from("예산") });
  await write(seoyeon, "예산안 첨부합니다");
  await write(seoyeon, "두 번째 쪽을 봐 주세요");
  await seoyeon.getByText("파일 업로드 중 0/1").waitFor();

  server.switches.disturb({ path: posts, method: "POST", cut: "answer", times: 2 });
  await write(seoyeon, "내일까지 부탁드려요");
  await message(minjun, "내일까지 부탁드려요").waitFor();
  await expect.poll(() => seoyeon.getByRole("article", { name: "전송 중인 메시지" }).count()).toBe(0);
  for (const page of [seoyeon, minjun]) {
    const texts = await page.getByRole("article").allInnerTexts();
    const sent = texts.slice(-3).map((text) => /예산안 첨부|두 번째 쪽|내일까지/.exec(text)?.[0]);
    expect(sent).toEqual(["예산안 첨부", "두 번째 쪽", "내일까지"]);
  }
});

journey("what was written and not sent is there after a reload", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  server.switches.disturb({ path: posts, method: "POST", status: 500 });
  await write(page, "보내지 못한 글");
  await message(page, "보내지 못한 글").getByText("전송 실패").waitFor();
  await composer(page).fill("쓰다 만 글");
  await page.reload();
  await expect.poll(() => composer(page).inputValue()).toBe("보내지 못한 글\n\n쓰다 만 글");
});
