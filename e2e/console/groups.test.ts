import { journey } from "../support/journey";

journey("an administrator makes a group, and people mention it at once", async ({ open }) => {
  const page = await open("김서연", "/admin_console/user_management/groups");
  // The group that is open beside it has the same fields.
  const form = page.getByRole("group").filter({ hasText: "새 사용자 그룹" });
  await form.getByRole("heading").click();
  await form.getByLabel("그룹 이름").fill("점심 모임");
  await form.getByLabel("멘션 이름").fill("Lunch Club!");
  await form.getByRole("button", { name: "그룹 만들기" }).click();
  await page.getByText("@lunchclub · 수동 관리").waitFor();

  await page.getByLabel("추가할 사용자").fill("박민준");
  await page.getByRole("option", { name: /박민준/ }).waitFor({ state: "attached" });
  await page.getByRole("button", { name: "추가", exact: true }).click();
  await page.getByRole("cell", { name: /박민준/ }).waitFor();
  await page.getByRole("button", { name: /점심 모임.*2 명/ }).waitFor();

  await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("@lunch");
  await page.getByRole("option", { name: /점심 모임/ }).waitFor();
});
