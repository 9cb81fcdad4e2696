/*
 * Checks what becomes of drafts, sign-ins and teams when several tabs share one browser. Pages of
 * one context share their cookies and storage, so a cookie set or a session ended for one of them
 * concerns the others too. Most journeys leave something half-written, change the session
 * underneath it and then look at who still sees the words. The category helpers come in two steps,
 * naming and creating, so that a journey can step in between.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { endSessions } from "../../local-server/sign-in/sessions";
import { followNotifications } from "../support/follow-notifications";
import { journey } from "../support/journey";
import { signedIn } from "../support/signed-in";

const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });
/**
 * The exact name keeps one category from matching another whose name contains it.
 */
const category = (page: Page, name: string) => page.getByRole("region", { name, exact: true });

/**
 * Leaves the dialog open with the name filled in and nothing saved. The create helper below
 * finishes it.
 */
async function nameCategory(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: /^추가/ }).click();
  await page.getByRole("menuitem", { name: "새로운 카테고리 생성" }).click();
  await page.getByLabel("카테고리 이름").fill(name);
}

const create = (page: Page) => page.getByRole("dialog").getByRole("button", { name: "만들기" }).click();

journey("a page of somebody else sends nothing, and keeps their words for them", async ({ open, server }) => {
  const first = await open("김서연", "/channels/general");
  await composer(first).fill("아직 안 보낸 말");
  const context = first.context();
  // The new cookie takes the place of the old one for the whole context, while the first page
  // still shows the person before.
  await context.addCookies(signedIn(server, "박민준").cookies);
  const second = await context.newPage();
  await second.goto("/channels/general");
  await composer(second).waitFor();

  await first.getByRole("heading", { name: "다른 계정으로 로그인되어 있습니다" }).waitFor();
  const requests: string[] = [];
  // Listening starts only once the page has noticed the other account, so requests from before do
  // not count.
  first.on("request", (request) => {
    if (request.url().includes("/api/")) requests.push(request.url());
  });
  // Enter would send the draft, and focus or hovering could make the page fetch something. None of
  // them may reach the API.
  await first.keyboard.press("Enter");
  await first.evaluate(() => dispatchEvent(new Event("focus")));
  const reload = first.getByRole("button", { name: "새로 불러오기" });
  await reload.hover();
  expect(requests).toEqual([]);
  await reload.click();
  await composer(first).waitFor();
  // The other person gets an empty composer. The draft is hidden from them, not lost, as the
  // return of the first person shows below.
  expect(await composer(first).inputValue()).toBe("");

  await context.addCookies(signedIn(server, "김서연").cookies);
  await first.reload();
  await expect.poll(() => composer(first).inputValue()).toBe("아직 안 보낸 말");
});

journey("what is done in a window is done in its team, also right after the other one", async ({ open }) => {
  const home = await open("김서연", "/channels/general");
  // Both windows have the same session, but this one goes on to another team.
  const partners = await home.context().newPage();
  await partners.goto("/");
  await partners.getByRole("button", { name: "Haeon Global" }).click();
  await partners.getByText("Welcome to the partners").waitFor();

  await nameCategory(home, "집안일");
  // It is still on its way when the other window asks for something in its own team.
  await home.route("**/sidebar/categories", async (route) => {
    // One second is enough for the other window to create its own category while this request is
    // still waiting.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await route.continue();
  });
  await create(home);
  await nameCategory(partners, "Errands");
  await create(partners);
  await category(partners, "Errands").waitFor();
  await category(home, "집안일").waitFor();
  // After a reload the lists come from the server, so this shows where each category was really
  // saved.
  await Promise.all([home, partners].map((page) => page.reload()));
  await category(partners, "Errands").waitFor();
  await category(home, "집안일").waitFor();
  // Counted only after the window's own category is there, so the list has loaded and zero means
  // something.
  expect(await category(partners, "집안일").count()).toBe(0);
});

journey("who is signed out while writing finds everything as it was", async ({ open, server }) => {
  // canLeap is needed for the clock to be moved forward below.
  const page = await open("김서연", "/channels/general", { canLeap: true });
  await composer(page).fill("쓰다 만 말");
  await nameCategory(page, "쓰다 만 이름");
  // By the time that a session ends the server may have another version of the client.
  const prepared = page.waitForResponse("**/assets/Interruption-*.js");
  await page.clock.fastForward(30_000);
  await prepared;
  await page.route("**/assets/**", (route) => route.fulfill({ status: 404 }));
  // The predicate accepts every session, so all of them end.
  endSessions(server.company, () => true);
  await page.getByText("로그인이 끝났습니다.").waitFor();
  await page.unroute("**/assets/**");
  // Typed while the sign-in is showing. None of it may land in the category name, which is
  // compared exactly below.
  await page.keyboard.type("의 나머지");
  await page.getByRole("button", { name: "Pellora 시작하기" }).click();
  await expect.poll(() => page.getByLabel("카테고리 이름").inputValue()).toBe("쓰다 만 이름");
  await create(page);
  await category(page, "쓰다 만 이름").waitFor();
  await composer(page).press("Enter");
  await message(page, "쓰다 만 말").waitFor();
});

