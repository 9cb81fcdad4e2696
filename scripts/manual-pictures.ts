/*
 * Builds the client, serves it from the local server and saves a JPEG of each wanted screen. A
 * first visit closes the company's announcement and keeps the resulting browser state. Each
 * picture then gets a fresh context with that state, goes to its path, runs its `prepare` and is
 * taken once the page is still. The functions share the server, the browser and the state, which
 * are set up at the top level, so the order of those statements matters.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { BrowserContext, Page } from "playwright-core";
import { launchBrowser } from "../e2e/support/browser";
import buildClient from "../e2e/support/build-client";
import { signedIn } from "../e2e/support/signed-in";
import { conversationsIn } from "../local-server/conversation/conversation";
import { createLocalServer } from "../local-server/server";
import { type ConsoleSection, consoleSections } from "../src/lib/routes";

// Takes the pictures of the manual anew, from the client as it is now: `npx tsx scripts/manual-pictures.ts`, or only
// those whose names follow.

interface Picture {
  readonly path: string;
  /** What is done there first. */
  readonly prepare?: (page: Page) => Promise<void>;
  /** For a screen that leaves room at its sides in a window of the usual width. */
  readonly width?: number;
}

const usualWidth = 1440;

/**
 * Typed by `ConsoleSection`, so a section that is gone from the routes no longer compiles here.
 */
const openConsole = (section: ConsoleSection): Picture => ({
  path: consoleSections[section].path,
  // The section's neighbours in the menu show where it stands.
  prepare: (page) =>
    page
      .locator(".console-menu-item[aria-current]")
      .evaluate((entry) => entry.scrollIntoView({ block: "center" })),
});

/**
 * These find things by their role and Korean name, as the contexts ask for ko-KR; a new text in
 * the client needs the same change here.
 */
const assistant = (page: Page) => page.getByRole("complementary", { name: "AI 도우미" });
const openAssistant = (page: Page) => page.getByRole("button", { name: "AI 도우미" }).click();
const composer = (page: Page) => page.getByRole("textbox", { name: /메시지 보내기/ });

/** Scrolls the conversation so that it begins with the message that holds this text. */
async function showFromTop(page: Page, text: string): Promise<void> {
  const message = page.getByRole("article").filter({ hasText: text }).first();
  await message.evaluate((element) => element.scrollIntoView({ block: "start" }));
}

/**
 * A key is both the name of the picture's file and the word that asks for it on the command line.
 */
const pictures: Readonly<Record<string, Picture>> = {
  channel: {
    path: "/channels/general",
    prepare: (page) => showFromTop(page, "3분기-예산-초안.xlsx"),
  },
  "channel-info": {
    path: "/channels/general",
    async prepare(page) {
      await page.getByRole("button", { name: "채널 정보", exact: true }).click();
      // Shows that the first menu is open before the next button is pressed.
      await page.getByRole("menuitem", { name: "고정된 메시지" }).waitFor();
      await page.getByRole("button", { name: "전체 · 채널 메뉴" }).click();
    },
  },
  "direct-message": {
    path: "/dm/dm-seoyeon-minjun",
    // The name can match more than one button in the list, and the last one is taken. Scrolling it
    // to the end puts it at the lower edge.
    prepare: (page) =>
      page
        .getByRole("complementary", { name: "채널 목록" })
        .getByRole("button", { name: "박민준", exact: false })
        .last()
        .evaluate((row) => row.scrollIntoView({ block: "end" })),
  },
  composer: {
    path: "/channels/design",
    async prepare(page) {
      await composer(page).fill("@이하은 시안 잘 봤습니다! 간격만 `16px`로 맞춰 주세요.");
      await page.getByRole("button", { name: "AI 글쓰기" }).click();
      await page.getByText("현재 글 다듬기").waitFor();
    },
  },
  "message-actions": {
    path: "/channels/general",
    async prepare(page) {
      const message = page.getByRole("article").filter({ hasText: "저요! 12시에" });
      await message.hover();
      await message.getByRole("button", { name: "더보기" }).click();
    },
  },
  search: {
    path: "/channels/design",
    async prepare(page) {
      await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("출시");
      await page.keyboard.press("Enter");
      // Waits for a result and not just for the panel; `first` is needed, since a wait on several
      // matches fails.
      await page.getByRole("complementary", { name: "검색 결과" }).getByText("조예린").first().waitFor();
    },
  },
  profile: {
    path: "/settings/notifications",
    width: 1920,
    prepare: (page) => page.getByRole("dialog", { name: "설정" }).waitFor(),
  },
  shortcuts: {
    path: "/channels/design",
    async prepare(page) {
      await page.keyboard.press("Control+/");
      await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
    },
  },
  "ai-assistant": {
    path: "/channels/general",
    async prepare(page) {
      await openAssistant(page);
      await assistant(page)
        .getByRole("button", { name: "이번 주 이 채널의 결정사항과 할 일을 알려줘" })
        .click();
      // The numbered button is part of an answer, so its appearance shows that the answer has
      // come. `exact` keeps out names that merely contain a 1.
      await assistant(page).getByRole("article").getByRole("button", { name: "1", exact: true }).waitFor();
      await assistant(page).getByRole("button", { name: "AI 관리" }).click();
    },
  },
  "ai-today": {
    path: "/channels/general",
    async prepare(page) {
      await openAssistant(page);
      await assistant(page).getByRole("button", { name: "오늘", exact: true }).click();
      await assistant(page).getByRole("button", { name: "다시 생성" }).waitFor();
    },
  },
  "admin-ai": openConsole("local-ai"),
  "admin-antivirus": openConsole("antivirus"),
  "admin-audit": openConsole("audit-log"),
  "admin-backups": openConsole("backups"),
  "admin-channels": openConsole("channels"),
  "admin-collabora": openConsole("collabora"),
  "admin-external-connectors": openConsole("external-connectors"),
  "admin-groups": openConsole("groups"),
  "admin-rag": openConsole("document-rag"),
  "admin-registration": openConsole("registration"),
  "admin-retention": openConsole("data-retention"),
  "admin-roles": openConsole("system-roles"),
  "admin-slash-commands": openConsole("slash-commands"),
  "admin-smtp": openConsole("smtp"),
  "admin-statistics": openConsole("overview"),
  "admin-storage": openConsole("file-storage"),
  "admin-system-status": openConsole("system-status"),
  "admin-teams": openConsole("teams"),
  "admin-users": openConsole("users"),
  login: {
    path: "/",
    async prepare(page) {
      // A visit starts signed in, so this one signs out by dropping its cookies. They belong to
      // this picture's context alone, and the others stay signed in.
      await page.context().clearCookies();
      await page.reload();
      await page.getByRole("textbox", { name: "아이디" }).waitFor();
    },
  },
};

