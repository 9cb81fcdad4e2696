import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

const settings = (page: Page) => page.getByRole("dialog", { name: /설정|Settings|마이 페이지|My Page/ });
const look = (page: Page) =>
  page.evaluate(() => {
    const { lang, dataset } = document.documentElement;
    return [lang, dataset.theme, dataset.fontSize];
  });

journey("the look and the language hold once they are saved, and only then", async ({ open }) => {
  const page = await open("김서연", "/settings/appearance");
  const dialog = settings(page);
  await dialog.getByRole("radio", { name: "다크" }).check();
  await dialog.getByLabel("글자 크기").selectOption("크게");
  await dialog.getByRole("searchbox", { name: "설정 검색" }).fill("지역");
  await dialog.getByLabel("언어", { exact: true }).selectOption("English");
  await dialog.getByRole("heading", { name: "Language & region" }).waitFor();
  expect(await look(page)).toEqual(["ko", "system", "medium"]);
  await dialog.getByRole("button", { name: "Save changes" }).click();
  await dialog.getByText("Changes saved.").waitFor();

  await page.reload();
  await dialog.getByRole("heading", { name: "Language & region" }).waitFor();
  expect(await look(page)).toEqual(["en", "dark", "large"]);
  await dialog.getByRole("button", { name: "Themes & display" }).click();
  await expect.poll(() => dialog.getByRole("radio", { name: "Dark" }).isChecked()).toBe(true);
  await dialog.getByRole("button", { name: "Language & region" }).click();
  await dialog.getByLabel("Language", { exact: true }).selectOption("Korean");
  await dialog.getByRole("button", { name: "변경사항 저장" }).click();
  await dialog.getByText("변경사항을 저장했습니다.").waitFor();
  await page.reload();
  await dialog.getByRole("heading", { name: "언어 및 지역" }).waitFor();
});

journey(
  "a refused save keeps what was typed, and a new picture is there for others",
  async ({ open, server }) => {
    const fail = server.switches.hold({ path: "/api/v1/me", method: "GET", times: 9, status: 500 });
    const page = await open("김서연", "/profile");
    const dialog = settings(page);
    await page.route("**/api/v1/me", (route) => route.abort());
    fail();
    const again = dialog.getByRole("button", { name: "다시 시도" });
    await again.waitFor();
    await page.unroute("**/api/v1/me");
    await again.click();
    await dialog.getByLabel("전화번호").fill("010-1234-5678");
    const [chooser] = await Promise.all([
      page.waitForEvent("filechooser"),
      dialog.getByRole("button", { name: "사진 변경" }).click(),
    ]);
    await chooser.setFiles("local-server/seed/files/lunch.webp");
    await dialog.getByText("변경사항을 저장했습니다.").waitFor();
    expect(server.company.personNamed("김서연").avatar?.small.contentType).toBe("image/jpeg");

    // The picture is saved at once, and what else is being written goes on.
    await expect.poll(() => dialog.getByLabel("전화번호").inputValue()).toBe("010-1234-5678");

    await dialog.getByLabel("직책").fill("제품 총괄");
    await dialog.getByRole("button", { name: "사이드바" }).click();
    const question = page.waitForEvent("dialog").then((box) => box.dismiss());
    await page.keyboard.press("Escape");
    await question;
    await dialog.getByRole("button", { name: "프로필" }).click();
    server.switches.disturb({ path: "/api/v1/me", method: "PATCH", status: 500 });
    await dialog.getByLabel("직책").press("Enter");
    await dialog.getByRole("alert").waitFor();
    await expect.poll(() => dialog.getByLabel("직책").inputValue()).toBe("제품 총괄");
    await page.keyboard.press("Enter");
    await dialog.getByText("변경사항을 저장했습니다.").waitFor();
    expect(server.company.personNamed("김서연").profile.title).toBe("제품 총괄");
    const asked: string[] = [];
    page.on("dialog", (box) => {
      asked.push(box.type());
      void box.accept();
    });
    await page.reload();
    await dialog.getByLabel("직책").waitFor();
    expect(asked, "nobody is asked about what has been saved").toEqual([]);

    server.company.personNamed("김서연").profile.title = "다른 기기에서 바꾼 직책";
    await page.keyboard.press("Escape");
    await page.keyboard.press("Control+Shift+a");
    await expect.poll(() => dialog.getByLabel("직책").inputValue()).toBe("다른 기기에서 바꾼 직책");
  },
);