journey("a sign-out asks before it takes away what is being written in another tab", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await nameCategory(page, "쓰다 만 이름");
  const other = await page.context().newPage();
  await other.goto("/channels/general");
  const questions: string[] = [];
  // A dialog with a listener has to be answered, or the page stands still. The first question is
  // declined, so that sign-out stops, and later ones would be accepted.
  other.on("dialog", (question) => {
    questions.push(question.message());
    void (questions.length === 1 ? question.dismiss() : question.accept());
  });
  const signOut = async () => {
    await other.getByRole("button", { name: /마이페이지$/ }).click();
    await other.getByRole("menuitem", { name: "로그아웃" }).click();
  };
  await signOut();
  await expect.poll(() => questions).toEqual([expect.stringContaining("다른 탭이나 창에서")]);
  // Creating the category saves the name, and with it the last unsaved words are gone.
  await create(page);
  await category(page, "쓰다 만 이름").waitFor();
  // Nobody is asked about what has been saved.
  await other.keyboard.press("Escape");
  await signOut();
  await page.getByRole("button", { name: "Pellora 시작하기" }).waitFor();
  expect(questions.length).toBe(1);
});

journey("a sign-out that does not reach the server keeps everybody out until it does", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { permissions: ["notifications"] });
  const context = page.context();
  const countNotifications = await followNotifications(page);
  // Shown through the service worker's registration, so it outlives the page and has to be closed
  // on purpose.
  await page.evaluate(async () => (await navigator.serviceWorker.ready).showNotification("비밀 이야기"));
  await expect.poll(countNotifications).toBe(1);

  // Only the sign-out itself is cut off. Other requests to the same address still get through.
  await context.route("**/api/v1/session", (route) =>
    route.request().method() === "DELETE" ? route.abort() : route.continue(),
  );
  await context.route("**/users/*/profile", (route) => route.abort());
  await page.getByRole("button", { name: /마이페이지$/ }).click();
  await page.getByRole("menuitem", { name: "로그아웃" }).click();
  await page.getByText("로그아웃이 아직 서버에 닿지 않았습니다.").waitFor();
  // The notification goes although the server has not yet heard of the sign-out.
  await expect.poll(countNotifications).toBe(0);
  // A fresh tab is kept out as well, so the pending sign-out is known to the whole browser and not
  // just to the page that asked.
  const next = await context.newPage();
  await next.goto("/");
  await next.getByText("로그아웃이 아직 서버에 닿지 않았습니다.").waitFor();

  await context.unroute("**/api/v1/session");
  await next.getByRole("button", { name: "다시 시도" }).click();
  await next.getByRole("button", { name: "Pellora 시작하기" }).waitFor();
  expect(await context.cookies()).toEqual([]);
});

journey("nobody finds a mail that the last person was writing, but they do", async ({ open, server }) => {
  const page = await open("김서연", "/mail");
  const body = page.getByLabel("메일 본문");
  const signIn = async (name: string) => {
    await page.getByLabel("테스트 사용자").selectOption(name);
    await page.getByRole("button", { name: "Pellora 시작하기" }).click();
  };
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await body.fill("아직 저장되지 않은 비밀");
  endSessions(server.company, () => true);
  await page.getByText("로그인이 끝났습니다.").waitFor();
  // Somebody else signing in makes the page load afresh. The wait is set up first, so the load
  // cannot be missed.
  await Promise.all([page.waitForEvent("load"), signIn("박민준")]);
  const mailbox = page.getByRole("button", { name: /^메일함/ });
  await mailbox.click();
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  expect(await body.inputValue()).toBe("");

  await page.getByRole("button", { name: /마이페이지$/ }).click();
  await page.getByRole("menuitem", { name: "로그아웃" }).click();
  await Promise.all([page.waitForEvent("load"), signIn("김서연")]);
  await mailbox.click();
  // Nobody presses "메일 쓰기" this time: the mail opens again by itself with its text.
  await expect.poll(() => body.inputValue()).toBe("아직 저장되지 않은 비밀");
});
