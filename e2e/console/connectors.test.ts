/*
 * An administrator cuts one calendar connection by hand and switches the other service off, and
 * then a member's own requests must find neither connection left.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey("a service that is switched off is cut for everybody", async ({ open }) => {
  const page = await open("김서연", "/admin_console/integrations/external_connectors");
  const accounts = page.getByRole("region", { name: "사용자 연결 현황" });
  // Without a listener Playwright would answer the questions with no, and nothing would be cut.
  page.on("dialog", (dialog) => void dialog.accept());

  // A search keeps what is being typed in the settings.
  const google = page.getByRole("form", { name: "Google Workspace" });
  await google.getByLabel("허용 이메일 도메인").fill(" Haeon.example, , partner.example ");
  await page.getByLabel("사용자 이름 또는 이메일").fill("박민준");
  await page.getByLabel("사용자 이름 또는 이메일").press("Enter");
  // The member has one row for each of two connections. One is removed by its button, the other
  // has to go with the switch.
  await expect.poll(() => accounts.getByRole("row", { name: /박민준/ }).count()).toBe(2);
  await accounts.getByRole("button", { name: "박민준 · Outlook Calendar · 해제" }).click();
  await page.getByText("사용자 연결을 해제했습니다.").waitFor();

  await google.getByRole("checkbox", { name: "Google Calendar" }).uncheck();
  await google.getByRole("button", { name: "Google Workspace 설정 저장" }).click();
  await page.getByText("Google Workspace 설정을 저장했습니다.").waitFor();
  // The entry comes back trimmed, in small letters and without the empty part between the commas.
  // It also shows that the search did not wipe it.
  await expect
    .poll(() => google.getByLabel("허용 이메일 도메인").inputValue())
    .toBe("haeon.example, partner.example");
  await accounts.getByRole("button", { name: "Google Calendar · 해제" }).waitFor({ state: "detached" });

  const member = await open("박민준", "/channels/general");
  const answer = await member.request.get("/api/v1/ai/calendar/connections");
  // Arrays are compared in full here, so one leftover connection or a second provider would fail.
  expect(await answer.json()).toMatchObject({ availableProviders: ["microsoft"], connections: [] });
  // Nor does a page from before that connect it again.
  const again = await member.request.post("/api/v1/ai/calendar/google/authorize", { data: {} });
  expect(again.status()).toBe(403);
});
