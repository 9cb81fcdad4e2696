/*
 * Checks that an open page keeps up with the server when messages, connections or sessions change
 * behind it. Each journey first waits until messages can be seen and then disturbs something: the
 * network, a reload, the session or a second tab. Writing and looking go through the small helpers
 * at the top, which take the page as an argument so that several people or tabs can be played side
 * by side.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { endSessions } from "../../local-server/sign-in/sessions";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });

/**
 * Returns once the key is pressed, not once the message has arrived; callers wait for the message
 * on the page that should show it.
 */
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

  // Typed key by key so that the other side can see somebody writing. The notice must be gone
  // again once the message itself is there.
  await composer(minjun).pressSequentially("점심");
  await seoyeon.getByText("박민준님이 메시지를 작성 중입니다…").waitFor();
  await write(minjun, "점심 같이 드실 분?");
  await message(seoyeon, "점심 같이 드실 분?").waitFor();
  await expect.poll(() => seoyeon.getByText("작성 중입니다").count()).toBe(0);

  await seoyeon.context().setOffline(true);
  // Waits until the page knows that it is cut off. A message written earlier might still come over
  // the old connection and prove nothing.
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
  "a reloaded page asks once for what it shows, and hears what is written meanwhile",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/lunch");
    await seeMessages(page);
    const once = ["/api/v1/bootstrap", "/api/v1/channels/lunch/messages"];
    const asked: string[] = [];
    page.on("request", (request) => asked.push(new URL(request.url()).pathname));
    const reload = async () => {
      // Empties the very array that the request listener fills, so each attempt counts its own
      // requests.
      asked.length = 0;
      // With the messages held and the reload returning as soon as the new document begins, the
      // colleague's message is written while the page still waits for its history. The time in the
      // text keeps repeated attempts apart.
      const release = server.switches.hold({ path: "/api/v1/channels/lunch/messages" });
      await page.reload({ waitUntil: "commit" });
      await expect.poll(() => asked).toEqual(expect.arrayContaining(once));
      const text = `김밥 ${Date.now()}줄`;
      server.switches.act({ person: "박민준", does: "write", conversation: "lunch", text });
      release();
      await message(page, text).waitFor();
      // It comes with the connection, as does all that would be asked for again.
      await expect.poll(() => asked).toContain("/api/v1/channels/lunch/pins");
      // Repeated requests stay in the list: messages asked for twice give three entries and not
      // the expected two. Sorting makes the order of arrival irrelevant.
      return asked.filter((path) => once.includes(path)).toSorted();
    };
    // Where the machine is so busy that the server's greeting comes late, the page makes sure.
    await expect.poll(reload, { timeout: 60_000 }).toEqual(once);
  },
);

journey(
  "a session that was ended elsewhere leads to the sign-in before anybody writes for nothing",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    // The condition holds for every session, so the page's own ends too. Nobody touches the page
    // afterwards; it must find the sign-in by itself.
    endSessions(server.company, () => true);
    await page.getByRole("heading", { name: "개발 로그인" }).waitFor({ timeout: 15_000 });
  },
);

journey("a duplicated tab keeps a connection beside the first one", async ({ open }) => {
  const first = await open("김서연", "/channels/general");
  await seeMessages(first);
  const names = new Map<Page, string | null>();
  const follow = (page: Page) =>
    page.on("websocket", (socket) => {
      // Keeps the value of the newest connection for each page. Two different values are reached
      // once both pages have connected since they were followed.
      names.set(page, new URL(socket.url()).searchParams.get("client_instance_id"));
    });
  follow(first);
  // A window that the page opens begins, as a duplicated tab does, with what the page keeps for its own tab.
  const opened = first.context().waitForEvent("page");
  // The void keeps the new window from being the result, which would have to be carried back to
  // the test.
  await first.evaluate(() => void window.open(location.href));
  const second = await opened;
  follow(second);
  await seeMessages(second);
  await expect.poll(() => new Set(names.values()).size).toBe(2);
  await write(first, "두 탭에서 보입니다");
  await message(second, "두 탭에서 보입니다").waitFor();
});