/** A file in a busy channel has been checked and summed up, as all of them are in a company with such servers. */
function showFileStates(): void {
  // `server` is declared further down, so a call before that line would throw. Without the
  // channel, the empty list leaves everything as it is.
  const messages = conversationsIn(server.company).get("general")?.messages ?? [];
  for (const attachment of messages.flatMap((message) => message.attachments)) {
    if (attachment.contentType.startsWith("image/")) continue;
    attachment.securityScanStatus = "clean";
    // A spreadsheet ends here, checked but without a summary; a PDF goes on and gets one.
    if (attachment.contentType !== "application/pdf") continue;
    attachment.aiSummary = {
      status: "ready",
      overview: "하반기에 할 일을 분기별로 정리한 문서입니다. 3분기에는 2.4 출시와 알림 개선이 먼저입니다.",
      insights: [],
      sourceLocationCount: 0,
      generatedAt: server.company.startedAt,
    };
  }
}

/**
 * Relative to this script and not to the working folder. The slash at the end has to stay, as the
 * names are added to it directly.
 */
const folder = fileURLToPath(new URL("../public/manual/screens/", import.meta.url));
const wanted = process.argv.slice(2);

const removeClient = await buildClient();
const server = await createLocalServer({ clientDirectory: process.env.PELLORA_CLIENT, authMode: "ldap" });
showFileStates();
const browser = await launchBrowser();

/**
 * `visit` reads this anew for each context, so the state saved after the first visit reaches the
 * later ones.
 */
let storageState: Awaited<ReturnType<BrowserContext["storageState"]>> = signedIn(server, "김서연");

/** The page as it looks once nothing changes any more: much of the client comes after the first conversation. */
async function takeWhenStill(page: Page): Promise<Buffer> {
  const take = () => page.screenshot({ type: "jpeg", quality: 78 });
  let picture = await take();
  for (let tries = 0; tries < 30; tries += 1) {
    await page.waitForTimeout(1000);
    const next = await take();
    // Equal bytes mean that the page looks as it did a second before: shots A, B, B return B on
    // the second try. After 30 tries without such a pair, the script stops with an error.
    if (next.equals(picture)) return picture;
    picture = next;
  }
  throw new Error(`${page.url()} keeps changing`);
}

async function visit(path: string, width = usualWidth): Promise<Page> {
  // The window keeps a ratio of 8 to 5: 1440 by 900, or 1920 by 1200. Less motion helps the page
  // to come to rest.
  const context = await browser.newContext({
    baseURL: server.url,
    viewport: { width, height: (width / 8) * 5 },
    locale: "ko-KR",
    reducedMotion: "reduce",
    permissions: ["notifications"],
    storageState,
  });
  const page = await context.newPage();
  await page.goto(path);
  await takeWhenStill(page);
  return page;
}

// Once read, the company's announcement leaves the pictures to what they show.
const reader = await visit("/");
await reader.getByRole("button", { name: "공지 배너 닫기" }).click();
// The banner has to be gone before the state is copied, or later pictures could show it again.
await reader.getByRole("button", { name: "공지 배너 닫기" }).waitFor({ state: "hidden" });
storageState = await reader.context().storageState();

mkdirSync(folder, { recursive: true });
for (const [name, { path, prepare, width }] of Object.entries(pictures)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  // A context of its own keeps opened menus and dropped cookies out of the next picture.
  const page = await visit(path, width);
  await prepare?.(page);
  // Waits for a still page again, as `prepare` may have set off further changes.
  writeFileSync(`${folder}${name}.jpg`, await takeWhenStill(page));
  await page.context().close();
}
await browser.close();
await server.close();
removeClient?.();
