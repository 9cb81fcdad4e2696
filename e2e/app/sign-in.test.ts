/*
 * Goes through the ways into the app: a development session, the desktop app, a directory account,
 * single sign-on and a local account made by mail. The kind of entrance is set on the local server
 * before the page is opened, because the page shows what it finds there. Refusals and outages are
 * put in front of a success, so each journey also shows that a failed attempt can be carried on
 * from. Links sent by mail are read straight from the server.
 */
import { expect } from "vitest";
import type { LocalServer } from "../../local-server/server";
import { entranceOf } from "../../local-server/sign-in/entrance";
import { linksIn } from "../../local-server/sign-in/sign-in";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

/** A browser in which one has chosen the browser before. */
function inThisBrowser({ url }: LocalServer) {
  // Storage belongs to an origin, so this has to be entered for the very address of the server
  // under test.
  const localStorage = [{ name: "pellora:app-view-preference", value: "browser" }];
  return { storageState: { cookies: [], origins: [{ origin: url, localStorage }] } };
}

journey("remembers the browser and starts a development session", async ({ visit }) => {
  const page = await visit("/");
  await page.getByLabel("선택 기억하기").check();
  await page.getByRole("button", { name: "브라우저에서 보기" }).click();
  await page.getByLabel("테스트 사용자").selectOption("박민준");
  await page.getByRole("button", { name: "Pellora 시작하기" }).click();
  await seeMessages(page);

  // The second tab shares storage and cookies, so it neither asks for the browser again nor for a
  // person.
  const nextTab = await page.context().newPage();
  await nextTab.goto("/");
  await seeMessages(nextTab);
});

journey("offers the installers when no desktop app answers", async ({ visit }) => {
  const page = await visit("/");
  await page.getByRole("link", { name: "데스크톱 앱에서 열기" }).click();
  await page.getByText("데스크톱 앱이 열리지 않았나요?").waitFor();
  // The browser's own question about the unknown scheme takes the real clicks.
  await page.getByRole("button", { name: "설치 파일 선택" }).dispatchEvent("click");
  await page
    .getByRole("dialog", { name: "앱 다운로드" })
    .getByRole("link", { name: "설치 프로그램" })
    .waitFor();
  await page.getByRole("button", { name: "닫기" }).dispatchEvent("click");
  await expect.poll(() => page.getByRole("dialog").count()).toBe(0);
});

journey("signs in with the directory account, after some that fail", async ({ server, visit }) => {
  // Set before the visit, so the first page already offers the directory's form.
  entranceOf(server.company).authMode = "ldap";
  const { username, password } = server.company.personNamed("김서연");
  const page = await visit("/", inThisBrowser(server));
  const submit = page.getByRole("button", { name: "로그인", exact: true });
  const alert = page.getByRole("alert");

  await page.getByLabel("아이디").fill(username);
  // A name alone is not enough to send.
  await expect.poll(() => submit.isDisabled()).toBe(true);
  await page.getByLabel("비밀번호").fill("wrong");
  await page.keyboard.press("Enter");
  await alert.filter({ hasText: "아이디 또는 비밀번호가 올바르지 않습니다." }).waitFor();

  // The right one takes the place of the wrong one, whichever way that was sent.
  await page.keyboard.type("wrong, too");
  await submit.click();
  await alert.filter({ hasText: "아이디 또는 비밀번호가 올바르지 않습니다." }).waitFor();
  await page.keyboard.type(password);
  // Neither status says anything about the password, so it stays in the field. It is typed once,
  // sent for 429, for 503 and finally with success.
  for (const [status, words] of [
    [429, "로그인 시도가 너무 많습니다."],
    [503, "LDAP 로그인 서비스에 연결할 수 없습니다."],
  ] as const) {
    server.switches.disturb({ path: "/api/v1/ldap/session", status });
    await submit.click();
    await alert.filter({ hasText: words }).waitFor();
  }
  // Works only if the focus is back in the form after the last failure.
  await page.keyboard.press("Enter");
  await seeMessages(page);
});

