import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";

const settings = (page: Page) => page.getByRole("region", { name: "메일함 연동" });
const account = (page: Page, email: string) => settings(page).getByRole("region", { name: email });

/** What the settings say of an account at their next look at it. */
async function lookAt(page: Page, email: string): Promise<string> {
  await page.clock.fastForward(10_000);
  return (await account(page, email).textContent()) ?? "";
}

async function fillServers(page: Page, domain: string): Promise<void> {
  for (const [name, host] of [
    ["받는 메일 서버 · IMAP", `imap.${domain}`],
    ["보내는 메일 서버 · SMTP", `smtp.${domain}`],
  ] as const) {
    const server = page.getByRole("group", { name });
    await server.getByLabel("서버 주소").fill(host);
    await server.getByLabel("비밀번호 / 앱 비밀번호").fill("앱 비밀번호");
  }
}

journey("an IMAP account is linked, once its server can be found", async ({ open, server }) => {
  const page = await open("손이안", "/settings/mail", { canLeap: true });
  const email = "ian@mail.example";
  await settings(page).getByRole("button", { name: "IMAP 계정 연결" }).click();
  await page.getByLabel("이메일 주소").fill(email);
  await fillServers(page, "no such host");
  const connect = page.getByRole("button", { name: "연결 및 메일 가져오기" });
  await connect.click();
  const alert = settings(page).getByRole("alert");
  await alert.getByText("모두 확인해 주세요").waitFor();
  // Whoever gives up on it is left in peace.
  await settings(page).getByRole("button", { name: "취소" }).click();
  await alert.waitFor({ state: "detached" });

  await settings(page).getByRole("button", { name: "IMAP 계정 연결" }).click();
  await page.getByLabel("이메일 주소").fill(email);
  await fillServers(page, "mail.invalid");
  // Whoever looks something up elsewhere finds the form as they left it.
  await page.getByRole("button", { name: "언어 및 지역" }).click();
  await page.getByRole("button", { name: "메일함 연동" }).click();
  await page.getByLabel("이메일 주소").press("Enter");
  await settings(page).getByRole("status").getByText("계정을 저장했습니다.").waitFor();
  await expect.poll(() => lookAt(page, email)).toContain("메일 서버를 찾을 수 없습니다: imap.mail.invalid");
  // Another account that is half filled in goes only if the person says so; Playwright answers questions with no.
  const reconnect = account(page, email).getByRole("button", { name: "다시 연결" });
  await settings(page).getByRole("button", { name: "IMAP 계정 연결" }).click();
  await page.getByLabel("이메일 주소").fill("other@mail.example");
  await reconnect.click();
  expect(await page.getByLabel("이메일 주소").inputValue()).toBe("other@mail.example");
  page.once("dialog", (dialog) => dialog.accept());
  await reconnect.click();
  await expect.poll(() => page.getByLabel("이메일 주소").inputValue()).toBe(email);
  // Whoever has mistyped one server corrects that alone.
  expect(await page.getByLabel("서버 주소").first().inputValue()).toBe("imap.mail.invalid");
  await fillServers(page, "mail.example");
  await connect.click();
  await expect.poll(() => lookAt(page, email)).toContain("연결됨");

  // Whoever works by keyboard goes on from the button that was off while it did its work.
  const refresh = account(page, email).getByRole("button", { name: "새로고침" });
  await refresh.press("Enter");
  await expect.poll(() => refresh.isEnabled()).toBe(true);
  await expect.poll(() => refresh.evaluate((button) => button === document.activeElement)).toBe(true);

  // The arrow keys only look through the folders.
  await account(page, email).getByText("기본 편지함 지정").click();
  const role = (name: string) => account(page, email).getByLabel(name, { exact: true });
  await role("보관함").press("ArrowUp");
  await role("보관함").press("Escape");
  await expect.poll(() => role("휴지통").inputValue()).toBe("Trash");
  // Nobody waits until one folder has its role before they choose the next.
  const chosen = server.switches.hold({ path: "/api/v1/mail/folders" });
  await role("보관함").selectOption("Sent");
  await role("스팸함").selectOption("Drafts");
  chosen();
  await expect.poll(() => role("보낸 편지함").inputValue()).toBe("");
  await expect.poll(() => role("임시 보관함").inputValue()).toBe("");

  // A list that could not be asked for is no matter any more once it has come.
  await page.route("**/mail/accounts", (route) => route.abort());
  await page.clock.fastForward(10_000);
  await alert.waitFor();
  await page.unroute("**/mail/accounts");
  await page.clock.fastForward(20_000);
  await alert.waitFor({ state: "detached" });

  await account(page, email).getByRole("button", { name: "연결 해제" }).click();
  await loseAnswer(page, "**/mail/accounts/*");
  await page.getByRole("button", { name: "연결 해제 및 사본 삭제" }).click();
  await account(page, email).waitFor({ state: "detached" });
  expect(await alert.count()).toBe(0);
});

