import type { Route } from "playwright-core";
import { expect } from "vitest";
import { groupsIn, newGroup } from "../../local-server/people/groups";
import { journey } from "../support/journey";
import { listTold } from "../support/list-told";

journey("an administrator makes a group, and people mention it at once", async ({ open }) => {
  const page = await open("김서연", "/admin_console/user_management/groups");
  // The group that is open beside it has the same fields.
  const form = page.getByRole("group").filter({ hasText: "새 사용자 그룹" });
  await form.getByRole("heading").click();
  await form.locator("input:focus").fill("점심 모임");
  await form.getByLabel("멘션 이름").fill("all");
  await form.getByText("채널 전체를 부르는 멘션이라").waitFor();
  await form.getByLabel("멘션 이름").fill("Lunch Club!");
  // Whoever looks at something else finds again what they have written.
  await form.getByRole("heading").click();
  await form.getByRole("heading").click();
  // The group is made, though its answer is lost.
  const loseAnswer = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await page.route("**/api/v1/admin/groups", loseAnswer, { times: 1 });
  await form.getByRole("button", { name: "그룹 만들기" }).click();
  await page.getByText("@lunchclub · 수동 관리").waitFor();

  // The next name takes the place of one that is there already, and of one that nobody has, which is told.
  await page.getByLabel("추가할 사용자").click();
  await page.keyboard.type("김서연\n박민즌\n박민준\n");
  await page.getByText("박민즌: 검색 결과 없음").waitFor();
  // Whoever was just added is in sight, however many there are.
  await page.getByRole("row").nth(1).filter({ hasText: "박민준" }).waitFor();
  await expect.poll(() => listTold(page)).toContain("점심 모임 · 박민준: 변경사항을 저장했습니다.");
  await page.getByRole("button", { name: /점심 모임.*2 명/ }).waitFor();

  // What was refused is not given up for a look at another group.
  const group = page.locator(".console-card", { hasText: "수동 관리" });
  await group.getByLabel("설명").fill("매주 수요일");
  await group.getByLabel("멘션 이름").fill("oncall");
  await group.getByRole("button", { name: "저장", exact: true }).click();
  await page.getByText("점심 모임: 이미 사용 중인 멘션 이름입니다.").waitFor();
  // Playwright answers questions with no.
  await page.getByRole("button", { name: /^온콜/ }).click();
  await group.getByLabel("멘션 이름").fill("lunch");
  await group.getByRole("button", { name: "저장", exact: true }).click();
  await page.getByText("@lunch · 수동 관리").waitFor();
  expect(await group.getByLabel("설명").inputValue()).toBe("매주 수요일");

  await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("@lunc");
  await page.getByRole("option", { name: /점심 모임/ }).waitFor();
});