journey("drafts that were cleared with everything else stay away", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  const composer = page.locator("#message-input");
  // What could not be sent becomes a draft when the page goes.
  server.switches.disturb({ path: "/api/v1/channels/general/messages", method: "POST", status: 500 });
  await composer.fill("보내지 못한 글");
  await composer.press("Enter");
  await page.getByText("전송 실패").waitFor();
  await composer.fill("쓰다 만 글");
  const file = { name: "약도.png", mimeType: "image/png", buffer: Buffer.from("1") };
  await page.locator("input[type=file]").first().setInputFiles(file);
  await page.keyboard.press("Control+Shift+A");
  await settings(page).getByRole("button", { name: "고급" }).click();
  const reset = settings(page).getByRole("button", { name: "로컬 캐시 초기화" });
  // A file goes with the page, too: whoever would rather keep it keeps everything. Playwright answers questions with no.
  await reset.click();
  expect(await page.evaluate(() => localStorage.length)).toBeGreaterThan(0);
  page.on("dialog", (question) => {
    expect(question.type()).toBe("confirm");
    void question.accept();
  });
  await Promise.all([page.waitForEvent("load"), reset.click()]);
  await page.getByRole("button", { name: "브라우저에서 보기" }).click();
  await page.goto("/channels/general");
  await seeMessages(page);
  expect(await composer.inputValue()).toBe("");
});

journey("other devices are signed out one by one or all at once, then this one", async ({ open, server }) => {
  const page = await open("김서연", "/settings/security");
  const sessions = settings(page).getByRole("listitem");
  await expect.poll(() => sessions.count()).toBeGreaterThan(2);
  // Whoever has gone on hears that their other devices are still signed in.
  const refuse = server.switches.hold({ path: "/api/v1/sessions/others", method: "DELETE", status: 500 });
  await settings(page).getByRole("button", { name: "다른 세션 모두 종료" }).click();
  await settings(page).getByRole("button", { name: "닫기" }).first().click();
  await settings(page).waitFor({ state: "detached" });
  refuse();
  await page.getByText("다른 세션을 종료하지 못했습니다.").waitFor();
  await page.goto("/settings/security");
  await expect.poll(() => sessions.count()).toBeGreaterThan(2);
  const count = await sessions.count();
  await sessions.getByRole("button", { name: "Edge · 데스크톱 · 종료" }).click();
  await settings(page)
    .getByRole("heading", { name: `활성 세션 ${count - 1}` })
    .waitFor();
  await settings(page).getByRole("button", { name: "다른 세션 모두 종료" }).click();
  await settings(page).getByRole("heading", { name: "활성 세션 1" }).waitFor();
  await sessions.getByRole("button", { name: "로그아웃" }).click();
  await page.getByRole("heading", { name: "개발 로그인" }).waitFor();
});

journey("the camera stops when its settings are left, even where it starts only then", async ({ open }) => {
  const page = await open("김서연", "/settings/audio-video", { permissions: ["camera", "microphone"] });
  const dialog = settings(page);
  const test = dialog.getByRole("button", { name: "카메라·마이크 테스트" });
  await test.waitFor();
  await page.evaluate(() => {
    const { mediaDevices } = navigator;
    const ask = mediaDevices.getUserMedia.bind(mediaDevices);
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { states: () => tracks.map(({ readyState }) => readyState) });
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await ask(constraints);
      tracks.push(...stream.getTracks());
      await new Promise((resolve) => setTimeout(resolve, 300));
      return stream;
    };
  });
  const states = () => page.evaluate("states()");

  await test.click();
  await dialog.getByRole("button", { name: "미리보기 중지" }).waitFor();
  expect(await states()).toEqual(["live", "live"]);
  // What one camera shows does not stand for the next.
  const camera = dialog.getByRole("combobox", { name: "카메라" });
  await camera.selectOption({ index: 1 });
  await expect.poll(states).toEqual(["ended", "ended"]);
  await camera.selectOption({ index: 0 });
  await test.click();
  await dialog.getByRole("button", { name: "미리보기 중지" }).waitFor();
  await dialog.getByRole("button", { name: "고급" }).click();
  await expect.poll(states).toEqual(Array(4).fill("ended"));

  await dialog.getByRole("button", { name: "오디오 및 비디오" }).click();
  await test.click();
  await expect.poll(states).toHaveLength(6);
  await page.keyboard.press("Escape");
  await expect.poll(states).toEqual(Array(6).fill("ended"));
});
