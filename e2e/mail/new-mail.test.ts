import { expect } from "vitest";
import { journey } from "../support/journey";

journey("new mail is counted, announced once and opened", async ({ open, server }) => {
  const page = await open("박민준", "/channels/general", { canLeap: true, standIn: "desktop-shell" });
  const entry = page.getByRole("button", { name: /^메일함/ });
  const countUnread = async () => Number(/읽지 않은 메일 (\d+)통/.exec(await entry.innerText())?.[1]);
  await expect.poll(countUnread).toBeGreaterThan(0);
  const before = await countUnread();

  for (const subject of ["회의록", "회의록 (수정)"]) {
    server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject });
  }
  await expect
    .poll(async () => {
      await page.clock.fastForward(30_000);
      return countUnread();
    })
    .toBe(before + 2);

  const shown = (): Promise<{ body: string; target: string }[]> =>
    page.evaluate(
      'desktopShell.calls.filter((call) => call.operation === "showNotification").map((call) => call.args[0])',
    );
  await expect.poll(shown).toMatchObject([{ title: "Pellora 메일", body: "새 메일 2통이 도착했습니다." }]);
  await page.evaluate(`desktopShell.say("onNotificationClick", ${JSON.stringify((await shown())[0])})`);
  await page.waitForURL(/\/mail\?account=.+&message=/);
});
