/*
 * Tests the directory dialog: finding a colleague by keyboard and writing to them, editing units
 * and memberships while another keeper does the same, and scrolling through a very long list. The
 * second journey plays the other keeper by changing the server's directory and its `revision`
 * directly, so that a save from the page is refused until it has been refreshed. The last one
 * replaces the directory's answer in the browser and records which pictures are requested.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { directoryOf } from "../../local-server/directory/directory";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

const directory = (page: Page) => page.getByRole("dialog", { name: "조직도" });
/**
 * Reads the names as they are drawn, so comparisons poll it until a search or a change of unit has
 * reached the list.
 */
const names = (page: Page) =>
  directory(page).getByRole("region", { name: "조직 구성원" }).getByRole("strong");

journey("somebody new finds a colleague by keyboard and writes to them", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  const button = page.getByRole("button", { name: "조직도" });
  await button.press("Enter");
  await directory(page)
    .getByRole("treeitem", { name: /^전체 구성원/ })
    .waitFor();

  // Nothing was clicked, so the opened dialog must have put the focus into its search, which also
  // finds people by job title.
  await page.keyboard.type("제품 디자이너");
  await expect.poll(() => names(page).allInnerTexts()).toEqual(["이하은"]);

  // The tree is one stop for the Tab key, and its arrow keys know who stands under whom.
  await directory(page).getByRole("button", { name: "조직 관리" }).focus();
  await page.keyboard.press("Tab");
  // Down to the next unit, Right to open it, Down to the unit below it, Enter to choose. The keys
  // end at `디자인팀` only as long as the units keep this order.
  for (const key of ["ArrowDown", "ArrowRight", "ArrowDown", "Enter"]) await page.keyboard.press(key);
  await directory(page)
    .getByRole("heading", { name: /^디자인팀/ })
    .waitFor();
  await expect.poll(() => names(page).allInnerTexts()).toContain("이하은");

  await directory(page).getByRole("button", { name: "이하은에게 메시지" }).press("Enter");
  await page.waitForURL("**/dm/*");
  await expect.poll(() => directory(page).count()).toBe(0);
  // Typed without a click: after the dialog has closed, the focus must already be in the message
  // box.
  await page.keyboard.type("안녕하세요, 새로 왔습니다!");
  await page.keyboard.press("Enter");
  await page.getByRole("article").filter({ hasText: "새로 왔습니다!" }).waitFor();
});

