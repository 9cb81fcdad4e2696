import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer, loseLine } from "../support/lose-answer";

/** An outside tool that keeps what it is sent and answers every command. */
async function startTool() {
  const received: string[] = [];
  const tool = createServer(async (request, response) => {
    let body = "";
    for await (const part of request) body += part;
    received.push(body);
    response.setHeader("content-type", "application/json");
    response.end(JSON.stringify({ text: "배포를 시작합니다" }));
  }).listen(0, "127.0.0.1");
  await new Promise((resolve) => tool.once("listening", resolve));
  onTestFinished(() => void tool.close());
  return { received, url: `http://127.0.0.1:${(tool.address() as AddressInfo).port}/deploy` };
}

journey(
  "an administrator connects outside tools, which hear and answer the chat",
  async ({ open, server }) => {
    const { received, url } = await startTool();
    const page = await open("김서연", "/admin_console/integrations/integration_management");
    const openSection = (name: string) => page.getByRole("button", { name, exact: true }).click();
    const fill = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);
    // Of many entries the one is named for which the server refuses them all.
    await fill("허용 호스트", "build-server\nhttps://deploy-host");
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("‘https://deploy-host’ 항목을 고쳐 주세요.").waitFor();
    await fill("허용 호스트", "127.0.0.1");
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("변경사항을 저장했습니다.").waitFor();

    await openSection("봇 계정");
    await fill("봇 아이디", "배포봇");
    await fill("표시 이름", "릴리스 봇");
    await page.getByRole("button", { name: "봇 만들기" }).click();
    await page.getByText("아이디: 입력한 값을 확인해 주세요.").waitFor();
    await fill("봇 아이디", " Release-Bot ");
    await fill("표시 이름", "릴리스 봇");
    await loseAnswer(page, "**/api/v1/bots");
    await page.getByRole("button", { name: "봇 만들기" }).click();
    const bot = page.getByRole("article", { name: "릴리스 봇" });
    await bot.getByText("@release-bot").waitFor();
    // It stands last, and is in sight all the same.
    await expect
      .poll(() => bot.evaluate((card) => card.getBoundingClientRect().bottom - innerHeight))
      .toBeLessThan(1);
    // Whoever writes and makes the next one meanwhile has it by itself, and gets back what could not be made.
    const release = server.switches.hold({ path: "/api/v1/bots", method: "POST", status: 500 });
    await page.getByLabel("봇 아이디").click();
    for (const [username, name] of Object.entries({ "night-bot": "야간 봇", "day-bot": "주간 봇" })) {
      await page.keyboard.type(username);
      await page.keyboard.press("Tab");
      await page.keyboard.type(`${name}\n`);
    }
    release();
    await page.getByRole("article", { name: "주간 봇" }).getByText("@day-bot").waitFor();
    await expect.poll(() => page.getByLabel("봇 아이디").inputValue()).toBe("night-bot");
    await page.getByLabel("표시 이름").press("Enter");
    await page.getByRole("article", { name: "야간 봇" }).waitFor();
    // Whoever is called away before the only copy of a token has come is asked. Playwright answers with no.
    const releaseToken = server.switches.hold({ path: "/api/v1/bots/*/tokens", method: "POST" });
    await bot.getByRole("button", { name: "토큰 발급" }).press("Enter");
    await openSection("인커밍 웹훅");
    releaseToken();
    await bot.getByText("이 토큰은 지금 한 번만 보입니다.").waitFor();
    await bot.getByRole("button", { name: /에 발급한 토큰 · 폐기$/ }).waitFor();
    await bot.getByRole("button", { name: "확인했습니다" }).click();
    // The second press of a double click does not switch the bot on again.
    await bot.getByRole("button", { name: "사용 중지" }).click();
    const again = bot.getByRole("button", { name: "다시 사용" });
    await again.waitFor();
    await page.mouse.down({ clickCount: 2 });
    await page.mouse.up({ clickCount: 2 });
    expect(await again.isEnabled()).toBe(true);

    await openSection("인커밍 웹훅");
    await fill("이름", "빌드 알림");
    await page.getByLabel("게시할 채널").selectOption("전체");
    // The only copy of the address shows even if the list cannot be had.
    server.switches.disturb({ path: "/api/v1/incoming-webhooks", method: "GET", status: 503 });
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    const secret = page.getByRole("status").filter({ hasText: "이 URL은 지금 한 번만 보입니다." });
    const hook = await secret.locator("code").innerText();
    const { status } = await fetch(hook, {
      method: "POST",
      headers: { "content-type": "application/json" },
      body: JSON.stringify({ text: "빌드가 끝났어요" }),
    });
    expect(status).toBe(204);

    // Neither the next secret nor a step to another page takes one away that nobody has confirmed.
    await fill("이름", "점검 알림");
    await page.getByLabel("게시할 채널").selectOption("전체");
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    await page.getByRole("article", { name: "점검 알림" }).getByText("이 URL은").waitFor();
    await page.getByText(hook).waitFor();
    page.once("dialog", (question) => void question.dismiss());
    await openSection("아웃고잉 웹훅");
    await page.getByText(hook).waitFor();
    const seen = page.getByRole("button", { name: "확인했습니다" });
    await seen.last().click();
    await seen.click();

    // What was made without its secret coming back says so, and is not made twice unasked.
    await fill("이름", "끊긴 알림");
    await page.getByLabel("게시할 채널").selectOption("전체");
    await loseAnswer(page, "**/api/v1/incoming-webhooks");
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    await page.getByText("응답이 끊겨 비밀 값을 받지 못했습니다.").waitFor();
    const lost = page.getByRole("article", { name: "끊긴 알림" });
    await lost.getByRole("button", { name: "삭제" }).click();
    await lost.waitFor({ state: "detached" });
    // Nor is it when the line stays away for a while, and somebody tries again once it is back.
    await loseLine(page, "**/api/v1/incoming-webhooks");
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    await page.getByText("처리되었는지 알 수 없습니다.").waitFor();
    await page.context().setOffline(false);
    await lost.waitFor();
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    await page.getByText("응답이 끊겨 비밀 값을 받지 못했습니다.").waitFor();
    await lost.getByRole("button", { name: "삭제" }).click();
    await lost.waitFor({ state: "detached" });

    // What another administrator has deleted goes here, too.
    const deleteElsewhere = async (named: string) => {
      const { webhooks } = await (await page.request.get("/api/v1/incoming-webhooks")).json();
      const { id } = webhooks.find(({ name }: { name: string }) => name === named);
      await page.request.delete(`/api/v1/incoming-webhooks/${id}`);
    };
    const webhook = (named: string) => page.getByRole("article", { name: named });
    await deleteElsewhere("점검 알림");
    await webhook("점검 알림").getByRole("button", { name: "사용 중지" }).click();
    await page.getByText("다른 곳에서 이미 삭제되어").waitFor();
    await webhook("점검 알림").waitFor({ state: "detached" });
    await deleteElsewhere("빌드 알림");
    await webhook("빌드 알림").getByRole("button", { name: "삭제" }).click();
    await page.getByText("아직 웹훅이 없습니다.").waitFor();
    expect(await page.getByRole("alert").filter({ hasText: "빌드 알림" }).count()).toBe(0);

    page.once("dialog", (question) => void question.accept());
    await openSection("아웃고잉 웹훅");
    await fill("이름", "모두 전달");
    await page.getByLabel("보낼 채널").selectOption("전체");
    await fill("받는 주소", url);
    await page.getByRole("button", { name: "웹훅 만들기" }).click();
    await page
      .getByRole("article", { name: "모두 전달" })
      .getByRole("button", { name: "확인했습니다" })
      .click();

    await openSection("슬래시 명령어");
    await fill("표시 이름", "배포");
    await fill("명령어", "deploy");
    await fill("요청 주소", url);
    await page.getByRole("button", { name: "명령어 만들기" }).click();
    const command = (on: typeof page) => on.getByRole("article", { name: "/deploy" });
    await command(page).getByRole("button", { name: "확인했습니다" }).click();

    // Of two administrators who change the same command, each keeps what the other has changed.
    const theirs = await page.context().newPage();
    await theirs.goto(page.url());
    for (const one of [page, theirs]) await command(one).getByRole("button", { name: "수정" }).click();
    await theirs.getByLabel("사용 안내").fill("[환경]");
    await theirs.getByRole("button", { name: "변경사항 저장" }).click();
    await command(theirs).getByText("/deploy [환경]").waitFor();
    await fill("표시 이름", "새 배포");
    await page.getByRole("button", { name: "변경사항 저장" }).click();
    await command(page).getByText("새 배포").waitFor();
    await command(page).getByText("/deploy [환경]").waitFor();
    await theirs.close();

    // What could not be saved comes back to whoever has only looked at a command meanwhile.
    const refuse = server.switches.hold({ path: "/api/v1/slash-commands/*", method: "PATCH", status: 500 });
    await command(page).getByRole("button", { name: "수정" }).click();
    // The fields stand above all commands: whoever works by keyboard goes on in them.
    await page.keyboard.press("End");
    await page.keyboard.type("!");
    await expect.poll(() => page.getByLabel("표시 이름").inputValue()).toBe("새 배포!");
    await fill("사용 안내", "[환경] [버전]");
    await page.getByRole("button", { name: "변경사항 저장" }).click();
    await command(page).getByRole("button", { name: "수정" }).click();
    refuse();
    await page.getByRole("alert").filter({ hasText: "/deploy:" }).waitFor();
    await page.getByRole("button", { name: "취소" }).click();
    await expect.poll(() => page.getByLabel("사용 안내").inputValue()).toBe("[환경] [버전]");
    await page.getByRole("button", { name: "취소" }).click();

    // It does not come into a field that somebody has just gone to for the next one, but when that is made.
    const refuseNew = server.switches.hold({ path: "/api/v1/slash-commands", method: "POST", status: 500 });
    await fill("표시 이름", "휴가 신청");
    await fill("명령어", "vacation");
    await fill("요청 주소", url);
    await page.keyboard.press("Enter");
    await page.getByLabel("표시 이름").click();
    refuseNew();
    await page.getByRole("alert").filter({ hasText: "/vacation:" }).waitFor();
    await page.keyboard.type("식당");
    expect(await page.getByLabel("표시 이름").inputValue()).toBe("식당");
    await fill("명령어", "canteen");
    await fill("요청 주소", url);
    await page.keyboard.press("Enter");
    await page.getByRole("article", { name: "/canteen" }).waitFor();
    await expect.poll(() => page.getByLabel("표시 이름").inputValue()).toBe("휴가 신청");

    const member = await open("박민준", "/channels/general");
    await member.getByRole("article").filter({ hasText: "빌드가 끝났어요" }).getByText("빌드 알림").waitFor();
    const composer = member.getByRole("textbox", { name: "메시지 보내기" });
    await composer.fill("점심 먹고 배포할게요");
    await composer.press("Enter");
    await expect.poll(() => received.join()).toContain("점심 먹고 배포할게요");
    await composer.fill("/deploy web");
    await composer.press("Enter");
    await member.getByText("배포를 시작합니다").waitFor();
  },
);