journey("single sign-on leads back to where one came for", async ({ server, visit }) => {
  entranceOf(server.company).authMode = "oidc";
  const page = await visit("/channels/design", inThisBrowser(server));
  // Plays a provider that sends the person back without access, by way of the address the app
  // reads the error from.
  const refusal = '<script>location.replace("/?loginError=access_denied")</script>';
  // Only the first attempt is refused. The second goes to the local server's own sign-on.
  await page.route("**/sso/login", (route) => route.fulfill({ contentType: "text/html", body: refusal }), {
    times: 1,
  });
  // Matches the button only while it has the focus, so Enter can be pressed without looking for
  // it, on arrival and after the refusal.
  const signIn = page.getByRole("button", { name: "SSO로 로그인" }).and(page.locator(":focus"));
  await signIn.press("Enter");
  await page.getByRole("alert").filter({ hasText: "Pellora 접근 권한(pellora 역할)이 없습니다." }).waitFor();
  await signIn.press("Enter");
  await seeMessages(page);
  // The channel asked for at first is remembered through a refusal and a second attempt.
  expect(page.url()).toBe(`${server.url}/channels/design`);
  // Going back must not bring up the refusal again, so its address may not stay in the history.
  await page.goBack();
  expect(page.url()).not.toContain("loginError");
});

journey("creates a local account by mail and later a new password", async ({ server, visit }) => {
  const registration = { localLoginEnabled: true, localSignupEnabled: true, invitationSignupEnabled: false };
  // Directory and local accounts are both open here, which is why the local form has to be chosen
  // first in askForLink.
  Object.assign(entranceOf(server.company), { authMode: "ldap", registration });
  const email = "new.colleague@haeon.example";
  const page = await visit("/", inThisBrowser(server));

  // Used for a new account and again for a forgotten password, since both begin with the same
  // form. The address is typed without a click, so the field must have the focus.
  async function askForLink(): Promise<string> {
    await page.getByRole("button", { name: "로컬 계정으로 로그인" }).click();
    await page.getByRole("button", { name: "계정 만들기" }).click();
    await page.keyboard.type(email);
    await page.getByRole("button", { name: "가입 링크 받기" }).click();
    // The message itself has to take the focus, so that it is read out.
    await page.locator("[role=status]:focus", { hasText: "가입 링크를 보냈습니다." }).waitFor();
    // Keys come in the order in which they were added, so the last one is the link just sent.
    return [...linksIn(server.company).keys()].at(-1) ?? "";
  }

  const token = await askForLink();
  server.switches.disturb({ path: "/api/v1/registration/token", status: 503 });
  // The token stands behind the #, a part of the address that browsers do not send to the server.
  await page.goto(`/register#token=${token}`);
  await page.getByRole("alert").getByRole("button", { name: "다시 시도" }).click();
  const licences = await page.getByRole("link", { name: "라이선스" }).getAttribute("href");
  // The way back is /register alone. The token does not travel along to the licences.
  expect(licences).toBe("/licenses/index.html?return=%2Fregister");
  // Nobody types the address here. It comes with the token, after the retry.
  await expect.poll(() => page.getByLabel("이메일").inputValue()).toBe(email);
  await page.getByLabel("표시 이름").fill("새 동료");
  // Without exact this would also match "비밀번호 확인".
  const password = page.getByLabel("비밀번호", { exact: true });
  const create = page.getByRole("button", { name: "계정 만들기" });
  await password.fill("correct horse");
  await page.getByLabel("비밀번호 확인").fill("correct hearse");
  await page.getByText("비밀번호가 일치하지 않습니다.").waitFor();
  await expect.poll(() => create.isDisabled()).toBe(true);
  await page.getByLabel("비밀번호 확인").fill("correct horse");
  // The account is there although nobody hears of it.
  await page.route("**/local/accounts", async (route) => {
    // The server does the work, and then its answer is thrown away.
    await route.fetch();
    await route.abort();
  });
  await create.click();
  // Instead of an error the page goes on to the start, with a session.
  await expect.poll(() => page.url()).toBe(`${server.url}/`);
  await expect.poll(() => page.context().cookies()).toHaveLength(1);

  // Comes back as a stranger with a link that has already made its account.
  await page.context().clearCookies();
  await page.goto(`/register#token=${token}`);
  await page.getByRole("alert").getByText("올바르지 않거나 만료되었습니다.").waitFor();
  await page.getByRole("button", { name: "로그인하기" }).click();
  // Returns to the company's form, where askForLink finds its first button.
  await page.getByRole("button", { name: "사내 계정으로 돌아가기" }).click();
  // The same address has an account by now, and the link it gets leads to a new password.
  const resetToken = await askForLink();
  await page.goto(`/password-reset#token=${resetToken}`);
  await page.getByLabel("새 비밀번호").fill("battery staple");
  await page.getByLabel("비밀번호 확인").fill("battery staple");
  server.switches.disturb({ path: "/api/v1/local/password-reset", status: 503 });
  await page.getByRole("button", { name: "비밀번호 변경" }).click();
  await page.getByRole("alert").getByText("서버가 응답하지 않습니다.").waitFor();
  // The first press met the outage. Both fields keep their words, so pressing again is enough.
  await page.getByRole("button", { name: "비밀번호 변경" }).click();
  const done = page.getByText("비밀번호를 변경했습니다.");
  await done.waitFor();
  // Screen readers tell it with the button that has the focus.
  expect(await page.locator(":focus").getAttribute("aria-describedby")).toBe(await done.getAttribute("id"));
  // The token is gone from the address once it has been used.
  expect(page.url()).toBe(`${server.url}/password-reset`);
  await page.getByRole("button", { name: "로그인하기" }).click();
  await page.getByLabel("이메일").fill(email);
  await page.getByLabel("비밀번호").fill("battery staple");
  await page.getByRole("button", { name: "로그인", exact: true }).click();
  await expect.poll(() => page.context().cookies()).toHaveLength(1);

  // A reset link works once, just as the one for the account did.
  await page.goto(`/password-reset#token=${resetToken}`);
  await page.getByRole("alert").filter({ hasText: "올바르지 않거나 만료되었습니다." }).waitFor();
});