journey(
  "a folder is made once, and one that the mail server refuses can be tried again",
  async ({ open, server }) => {
    const page = await open("김서연", "/mail");
    const folders = page.getByRole("navigation", { name: "메일 계정 및 편지함" });
    const make = async (name: string) => {
      await folders.getByRole("button", { name: "라벨 또는 폴더 만들기" }).click();
      await page.getByLabel("이름", { exact: true }).fill(name);
      await page.getByRole("button", { name: "만들기", exact: true }).click();
      await page.getByRole("dialog").waitFor({ state: "detached" });
    };
    await folders.getByLabel("메일 계정 선택").selectOption({ label: "해온 업무 · seoyeon@haeon.example" });
    await loseAnswer(page, "**/mail/folders");
    await make("계약");
    await folders.getByRole("button", { name: "계약" }).waitFor();

    server.switches.act({ person: "김서연", does: "loseMailChange" });
    await make("영수증");
    const refusal = page.getByRole("alert").filter({ hasText: "메일 서버가 요청을 거부했습니다." });
    await refusal.getByRole("button", { name: "다시 시도" }).click();
    await folders.getByRole("button", { name: "영수증" }).waitFor();

    await folders.getByRole("button", { name: "채용" }).click();
    server.switches.act({ person: "김서연", does: "loseMailChange" });
    await page.getByRole("button", { name: "이전 메일 가져오기" }).click();
    await refusal.getByRole("button", { name: "다시 시도" }).click();
    await page.getByText("이전 30일 메일을 추가로 가져오고 있습니다.").waitFor();
    await page.getByText("이전 30일 메일을 추가로 가져오고 있습니다.").waitFor({ state: "detached" });

    // Whoever gives the open folder another name goes on in it.
    const mail = page.getByRole("button", { name: /제품 매니저 채용 면접/ });
    await mail.click();
    await page.getByRole("button", { name: "메일 분류 및 추가 작업" }).click();
    await page.getByLabel("이름 변경할 라벨 또는 폴더").selectOption("채용");
    await page.getByRole("button", { name: "이름 변경", exact: true }).click();
    await page.getByLabel("이름", { exact: true }).fill("면접");
    await page.getByRole("button", { name: "변경", exact: true }).click();
    await folders.getByRole("button", { name: "면접" }).waitFor();
    await page.getByRole("button", { name: "목록", exact: true }).click();
    await page.getByRole("heading", { name: "면접" }).waitFor();
    await mail.waitFor();

    // Whoever changes one account after the other waits for none of them.
    await page.getByRole("button", { name: "계정 추가 및 관리" }).click();
    const alerts = settings(page).getByLabel("새 메일 알림");
    await alerts.first().waitFor();
    const release = server.switches.hold({ path: "/api/v1/mail/accounts/*", method: "PATCH" });
    for (const place of [0, 1]) await alerts.nth(place).click();
    release();
    const countOn = () =>
      alerts.evaluateAll((boxes) => boxes.filter((box) => box.matches(":checked")).length);
    await expect.poll(countOn).toBe(2);
  },
);

journey("a Google account is linked on a page of its own", async ({ open }) => {
  const page = await open("손이안", "/mail", { canLeap: true });
  await settings(page).getByRole("button", { name: "IMAP 계정 연결" }).click();
  const address = page.getByLabel("이메일 주소");
  await address.fill("ian@mail.example");
  await settings(page).getByRole("button", { name: "Google 계정 연결" }).click();
  const link = settings(page).getByRole("link", { name: "Google에서 계정 선택 및 권한 허용하기" });
  // Whoever asks for it beside the last of their accounts is brought to it.
  await expect.poll(() => link.evaluate((shown) => shown === document.activeElement)).toBe(true);
  const [consent] = await Promise.all([page.context().waitForEvent("page"), link.click()]);
  expect(await consent.evaluate(() => [window.opener, document.referrer])).toEqual([null, ""]);
  await consent.getByRole("button", { name: "ian@gmail.example" }).click();
  await consent.getByRole("heading", { name: "연결했습니다" }).waitFor();
  await expect.poll(() => lookAt(page, "ian@gmail.example")).toContain("연결됨");
  // The first account leads to its mails only when nobody is at work on the next one.
  expect(await address.inputValue()).toBe("ian@mail.example");
  await settings(page).getByRole("button", { name: "취소" }).click();
  await page.getByRole("heading", { name: "받은 편지함" }).waitFor();
});
