/*
 * Goes through the Android app's entrance, where a person adds servers, signs in and arrives at
 * the conversations. All three journeys use addServer, which expects the address to be in the
 * field already, whether typed or taken from a link. That address comes from page.url(), as the
 * test server's port is read at run time. Failures are arranged with androidApp.fail before the
 * step that meets them, and the same step is then repeated to show that the person can go on.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { entranceOf } from "../../local-server/sign-in/entrance";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";
import { androidApp } from "./android-app";

/**
 * Runs inside the page through evaluate, so it may use nothing from this module. The element must
 * fit completely between the upper and lower edge: in a window 800 pixels high, one from 780 to
 * 820 does not count.
 */
const isInSight = (element: Element) => {
  const { top, bottom } = element.getBoundingClientRect();
  return top >= 0 && bottom <= innerHeight;
};

/** Adds the server whose address stands in the field. */
async function addServer(page: Page, name: string) {
  // The region with the name field appears after this check has succeeded, so the waiting is left
  // to the locators below.
  await page.getByRole("button", { name: "서버 확인" }).click();
  const found = page.getByRole("region", { name: "Pellora 서버를 확인했습니다" });
  await found.getByLabel("표시 이름").fill(name);
  await found.getByRole("button", { name: "서버 저장" }).click();
  // Whoever listens is told where they go on.
  await page.getByRole("region", { name }).and(page.locator(":focus")).waitFor();
}

journey("finds a company's server, signs in and hands over to its conversations", async ({ visit }) => {
  const page = await visit("/", androidApp);
  const address = page.getByLabel("서버 주소");
  const alert = page.getByRole("alert");
  await address.fill("http://chat.haeon.example");
  await page.getByRole("button", { name: "서버 확인" }).click();
  await alert.filter({ hasText: "https://로 시작하는 서버 주소만" }).waitFor();
  // A refused address stays in the field, so that it can be corrected and need not be typed again.
  await expect.poll(() => address.inputValue()).toBe("http://chat.haeon.example");

  await address.fill(new URL(page.url()).origin);
  await addServer(page, "해온 본사");
  const signIn = page.getByRole("region", { name: "해온 본사" });
  // With forced colours the browser replaces the page's own backgrounds, so a choice marked by
  // colour could vanish. The two ways to sign in must still differ.
  await page.emulateMedia({ forcedColors: "active" });
  const [company, local] = await signIn
    .getByRole("button", { name: /계정 로그인$/ })
    .evaluateAll((ways) => ways.map((way) => getComputedStyle(way).backgroundColor));
  expect(company, "the way that is chosen").not.toBe(local);
  // Goes back to normal colours, so that the rest of the journey runs as usual.
  await page.emulateMedia({ forcedColors: "none" });
  await signIn.getByLabel("아이디").fill("seoyeon");
  await signIn.getByLabel("비밀번호").fill("haeon-2025");
  await signIn.getByRole("button", { name: "회사 계정으로 로그인" }).click();
  const refusal = alert.filter({ hasText: "아이디 또는 비밀번호가 올바르지 않습니다." });
  // Being in the page is not enough here: the refusal must be scrolled into view, or someone
  // further down the form would not notice it.
  await expect.poll(() => refusal.evaluate(isInSight)).toBe(true);
  await expect.poll(() => signIn.getByLabel("아이디").inputValue()).toBe("seoyeon");
  // After a refusal the name stays and the password is emptied, which is why only the password is
  // filled in again.
  expect(await signIn.getByLabel("비밀번호").inputValue()).toBe("");

  await signIn.getByLabel("비밀번호").fill("haeon-2026");
  await signIn.getByRole("button", { name: "회사 계정으로 로그인" }).click();
  await seeMessages(page);
});