journey("asks for the password again when the session has ended", async ({ server, open }) => {
  entranceOf(server.company).authMode = "ldap";
  const page = await open("김서연");
  await seeMessages(page);
  // The session still counts as one when the page asks, and no longer when the team is to be opened.
  // The page that is about to reload may still be asking, too.
  server.switches.disturb({ path: "/api/v1/bootstrap", status: 401, times: 2 });
  // Two refusals are prepared, one for the page that leaves and one for the page that comes.
  await page.reload();
  await page.getByLabel("아이디").waitFor();
});

journey("shows the licences and leads back", async ({ visit }) => {
  const page = await visit("/channels/c1?thread=r1");
  // The licences open in a page of their own, so the wait for it has to start together with the
  // click.
  const [licenses] = await Promise.all([
    page.context().waitForEvent("page"),
    page.getByRole("link", { name: "라이선스" }).click(),
  ]);
  const notice = licenses.getByRole("group").filter({ hasText: "react-dom" });
  await notice.getByText("react-dom").click();
  await notice.getByText("Permission is hereby granted").waitFor();
  const back = licenses.getByRole("link", { name: "Pellora로 돌아가기" });
  await expect.poll(() => back.getAttribute("href")).toBe("/channels/c1?thread=r1");
  // An address that begins with // would lead to another host. It is passed over, and the way back
  // stays the one from before.
  await licenses.goto("/licenses/index.html?return=//elsewhere.example");
  await expect.poll(() => back.getAttribute("href")).toBe("/channels/c1?thread=r1");
});
