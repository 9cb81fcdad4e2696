import { expect } from "vitest";
import { memoriesOf } from "../../local-server/ai/memories";
import { journey } from "../support/journey";

journey("what another assistant remembers is reviewed before it is kept", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design");
  const panel = page.getByRole("complementary", { name: "AI 도우미" });
  const openMemory = async () => {
    await panel.getByRole("button", { name: "AI 관리" }).click();
    await page.getByRole("menuitem", { name: "메모리 관리" }).click();
  };
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await openMemory();
  await panel
    .getByPlaceholder("검토할 메모리를 붙여넣으세요…")
    .fill("- 저는 디자인팀 팀장입니다\n- 법인카드는 4111 1111 1111 1111\n- 매주 월요일에 보고합니다");
  await panel.getByRole("button", { name: "붙여넣은 내용 검토" }).press("Enter");
  await panel.getByText("1개의 민감정보 후보를 제거했습니다.").waitFor();
  // The keyboard goes on with what has come.
  await page.keyboard.press("Tab");
  await panel.getByRole("button", { name: "가져오기 폐기" }).and(page.locator(":focus")).waitFor();
  expect(await panel.getByText("4111").count()).toBe(0);

  // A review that was left waits for the person.
  await page.reload();
  await openMemory();
  await panel.getByText("저장할 항목만 확인하세요. 3개 선택됨").waitFor();
  // Where nothing was changed, the panel closes unasked, also after another one has stood in its place.
  const saved = page.getByRole("button", { name: "나중에 보기", exact: true });
  await saved.click();
  await page.getByRole("complementary", { name: "나중에 보기", exact: true }).waitFor();
  const read = page.waitForResponse(/memory-imports$/);
  await saved.press("Enter");
  await read;
  await panel.getByRole("button", { name: "닫기", exact: true }).click();
  await panel.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await openMemory();
  const cards = panel.getByRole("article");
  const newest = cards.first();
  const title = newest.getByRole("textbox", { name: "메모리 제목" });
  await cards.nth(1).getByRole("checkbox", { name: "저장" }).uncheck();
  await title.fill("디자인팀 팀장");
  // Whoever looks something up in between finds it as it was.
  await panel.getByRole("tab", { name: "기록" }).click();
  await openMemory();
  await panel.getByRole("button", { name: "선택한 메모리 확정" }).click();
  await panel.getByText("검토한 개인 메모리를 저장했습니다.").waitFor();
  expect([await cards.count(), await title.inputValue()]).toEqual([4, "디자인팀 팀장"]);

  await title.fill(" ");
  await expect.poll(() => newest.getByRole("button", { name: "저장", exact: true }).isDisabled()).toBe(true);
  await newest.getByRole("button", { name: "삭제" }).click();
  await expect.poll(() => cards.count()).toBe(3);

  // What fails is told to whoever looks something up meanwhile.
  const message = "메모리를 지금은 삭제할 수 없습니다.";
  const release = server.switches.hold({
    path: "/api/v1/ai/memories/*",
    method: "DELETE",
    status: 503,
    message,
  });
  // A press by mouse at the place of the card that has just gone would be taken for one more on that.
  await newest.getByRole("button", { name: "삭제" }).press("Enter");
  await panel.getByRole("tab", { name: "기록" }).click();
  release();
  await page.getByText(message).filter({ visible: true }).waitFor();

  // What was changed on another device shows at the next look.
  const { memories } = await (await page.request.get("/api/v1/ai/memories")).json();
  const { id: changedId, kind, content, allowedFeatures } = memories[0];
  const data = { kind, title: "다른 기기에서 바꾼 제목", content, allowedFeatures };
  await page.request.patch(`/api/v1/ai/memories/${changedId}`, { data });
  await openMemory();
  await expect.poll(() => title.inputValue()).toBe("다른 기기에서 바꾼 제목");

  // What was deleted on another device says so, and can go here, too.
  for (const { id } of memories) await page.request.delete(`/api/v1/ai/memories/${id}`);
  await newest.getByRole("button", { name: "저장", exact: true }).click();
  await newest.getByText("다른 곳에서 이미 삭제되었습니다.").waitFor();
  await newest.getByRole("button", { name: "삭제" }).click();
  await expect.poll(() => cards.count()).toBe(2);

  // Another device confirms the next import while it is being changed here.
  await panel.getByPlaceholder("검토할 메모리를 붙여넣으세요…").fill("- 표로 정리해 주세요");
  await panel.getByRole("button", { name: "붙여넣은 내용 검토" }).click();
  await panel.getByText("1개 선택됨").waitFor();
  await title.fill("표와 그림");
  const [latest] = memoriesOf(server.company.personNamed("김서연")).imports;
  if (latest) latest.status = "confirmed";
  await panel.getByRole("button", { name: "선택한 메모리 확정" }).click();
  await panel.getByText("다른 기기에서 먼저 확정했습니다.").waitFor();
  expect(await title.inputValue()).toBe("표와 그림");
});
