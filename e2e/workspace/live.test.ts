import type { Page } from "playwright-core";
import { expect } from "vitest";
import { endSessions } from "../../local-server/sign-in/sessions";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });

async function write(page: Page, text: string): Promise<void> {
  await composer(page).fill(text);
  await composer(page).press("Enter");
}

const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });

journey("two people talk, and what one missed without a network comes by itself", async ({ open }) => {
  const [seoyeon, minjun] = await Promise.all(
    ["김서연", "박민준"].map((name) => open(name, "/channels/general")),
  );
  if (seoyeon === undefined || minjun === undefined) throw new Error("Two people");
  await Promise.all([seoyeon, minjun].map((page) => seeMessages(page)));

  await composer(minjun).pressSequentially("점심");
  await seoyeon.getByText("박민준님이 메시지를 작성 중입니다…").waitFor();
  await write(minjun, "점심 같이 드실 분?");
  await message(seoyeon, "점심 같이 드실 분?").waitFor();
  await expect.poll(() => seoyeon.getByText("작성 중입니다").count()).toBe(0);

  await seoyeon.context().setOffline(true);
  await seoyeon.getByRole("status").filter({ hasText: "재연결 중" }).waitFor();
  await write(minjun, "열두 시 로비에서 만나요");
  await message(minjun, "열두 시 로비에서 만나요").waitFor();
  expect(await message(seoyeon, "열두 시 로비에서 만나요").count()).toBe(0);
  await seoyeon.context().setOffline(false);
  await message(seoyeon, "열두 시 로비에서 만나요").waitFor();

  await write(seoyeon, "저도 갈게요");
  await message(minjun, "저도 갈게요").waitFor();
});

journey(
  "a session that was ended elsewhere leads to the sign-in before anybody writes for nothing",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    endSessions(server.company, () => true);
    await page.getByRole("heading", { name: "개발 로그인" }).waitFor({ timeout: 15_000 });
  },
);