journey("a group keeps what others have changed, and its only manager here", async ({ open, server }) => {
  const page = await open("김서연", "/admin_console/user_management/groups");
  // By keyboard one goes on with what was chosen, whatever stands below it in the list, and back to the list.
  const onCall = page.getByRole("button", { name: /^온콜/ });
  await onCall.press("Enter");
  await page.locator("h2:focus", { hasText: "온콜" }).press("Shift+Tab");
  await onCall.and(page.locator(":focus")).waitFor();
  await page.getByLabel("설명").fill("야간 대응");
  const group = groupsIn(server.company).find(({ mentionName }) => mentionName === "oncall");
  if (group) group.mentionName = "night-shift";
  await page.getByRole("searchbox", { name: "그룹 검색" }).fill("디자이너");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: /^온콜/ }).waitFor({ state: "detached" });
  await page.getByRole("button", { name: "저장", exact: true }).click();
  await page.getByText("@night-shift · 수동 관리").waitFor();
  // Whoever writes on while the group is being saved, and sends that, too, has both saved.
  const release = server.switches.hold({ path: "/api/v1/admin/groups/*", method: "PATCH" });
  await page.getByLabel("그룹 이름").fill("온콜 당직");
  await page.getByRole("button", { name: "저장", exact: true }).click();
  await page.getByRole("button", { name: "저장 중…" }).waitFor();
  await page.getByLabel("설명").fill("주말 대응");
  await page.keyboard.press("Enter");
  release();
  await expect.poll(() => group?.description).toBe("주말 대응");

  await page.getByRole("button", { name: "저장 중…" }).waitFor({ state: "detached" });
  await page.reload();
  await page.getByRole("button", { name: /^온콜/ }).click();
  await page.getByRole("row", { name: /박민준/ }).waitFor();

  // A role for somebody whom another administrator has just removed does not take them in again.
  group?.members.delete("account-minjun");
  await page
    .getByRole("row", { name: /박민준/ })
    .getByRole("combobox")
    .selectOption("그룹 관리자");
  await page.getByText("다른 곳에서 이미 삭제되어 목록을 새로 불러왔습니다.").waitFor();
  expect(group?.members.has("account-minjun")).toBe(false);
  await page.getByRole("row", { name: /박민준/ }).waitFor({ state: "detached" });
  // Nor does whoever was taken in and made a manager meanwhile lose that role to somebody who adds them as a member.
  group?.members.set("account-minjun", { role: "manager", addedAt: server.company.now() });
  await page.getByLabel("추가할 사용자 이름 또는 이메일").fill("박민준");
  await page.keyboard.press("Enter");
  await page.getByText("박민준: 이미 그룹에 있는 사용자입니다.").waitFor();
  expect(group?.members.get("account-minjun")?.role).toBe("manager");

  // A list that was asked for after a failure, and comes late, brings nobody back who was removed since.
  const remove = (name: RegExp) =>
    page.getByRole("row", { name }).getByRole("button", { name: "제거" }).click();
  server.switches.disturb({ path: "/api/v1/admin/groups/*/members/*", method: "DELETE", status: 500 });
  let deliver = () => {};
  const isDue = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  const list = "**/api/v1/admin/groups/*/members";
  const asked = page.waitForRequest(list);
  await page.route(
    list,
    async (route) => {
      const response = await route.fetch();
      await isDue;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await remove(/박민준/);
  await asked;
  await remove(/강도윤/);
  await page.getByRole("row", { name: /강도윤/ }).waitFor({ state: "detached" });
  const delivered = page.waitForResponse(list);
  deliver();
  await delivered;
  await page.getByRole("row", { name: /박민준/ }).waitFor();
  expect(await page.getByRole("row", { name: /강도윤/ }).count()).toBe(0);

  // Whoever looks at another group while somebody is being removed, and comes back, sees in the end that they are gone.
  let send = () => {};
  const isSent = new Promise<void>((resolve) => {
    send = resolve;
  });
  await page.route(
    "**/api/v1/admin/groups/*/members/*",
    async (route) => {
      await isSent;
      await route.continue();
    },
    { times: 1 },
  );
  await remove(/박민준/);
  await page.getByRole("button", { name: /^디자이너/ }).click();
  await page.getByRole("row", { name: /이하은/ }).waitFor();
  await onCall.click();
  await page.getByRole("row", { name: /박민준/ }).waitFor();
  send();
  await page.getByRole("row", { name: /박민준/ }).waitFor({ state: "detached" });

  // Nor does a group take anybody in that somebody else has just archived, and then it shows so.
  await page.request.patch(`/api/v1/admin/groups/${group?.id}`, { data: { archived: true } });
  await page.getByLabel("추가할 사용자 이름 또는 이메일").fill("정수아");
  await page.keyboard.press("Enter");
  await page.getByText("정수아: 이 그룹의 구성원은 여기에서 변경할 수 없습니다.").waitFor();
  await page.getByRole("button", { name: "복원", exact: true }).click();
  await page.getByRole("button", { name: "보관", exact: true }).waitFor();

  // Whoever has gone on to another group finds nobody below it that the last one has refused.
  const path = "/api/v1/admin/groups/*/members";
  const refuse = server.switches.hold({ path, method: "PUT", status: 403 });
  const requested = page.waitForRequest((request) => request.method() === "PUT");
  await page.getByLabel("추가할 사용자 이름 또는 이메일").fill("정수아");
  await page.keyboard.press("Enter");
  await requested;
  await page.getByRole("button", { name: /^디자이너/ }).click();
  await page.getByRole("row", { name: /이하은/ }).waitFor();
  refuse();
  await page.getByText("온콜 당직 · 정수아: ").waitFor();
  expect(await page.getByLabel("추가할 사용자 이름 또는 이메일").inputValue()).toBe("");

  // What was not there yet is found by searching once more.
  await page.getByRole("searchbox", { name: "그룹 검색" }).fill("주차");
  await page.keyboard.press("Enter");
  await page.getByRole("paragraph").filter({ hasText: "검색 결과 없음" }).waitFor();
  groupsIn(server.company).push(newGroup(server.company, { name: "주차 담당", mentionName: "parking" }));
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: /^주차 담당/ }).waitFor();

  const manager = await open("이하은", "/admin_console/user_management/groups");
  const own = manager.getByRole("row", { name: /이하은/ });
  await own.getByRole("button", { name: "제거" }).click();
  await manager.getByText("그룹 관리자는 자신의 관리자 역할을 내려놓을 수 없습니다.").waitFor();
  await own.getByRole("combobox").selectOption("구성원");
  await expect.poll(() => own.getByRole("combobox").inputValue()).toBe("manager");
});