journey("follows an invitation to a second server, and updates the app for it", async ({ visit }) => {
  const page = await visit("/", androidApp);
  const { origin, port } = new URL(page.url());
  await page.getByLabel("서버 주소").fill(origin);
  await addServer(page, "해온 본사");

  // This link names a path after the host and is blocked. The next one names just a host and port
  // and is accepted.
  await page.evaluate("androidApp.openLink('pellora://server/add?url=https://chat.haeon.example/join')");
  await page.getByRole("alert").filter({ hasText: "서버 초대 링크를 차단했습니다." }).waitFor();
  // The same port under the name localhost serves as the second server, so no other server has to
  // run.
  await page.evaluate(`androidApp.openLink('pellora://server/add?url=https://localhost:${port}')`);
  await page.getByRole("region", { name: "이 Pellora 서버를 추가할까요?" }).getByText("주소 사용").click();
  await expect.poll(() => page.getByLabel("서버 주소").inputValue()).toBe(`https://localhost:${port}`);
  await addServer(page, "해온 연구소");
  const servers = page.getByRole("region", { name: "등록된 서버" }).getByRole("listitem");
  // The ends of the texts tell the two apart: the first server can be chosen, and the one added
  // last is chosen already. The s flag lets the pattern run across line breaks.
  expect(await servers.allInnerTexts()).toEqual([
    expect.stringMatching(/해온 본사.*선택$/s),
    expect.stringMatching(/해온 연구소.*선택됨$/s),
  ]);

  const update = page.getByRole("region", { name: "Pellora 2.4.1 업데이트" });
  await update.getByRole("button", { name: "안전하게 업데이트" }).click();
  await update.getByText("이 출처의 앱 설치를 허용한 뒤").waitFor();
  await page.getByRole("button", { name: "허용" }).click();
  // The first press ended at the missing permission. Once that is given, the update has to be
  // started again, and it then gets as far as the system's own question.
  await update.getByRole("button", { name: "안전하게 업데이트" }).click();
  await update.getByText("Android 설치 화면에서 업데이트를 승인해 주세요.").waitFor();
  await page.getByRole("button", { name: "설치" }).click();
  await update.waitFor({ state: "detached" });

  // Stays for the whole journey, unlike a listener for one dialog, because the removal is pressed
  // twice.
  page.on("dialog", (dialog) => void dialog.accept());
  const remove = page.getByRole("button", { name: "해온 연구소 서버 제거" });
  await page.evaluate("androidApp.fail('logout', 'MOBILE_AUTH_NETWORK_FAILED')");
  await remove.click();
  await page.getByRole("alert").filter({ hasText: "로그인 서버에 연결할 수 없습니다." }).waitFor();
  // The logout failed, so the server must still be in the list. The second press meets no failure
  // and leaves one.
  await expect.poll(() => servers.count()).toBe(2);
  await remove.click();
  await expect.poll(() => servers.count()).toBe(1);
});

journey("signs in at the company's own page, in the system's browser", async ({ visit, server }) => {
  // Changes the server's own settings before the page opens, so that the added server offers the
  // company's page as the way to sign in.
  entranceOf(server.company).authMode = "oidc";
  const page = await visit("/", androidApp);
  await page.getByLabel("서버 주소").fill(new URL(page.url()).origin);
  await addServer(page, "해온 본사");
  await page.getByRole("button", { name: "회사 SSO로 로그인" }).click();
  await page.getByText("브라우저에서 로그인을 완료해 주세요.").waitFor();

  // Has to be set before the button is pressed, since completing the sign-in follows from that
  // press.
  await page.evaluate("androidApp.fail('completeOidcLogin', 'MOBILE_AUTH_TIMEOUT')");
  await page.getByRole("button", { name: "로그인", exact: true }).click();
  await page.getByRole("alert").filter({ hasText: "초과되었습니다." }).waitFor();
  // The request that timed out is cancelled before a new one begins. The second attempt runs
  // through the same steps without the failure.
  await page.getByRole("button", { name: "로그인 요청 취소" }).click();
  await page.getByRole("button", { name: "회사 SSO로 로그인" }).click();
  await page.getByRole("button", { name: "로그인", exact: true }).click();
  await seeMessages(page);
});
