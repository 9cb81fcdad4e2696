/*
 * Takes away the server, parts of the client's code or the connection, and checks how a page gets
 * going again. Code is taken away by answering its files with 404, as after an update, and given
 * back by removing the route. The page may reload for missing code, but not twice in short order
 * and not while something written would be lost. When only the connection is missing, screens have
 * to open by themselves once it returns.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

/**
 * The star after .js also covers a query, so a second attempt such as Workspace-x.js?retry=1 is
 * caught too.
 */
const workspaceChunk = "**/assets/Workspace-*.js*";

journey("tries again when the server comes back", async ({ server, open }) => {
  // Only the first request fails, so a single press on "다시 시도" is enough.
  server.switches.disturb({ path: "/api/v1/meta", status: 503 });
  const page = await open("김서연");
  await page.getByRole("heading", { name: "연결할 수 없습니다" }).waitFor();
  await page.getByRole("button", { name: "다시 시도" }).click();
  await seeMessages(page);
});

journey("reloads once for a chunk that a new version replaced, then says so", async ({ open, mistakes }) => {
  const page = await open("김서연");
  await seeMessages(page);

  const missing = { status: 404, body: "" };
  // After two refusals the route steps aside, and the code can load again without anybody doing
  // anything.
  await page.route(workspaceChunk, (route) => route.fulfill(missing), { times: 2 });
  await page.reload();
  await seeMessages(page);

  // The page has just reloaded for a chunk: within the next minute it tells instead.
  await page.route(workspaceChunk, (route) => route.fulfill(missing));
  await page.reload();
  await page.getByRole("alert").filter({ hasText: "Pellora 화면을 불러오지 못했습니다." }).waitFor();
  // Reading with splice also takes the expected errors out of the list.
  expect(mistakes.splice(0).join()).toContain("Failed to fetch dynamically imported module");
  await page.unroute(workspaceChunk);
  await page.getByRole("button", { name: "다시 불러오기" }).click();
  await seeMessages(page);
});

journey("an old page goes only when no written word goes with it", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  // A page that has been open for a while has what tells of failures, which comes with this.
  await expect
    .poll(() => page.evaluate(() => performance.getEntriesByType("resource").map(({ name }) => name)))
    .toContainEqual(expect.stringContaining("TooltipLayer"));
  // Opens a dialog whose code is still available. The question written in it is what must survive.
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("/poll ");
  await page.keyboard.press("Enter");
  const poll = page.getByRole("dialog", { name: "설문조사 만들기" });
  const question = poll.getByRole("textbox", { name: "질문" });
  await question.fill("점심은 어디서 먹을까요?");
  await page.route("**/assets/**", (route) => route.fulfill({ status: 404 }));
  // Asks for a screen that has not been loaded yet, which is how the page finds out that its files
  // are gone.
  await page.keyboard.press("Control+/");
  await page.getByRole("alert").filter({ hasText: "새 버전이 설치되어" }).waitFor();
  // The question is still there, so the page told of the new version without reloading.
  await expect.poll(() => question.inputValue()).toBe("점심은 어디서 먹을까요?");

  await page.unroute("**/assets/**");
  const reloaded = page.waitForEvent("load");
  // Answers a question the browser may ask before leaving. Unanswered, it would hold up the
  // reload.
  page.on("dialog", (asked) => void asked.accept());
  // What waits for its code on top is closed first.
  const closeWhatIsOpen = async () => {
    // Each round of the poll presses Escape once more, because one press may close only what lies
    // on top.
    await page.keyboard.press("Escape");
    return poll.count();
  };
  await expect.poll(closeWhatIsOpen).toBe(0);
  // Nobody presses reload: closing the poll, and with it the last written words, is enough.
  await reloaded;
  await seeMessages(page);
});

journey(
  "a screen that fails costs its own place alone, and can be tried again",
  async ({ open, mistakes }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    // As right after a reload for a new version: the page tells instead of reloading once more.
    await page.evaluate(() => sessionStorage.setItem("pellora:web-chunk-recovery", `${Date.now()}`));
    // Only these two screens lose their code. The conversation around them keeps working.
    const chunks = /assets\/(KeyboardShortcutsDialog|InfoPanel)-.*\.js/;
    await page.route(chunks, (route) => route.fulfill({ status: 404 }));
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.fill("쓰던 글");

    await page.keyboard.press("Control+/");
    await page.getByText("이 화면을 표시하지 못했습니다. 다시 열어 보세요.").waitFor();
    await page.getByRole("button", { name: "채널 정보" }).click();
    const failed = page.getByRole("alert").filter({ hasText: "이 부분을 표시하지 못했습니다." });
    await failed.waitFor();
    // The failures leave the composer alone, text included.
    expect(await composer.inputValue()).toBe("쓰던 글");
    expect(mistakes.splice(0).join()).toContain("Failed to fetch dynamically imported module");

    await page.unroute(chunks);
    // The panel is retried from its own place, whereas the dialog has to be opened again with its
    // keys.
    await failed.getByRole("button", { name: "다시 시도" }).click();
    await page.getByRole("complementary", { name: "채널 정보" }).waitFor();
    await page.keyboard.press("Control+/");
    await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  },
);

journey("waits for the connection when it drops while a screen loads", async ({ visit }) => {
  const page = await visit("/");
  const download = page.getByRole("button", { name: "지금 앱 다운로드" });
  await download.waitFor();
  await page.context().setOffline(true);
  // Set up before the click. Waiting for the failure makes sure the download was tried offline
  // before the line returns.
  const refused = page.waitForEvent("requestfailed");
  await download.click();
  await refused;
  await page.context().setOffline(false);
  // There is no second click, so the page itself has to remember what was asked for.
  await page.getByRole("dialog", { name: "앱 다운로드" }).waitFor();
});

journey("brings every screen that waited for the connection", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  await page.context().setOffline(true);
  // Waits for the shortcuts' code in particular, since another request could fail first and end
  // the wait too early.
  const refused = page.waitForEvent("requestfailed", (request) => request.url().includes("Keyboard"));
  await page
    .locator("#global-header")
    .getByRole("button", { name: /^알림 \d/ })
    .click();
  await page.keyboard.press("Control+/");
  await refused;
  await page.getByText("지금은 연결되어 있지 않습니다. 다시 연결되면 바로 열립니다.").waitFor();
  await page.context().setOffline(false);
  // Neither screen is asked for again, and the later one must not push out the earlier one.
  await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  await page.getByRole("complementary", { name: "알림" }).waitFor();
});
