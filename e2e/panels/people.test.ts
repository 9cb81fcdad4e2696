import { expect } from "vitest";
import { journey } from "../support/journey";

journey("a status and an absence reach the others", async ({ open, server }) => {
  const seoyeon = await open("김서연", "/channels/general");
  const minjun = await open("박민준", "/channels/general");
  const profileButton = seoyeon.getByRole("button", { name: "김서연 · 마이페이지" });

  await profileButton.press("Enter");
  await seoyeon.getByRole("menuitem", { name: "상태 설정" }).press("Enter");
  const dialog = seoyeon.getByRole("dialog", { name: "상태 변경" });
  await seoyeon.keyboard.type("  새 시안 검토 중 ");
  // The dialog may still be on its way.
  await expect.poll(() => dialog.getByRole("textbox").inputValue()).toBe("  새 시안 검토 중 ");
  server.switches.disturb({ path: "/api/v1/me", method: "PATCH", status: 500 });
  await seoyeon.keyboard.press("Enter");
  await dialog.getByRole("alert").waitFor();
  await seoyeon.keyboard.press("Enter");
  await dialog.waitFor({ state: "detached" });

  // On a phone beside this page, which keeps the focus meanwhile.
  server.company.personNamed("김서연").profile.statusText = "시안 보러 가는 중";
  await profileButton.press("Enter");
  await seoyeon.getByRole("menuitem", { name: "시안 보러 가는 중" }).press("Enter");
  await expect.poll(() => dialog.getByRole("textbox").inputValue()).toBe("시안 보러 가는 중");
  await seoyeon.keyboard.press("Escape");

  await profileButton.press("Enter");
  await seoyeon.getByRole("menuitemradio", { name: "자리 비움" }).press("Enter");
  await seoyeon.getByRole("menuitemradio", { name: "자리 비움", checked: true }).waitFor();
  await seoyeon.keyboard.press("Escape");

  await minjun
    .getByRole("article")
    .filter({ hasText: "저요! 12시에" })
    .getByRole("button", { name: "김서연", exact: true })
    .click();
  const card = minjun.getByRole("dialog", { name: "구성원 프로필" });
  await card.getByText("시안 보러 가는 중", { exact: true }).waitFor();
  await card.getByText("자리 비움").waitFor();
  await card.getByRole("button", { name: "메시지 보내기" }).click();
  await minjun.waitForURL("**/dm/*");
  expect(await card.count()).toBe(0);
});

journey("a mention leads to its message and is read then", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  const mentions = page.getByRole("complementary", { name: "최근 멘션" });
  const mention = mentions.getByRole("button", { name: "이 시안 어때요?" });
  await page.getByRole("button", { name: "최근 멘션" }).click();
  await mentions.waitFor();

  server.switches.act({
    person: "이하은",
    does: "write",
    conversation: "design",
    text: "@김서연 이 시안 어때요?",
  });
  await mention.getByText("읽지 않음").waitFor();
  await mention.click();
  await page.waitForURL("**/channels/design?message=*");
  await page.getByRole("article").filter({ hasText: "이 시안 어때요?" }).waitFor();
  await expect.poll(() => mentions.count()).toBe(0);

  await page.getByRole("button", { name: "최근 멘션" }).click();
  await mention.waitFor();
  expect(await mention.getByText("읽지 않음").count()).toBe(0);

  await page.getByRole("button", { name: /^알림 \d+$/ }).click();
  const notifications = page.getByRole("complementary", { name: "알림" });
  server.switches.disturb({ path: "/api/v1/notifications/read-all", status: 503 });
  await notifications.getByRole("button", { name: "모두 읽음" }).click();
  await notifications.getByText("모두 읽음으로 표시하지 못했습니다.").waitFor();
  await notifications.getByRole("button", { name: "모두 읽음" }).click();
  await notifications.getByText("안 읽음 0개").waitFor();

  // Whoever goes through many of them comes back to where they were.
  for (let number = 1; number <= 20; number++)
    server.switches.act({
      person: "이하은",
      does: "write",
      conversation: "design",
      text: `@김서연 시안 ${number}번`,
    });
  await notifications.getByRole("button", { name: "시안 20번" }).waitFor();
  const older = notifications.getByRole("button", { name: "이 시안 어때요?" });
  await older.click();
  await page.waitForURL("**/channels/design?message=*");
  await page.goBack();
  const isInSight = () =>
    older.evaluate((card) => {
      const { top, bottom } = card.getBoundingClientRect();
      return top >= 0 && bottom <= innerHeight;
    });
  await expect.poll(isInSight).toBe(true);
});