journey("two people who keep the directory do not undo each other's work", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("button", { name: "조직도" }).click();
  const dialog = directory(page);
  await dialog.getByRole("button", { name: "조직 관리" }).click();
  await dialog.getByRole("treeitem", { name: /^기술본부/ }).click();
  await dialog.getByRole("button", { name: "조직 추가" }).click();
  await dialog.getByLabel("조직 이름").fill("데이터팀");

  // Stands for a save by somebody else: the page still holds the earlier revision, so its own save
  // is refused.
  directoryOf(server.company).revision++;
  await dialog.getByRole("button", { name: "저장" }).click();
  const refusal = dialog.getByRole("alert").filter({ hasText: "다른 관리자가 먼저" });
  await refusal.getByRole("button", { name: "새로고침" }).click();
  await refusal.waitFor({ state: "detached" });
  // Refreshing fetches the new revision but must keep the typed name; otherwise the second save
  // would have nothing to add.
  await expect.poll(() => dialog.getByLabel("조직 이름").inputValue()).toBe("데이터팀");
  await dialog.getByRole("button", { name: "저장" }).click();
  await dialog.getByRole("treeitem", { name: /^데이터팀/ }).click();
  await dialog.getByRole("region", { name: "조직 구성원" }).getByText("기술본부", { exact: true }).waitFor();

  await dialog.getByRole("treeitem", { name: /^품질팀/ }).click();
  await dialog.getByRole("button", { name: "정수아 소속 편집" }).click();
  await dialog.getByLabel("직책").fill("품질 책임자");
  const question = page.waitForEvent("dialog");
  // Not awaited here, because the click ends only once the question is answered; awaiting it first
  // would block the journey.
  const next = dialog.getByRole("button", { name: "조직 관리" }).click();
  await (await question).dismiss();
  await next;
  await expect.poll(() => dialog.getByLabel("직책").inputValue()).toBe("품질 책임자");
  await dialog.getByLabel("관리 방식").selectOption("직접 관리");
  await dialog.getByRole("checkbox", { name: "기술본부 / 백엔드팀" }).check();
  await dialog.getByLabel("주 소속").selectOption("기술본부 / 데이터팀");
  await dialog.getByRole("button", { name: "저장" }).click();
  await dialog.getByRole("treeitem", { name: /^데이터팀/ }).click();
  await dialog.getByText("겸직 · 기술본부 / 백엔드팀").waitFor();
  await expect.poll(() => names(page).allInnerTexts()).toEqual(["정수아"]);

  // Both have changed the same unit.
  await dialog.getByRole("button", { name: "조직 편집" }).click();
  await dialog.getByLabel("표시 순서").fill("90");
  const changed = directoryOf(server.company);
  // The revision has to go up along with the new name, or the save from the page would pass
  // without a refusal.
  changed.revision++;
  changed.units = changed.units.map((unit) =>
    unit.name === "데이터팀" ? { ...unit, name: "데이터플랫폼팀" } : unit,
  );
  await dialog.getByRole("button", { name: "저장" }).click();
  await refusal.getByRole("button", { name: "새로고침" }).click();
  await dialog.getByRole("treeitem", { name: /^데이터플랫폼팀/ }).waitFor();
  await dialog.getByRole("button", { name: "저장" }).click();
  await dialog.getByLabel("표시 순서").waitFor({ state: "detached" });
  // The unit is found by the order 90 typed in the page and must have the name given on the
  // server, so both changes have survived.
  expect(directoryOf(server.company).units.find(({ sortOrder }) => sortOrder === 90)?.name).toBe(
    "데이터플랫폼팀",
  );

  // Whoever deletes a unit is not left in front of nobody.
  await dialog.getByRole("button", { name: "조직 추가" }).click();
  await dialog.getByLabel("조직 이름").fill("임시팀");
  // Its editor stays until it is to be seen, however long that takes: nobody makes it twice.
  const renew = server.switches.hold({ path: "/api/v1/organization-directory", method: "GET" });
  // Listens before the save, since the request to renew the directory can follow at once.
  const renewal = page.waitForRequest("**/api/v1/organization-directory");
  await dialog.getByRole("button", { name: "저장" }).click();
  await renewal;
  // The renewal has been asked for but is held, so the new unit is not in the tree yet and the
  // editor still has to show its name.
  expect(await dialog.getByLabel("조직 이름").inputValue()).toBe("임시팀");
  renew();
  await dialog.getByRole("treeitem", { name: /^임시팀/ }).click();
  await dialog.getByRole("button", { name: "조직 편집" }).click();
  page.once("dialog", (box) => void box.accept());
  await dialog.getByRole("button", { name: "조직 삭제" }).click();
  // With its unit gone, the view has to fall back to everybody.
  await dialog.getByRole("heading", { name: /^전체 구성원/ }).waitFor();

  // A choice is worth the question as well as words are.
  await dialog.getByRole("button", { name: "정수아 소속 편집" }).click();
  await dialog.getByLabel("주 소속", { exact: true }).selectOption("소속 미지정");
  const choice = page.waitForEvent("dialog");
  const other = dialog.getByRole("button", { name: "이하은 소속 편집" }).click();
  await (await choice).dismiss();
  await other;
  // The dismissed question keeps the first person's editor open, although only a selection was
  // changed and nothing typed.
  await dialog.getByRole("heading", { name: "정수아 · 소속 편집" }).waitFor();
});

journey("whoever rushes past thousands asks for the pictures of those they look at", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  await page.route("**/api/v1/organization-directory", async (route) => {
    const answer = await (await route.fetch()).json();
    const [first] = answer.people;
    // 3000 copies of one real person, told apart by their numbers, give a list far longer than the
    // dialog can show.
    const people = Array.from({ length: 3000 }, (_, index) => ({
      ...first,
      userId: `user-${index}`,
      accountId: `account-${index}`,
      displayName: `구성원 ${index}`,
    }));
    await route.fulfill({ json: { ...answer, people } });
  });
  const asked = new Set<string>();
  await page.route("**/api/v1/users/*/avatar?*", (route) => {
    // Only the path is kept, and in a set, so repeated requests for one person count once.
    asked.add(new URL(route.request().url()).pathname);
    return route.fulfill({ status: 404 });
  });
  await page.getByRole("button", { name: "조직도" }).click();
  await directory(page).getByText("구성원 0", { exact: true }).waitFor();
  await directory(page)
    .locator(".directory-people-list")
    .evaluate(async (list) => {
      // Scrolls 600 pixels for each frame, so the page can draw in between. The height is read
      // anew in each round, and the one pixel allows for fractional positions, which could keep
      // the loop from ending.
      while (list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
        list.scrollTop += 600;
        await new Promise(requestAnimationFrame);
      }
    });
  await expect.poll(() => asked.has("/api/v1/users/user-2999/avatar")).toBe(true);
  // Waiting for the last person's picture proves that the end was reached; only then does a count
  // below 200 out of 3000 show that those rushed past were mostly not asked for.
  expect(asked.size).toBeLessThan(200);
});
