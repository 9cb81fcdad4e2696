import type { Browser, Page } from "playwright-core";
import { launchBrowser } from "../e2e/support/browser";
import { signedIn } from "../e2e/support/signed-in";
import { createLocalServer, type LocalServer } from "../local-server/server";
import type { MessagePage } from "../src/contracts/messages";
import { addLongChannel, longChannel, viewer } from "./long-channel";
import { rest } from "./work";

/** What the client asks for when it opens the long channel. */
export const longChannelMessages = `/api/v1/channels/${longChannel.id}/messages`;

const viewport = { width: 1440, height: 900 };

/** Functions come from a compiler that expects this wherever they run. */
const compilerHelper = "globalThis.__name = (one) => one";

/** What every measurement takes place on: a browser, and a server whose company has one long channel. */
export interface Stage {
  browser: Browser;
  server: LocalServer;
  /** Opens a channel of the client as somebody signed in, in a browser context of its own. */
  open(channelId: string, name?: string): Promise<Page>;
  /** Opens a page without the client. */
  openPlain(html: string): Promise<Page>;
  close(): Promise<void>;
}

/** What a server answers to a request. */
export interface Answer {
  path: string;
  text: string;
}

// A server gives a hundred messages at most. The hardest case is wanted here, and without the time of a server.
export function answerAtOnce({ path, text }: Answer): void {
  const ask = window.fetch;
  const bytes = new TextEncoder().encode(text);
  window.fetch = (input, init) => {
    const { pathname, search } = new URL(input instanceof Request ? input.url : input, location.origin);
    return pathname + search === path ? Promise.resolve(new Response(bytes)) : ask(input, init);
  };
}

export async function setStage(clientDirectory: string): Promise<Stage> {
  const browser = await launchBrowser();
  const server = await createLocalServer({ clientDirectory });
  const page: MessagePage = addLongChannel(server);
  const answer = { path: longChannelMessages, text: JSON.stringify(page) };

  const newPage = async (storageState?: ReturnType<typeof signedIn>) => {
    const options = { baseURL: server.url, locale: "ko-KR", viewport };
    const context = await browser.newContext(storageState ? { ...options, storageState } : options);
    await context.addInitScript(compilerHelper);
    await context.addInitScript(answerAtOnce, answer);
    return context.newPage();
  };
  return {
    browser,
    server,
    async open(channelId, name = viewer) {
      const page = await newPage(signedIn(server, name));
      await page.goto(`/channels/${channelId}`);
      await page.locator("article").last().waitFor();
      // What follows the first sight is no part of any measurement.
      await rest(1500);
      return page;
    },
    async openPlain(html) {
      const page = await newPage();
      // Any address of the same site will do: pictures and fonts then come as they do in the client.
      await page.goto("/app-bootstrap.css");
      await page.setContent(html);
      await rest(500);
      return page;
    },
    async close() {
      await browser.close();
      await server.close();
    },
  };
}

/** A page as it stands, without its scripts. */
export function copyPlain(page: Page): Promise<string> {
  return page.evaluate(() => {
    const copy = new DOMParser().parseFromString(document.documentElement.outerHTML, "text/html");
    for (const script of copy.querySelectorAll("script, link[rel=modulepreload]")) script.remove();
    return copy.documentElement.outerHTML;
  });
}
