import type { DirectCall } from "../../src/contracts/calls";
import type { Company, TeamUser } from "../core/company";
import { isScripted } from "../core/presence";
import { openSession, sessionCookie } from "../sign-in/sessions";

const thinksForMs = 1500;

/**
 * Lets a colleague at work answer a call, with the browser's own test picture and tone: only a browser can. Without one
 * on this machine nobody answers.
 */
export function letColleaguePickUp(
  company: Company,
  clientUrl: string,
  callee: TeamUser,
  call: DirectCall,
): void {
  if (call.status === "ended" || !isScripted(company, callee)) return;
  company.inBackground(async () => {
    await company.pause(thinksForMs);
    // Starting the server must not wait for this.
    const { launchBrowser } = await import("../../e2e/support/browser");
    const browser = await launchBrowser().catch(() => undefined);
    if (!browser) return;
    try {
      const session = openSession(company, callee.accountId, "");
      session.teamId = callee.teamId;
      const context = await browser.newContext({
        permissions: ["camera", "microphone"],
        locale: "ko-KR",
        storageState: {
          cookies: [],
          // Otherwise the page first asks whether to open the desktop app.
          origins: [
            { origin: clientUrl, localStorage: [{ name: "pellora:app-view-preference", value: "browser" }] },
          ],
        },
      });
      await context.addCookies([{ name: sessionCookie, value: session.token, url: clientUrl }]);
      const page = await context.newPage();
      await page.goto(`${clientUrl}/dm/${call.conversationId}`);
      await page.getByRole("button", { name: "수락" }).click();
      while (call.status !== "ended") await company.pause(1000);
    } finally {
      await browser.close();
    }
  });
}
