/*
 * Drives channels through a real browser: adding, promoting and removing members, creating a
 * channel, joining several, and editing one's settings. `open` gives a page for a named person,
 * and `server` is steered from the side: its `switches` fail, cut or hold requests, and its
 * `company` is changed directly. A hold returns a function, and whatever stands between taking and
 * calling it happens while the request is under way. The steps of a journey build on each other,
 * so their order cannot be changed freely.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { tellOfChange } from "../../local-server/conversation/channels";
import { conversationsIn } from "../../local-server/conversation/conversation";
import type { ChannelMember } from "../../src/contracts/conversations";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

const panel = (page: Page) => page.locator(".side-panel");
/**
 * The button's name ends in a count, so the pattern asks for a digit after the blank; `구성원 추가` has
 * none and is not matched.
 */
const showMembers = (page: Page) => page.getByRole("button", { name: /^구성원 \d/ }).click();

journey("a manager adds a colleague by keyboard, shares the work and ends it", async ({ open, server }) => {
  const haeun = await open("이하은", "/channels/design");
  const siwoo = await open("윤시우", "/channels/general");
  // A locator looks for its element only when it is used, so this button need not exist until its
  // owner has been added.
  const channelOfSiwoo = siwoo
    .getByRole("complementary", { name: "채널 목록" })
    .getByRole("button", { name: "디자인" });

  await showMembers(haeun);
  await panel(haeun).getByRole("button", { name: "구성원 추가" }).press("Enter");
  const dialog = haeun.getByRole("dialog", { name: "디자인에 새로운 구성원 추가하기" });
  // Raw keyboard input waits for nothing and goes to whatever has the focus, so the box must be
  // there before the typing starts.
  await dialog.getByRole("searchbox").waitFor();
  // Nobody has the first name, which is told, and the second one is there already.
  await haeun.keyboard.type("윤서우\n박민준\n윤시우");
  // A line break is typed as an Enter press, so the first two names were each finished with Enter
  // while the third is only typed.
  await dialog.getByText("선택되지 않은 이름: 윤서우").waitFor();
  await dialog.getByRole("checkbox", { name: "윤시우" }).waitFor();
  // One Tab leads to the checkbox, Space ticks it, and two more reach the control that Enter
  // confirms with. Another focusable element in between would break this sequence.
  await haeun.keyboard.press("Tab");
  await haeun.keyboard.press("Space");
  await haeun.keyboard.press("Tab");
  await haeun.keyboard.press("Tab");
  await haeun.keyboard.press("Enter");
  await dialog.waitFor({ state: "detached" });
  await panel(haeun).getByRole("button", { name: "윤시우" }).waitFor();

  await channelOfSiwoo.click();
  await showMembers(siwoo);
  await panel(siwoo).getByRole("button", { name: "이하은" }).waitFor();
  // `count()` looks once without waiting, so the member list has to be seen first; otherwise 0
  // could mean that nothing was drawn yet. `exact` is needed because a plain name also matches
  // longer ones that contain it.
  expect(await panel(siwoo).getByRole("button", { name: "관리", exact: true }).count()).toBe(0);

  await panel(haeun).getByRole("button", { name: "관리", exact: true }).click();
  const managers = panel(haeun).getByRole("region", { name: "채널 관리자" });
  await expect.poll(() => managers.getByRole("button", { name: "이하은 역할" }).isDisabled()).toBe(true);
  // Bound to the panel and not to a region, so it still finds the person after they have moved to
  // the managers and after the list was opened again.
  const role = panel(haeun).getByRole("button", { name: "윤시우 역할" });
  await role.click();
  // The open menu outlives a list that neither of them can fetch anew when somebody has left.
  const list = "/api/v1/channels/design/members";
  const { members: listed }: { members: ChannelMember[] } = await (await haeun.request.get(list)).json();
  const dain = listed.find(({ user }) => user.displayName === "송다인")?.user.id;
  // Set only after the fetch above, which has the same path and method and would have used up one
  // of the two failures.
  server.switches.disturb({ path: list, method: "GET", status: 503, times: 2 });
  // Listening starts before the removal, since the failed answer could otherwise pass before
  // anybody waits for it.
  const failed = haeun.waitForResponse((response) => response.status() === 503);
  await haeun.request.delete(`${list}/${dain}`);
  await failed;
  // Nothing has opened the menu again since `role.click()`, so this click succeeds only if the
  // menu survived the failed fetch.
  await haeun.getByRole("menuitem", { name: "채널 관리자로 지정" }).click();
  await managers.getByRole("button", { name: "윤시우 역할" }).waitFor();
  // Rights arrive with the next start.
  await siwoo.reload();
  await panel(siwoo).getByRole("button", { name: "관리", exact: true }).waitFor();

  // Whoever looks at something else in the panel hears that somebody is still there.
  const members = { path: "/api/v1/channels/design/members/*", method: "DELETE" };
  // The removal stays unanswered until `refuse()` is called and fails with 500 then, by which time
  // the panel shows another view.
  const refuse = server.switches.hold({ ...members, status: 500 });
  // Playwright dismisses a browser question that has no listener, which would cancel the removal.
  haeun.once("dialog", (question) => question.accept());
  await role.click();
  await haeun.getByRole("menuitem", { name: "채널에서 내보내기" }).click();
  await panel(haeun).getByRole("button", { name: "채널 정보로 돌아가기" }).click();
  refuse();
  await haeun.getByText("디자인 · 채널 구성원을 변경하지 못했습니다.").waitFor();
  await showMembers(haeun);
  await panel(haeun).getByRole("button", { name: "관리", exact: true }).click();

  const questions: string[] = [];
  // This listener stays for the rest of the journey. The first question is dismissed at length 1,
  // the second accepted at length 2, and the two removals further down are accepted at lengths 3
  // and 4.
  haeun.on("dialog", (question) => {
    questions.push(question.message());
    void (questions.length === 1 ? question.dismiss() : question.accept());
  });
  for (const _ of ["no", "yes"]) {
    await role.click();
    await haeun.getByRole("menuitem", { name: "채널에서 내보내기" }).click();
  }
  await role.waitFor({ state: "detached" });
  // Has to be read before the next removals, which add their own questions to the array.
  expect(questions).toEqual(Array(2).fill("윤시우 님을 이 채널에서 제거하시겠습니까?"));
  await siwoo.getByText("대화가 더 이상 목록에 없습니다.").waitFor();

  // Nobody waits until one is taken out before they take out the next, or are done.
  const answer = server.switches.hold(members);
  const leaving = ["박민준", "김서연"];
  for (const name of leaving) {
    await panel(haeun)
      .getByRole("button", { name: `${name} 역할` })
      .click();
    await haeun.getByRole("menuitem", { name: "채널에서 내보내기" }).click();
  }
  await panel(haeun).getByRole("button", { name: "완료" }).click();
  answer();
  for (const name of leaving) {
    // The view for managing was left with `완료`, so the people are looked for by their plain names
    // and no longer by their role buttons.
    await panel(haeun).getByRole("button", { name }).waitFor({ state: "detached" });
  }
});

journey("a channel that was asked for twice by a broken line opens once", async ({ open, server }) => {
  const page = await open("김서연", "/channels/new");
  const dialog = page.getByRole("dialog", { name: "채널 만들기" });
  await dialog.getByLabel("채널 이름").fill("새 사옥");
  await dialog.getByLabel("채널 ID").fill("new-office");
  // It is the answer that gets lost, so the ID may already be taken when the page asks again; the
  // channel must open all the same, without a complaint.
  server.switches.disturb({ path: "/api/v1/channels", method: "POST", cut: "answer" });
  await dialog.getByRole("button", { name: "채널 만들기" }).click();
  await page.getByRole("button", { name: "채널 메뉴" }).getByText("새 사옥").waitFor();
  await dialog.waitFor({ state: "detached" });

  // Nobody is left in front of a form that has done its work, whatever they have pressed meanwhile.
  await page.goto("/channels/new");
  await dialog.getByLabel("채널 이름").fill("옛 사옥");
  await dialog.getByLabel("채널 ID").fill("old-office");
  const answer = server.switches.hold({ path: "/api/v1/channels", method: "POST" });
  await dialog.getByRole("button", { name: "채널 만들기" }).click();
  // A click on plain text takes the focus off the button while the creation is held, and the
  // dialog still has to close afterwards.
  await dialog.getByText("새 대화 공간").click();
  answer();
  await dialog.waitFor({ state: "detached" });
  await page
    .getByRole("complementary", { name: "채널 목록" })
    .getByRole("button", { name: "옛 사옥" })
    .waitFor();
});

journey("somebody new joins one channel after the other, however slow the line", async ({ open, server }) => {
  const page = await open("윤시우", "/channels/general");
  const sidebar = page.getByRole("complementary", { name: "채널 목록" });
  await sidebar.getByRole("button", { name: "채널 추가" }).click();
  await page.getByRole("menuitem", { name: "채널 보기" }).click();
  const dialog = page.getByRole("dialog", { name: "채널 보기" });
  const join = (name: string) =>
    dialog.getByRole("listitem").filter({ hasText: name }).getByRole("button", { name: "참여" }).click();
  // Of several that were refused each is told.
  server.switches.disturb({ path: "/api/v1/channels/*/join", status: 500, times: 2 });
  await join("# 디자인");
  await join("# 달리기 모임");
  // Both refusals must stand in one text, in the order of the clicks; a second message that
  // replaced the first would not match.
  await dialog.getByText(/디자인 · .+ 달리기 모임 · /).waitFor();

  const answer = server.switches.hold({ path: "/api/v1/channels/*/join" });
  await join("# 디자인");
  await join("# 달리기 모임");
  answer();
  // Both answers were held until both buttons had been pressed. The channel pressed last is the
  // one that opens, and the sidebar has to show the first one as well.
  await expect.poll(() => pathOf(page)).toBe("/channels/running");
  await sidebar.getByRole("button", { name: "디자인" }).waitFor();

  // A channel that has been made private since the list came leaves it, and says why nobody gets in.
  await sidebar.getByRole("button", { name: "채널 추가" }).click();
  await page.getByRole("menuitem", { name: "채널 보기" }).click();
  await dialog.getByText("# 릴리스").waitFor();
  // The row was awaited first, so the list dates from when the channel was still public. Nothing
  // tells the page of this change, so the button is still there to press. Without such a channel
  // the values would land on a throwaway object, and the wait for the explanation would fail.
  Object.assign(conversationsIn(server.company).get("release") ?? {}, { visibility: "private" });
  await join("# 릴리스");
  await dialog.getByText("더 이상 참여할 수 없는 채널이라").waitFor();
  await dialog.getByText("# 릴리스").waitFor({ state: "detached" });
});

journey("the settings of a channel keep what is typed until it is saved", async ({ open, server }) => {
  const page = await open("김서연", "/channels/release/settings");
  const dialog = page.getByRole("dialog", { name: "채널 관리" });
  const purpose = dialog.getByRole("textbox", { name: "채널 목적" });
  const save = dialog.getByRole("button", { name: "채널 정보 저장" });

  // The blanks at both ends are deliberate: they have to survive until the save, which removes
  // them.
  await purpose.fill(" 배포가 끝날 때까지 ");
  page.once("dialog", (question) => question.dismiss());
  const channel = dialog.getByRole("combobox", { name: "관리할 채널" });
  await channel.selectOption("전체");
  await expect.poll(() => channel.locator("option:checked").innerText()).toBe("릴리스");
  const candidates = dialog.getByRole("combobox", { name: "구성원 추가" }).locator("option");
  // The first option is what the button adds when nothing was chosen. The names are read now
  // because the list changes with each person added.
  const [first, second, third] = await candidates.allInnerTexts();
  const add = dialog.getByRole("button", { name: "추가", exact: true });
  await add.click();
  await dialog.getByRole("button", { name: `${first} 역할` }).waitFor();
  // The button is for the next one by now: another Enter adds nobody.
  await dialog.getByRole("combobox", { name: "구성원 추가" }).and(page.locator(":focus")).waitFor();
  // The second press of a double click is not for whoever comes next.
  await page.mouse.down({ clickCount: 2 });
  // The pointer still rests where `add.click()` left it, so this press and release hit the button
  // as the second half of a double click.
  await page.mouse.up({ clickCount: 2 });
  await expect.poll(() => purpose.inputValue()).toBe(" 배포가 끝날 때까지 ");
  // Nobody waits for the next one to be added before they add another or write on.
  const adding = { path: "/api/v1/channels/release/members", method: "POST" };
  const added = server.switches.hold(adding);
  await add.click();
  await dialog.getByRole("combobox", { name: "구성원 추가" }).selectOption({ label: third ?? "" });
  await add.click();
  // End puts the caret behind the last blank, so the word is appended to the purpose and does not
  // land inside it.
  await purpose.press("End");
  await page.keyboard.type("함께", { delay: 30 });
  added();
  for (const name of [second, third]) await dialog.getByRole("button", { name: `${name} 역할` }).waitFor();
  await expect.poll(() => purpose.inputValue()).toBe(" 배포가 끝날 때까지 함께");

  // Another manager makes the channel private while this dialog is open.
  const release = conversationsIn(server.company).get("release");
  // Stops early if the channel is absent, and narrows the type so that the fields changed below
  // are known to exist.
  if (release?.kind !== "channel") throw new Error("The seed has no such channel");
  release.visibility = "private";
  const id = dialog.getByRole("textbox", { name: "채널 ID" });
  await id.fill("General!");
  await save.click();
  await dialog.getByRole("alert").getByText("이미 사용 중인 채널 ID입니다.").waitFor();
  // `General!` has become `general`, which belongs to an existing channel; hence the refusal.
  await expect.poll(() => id.inputValue()).toBe("general");
  await id.fill("release-room");
  await id.press("Enter");
  await expect.poll(() => save.isDisabled()).toBe(true);
  await expect.poll(() => purpose.inputValue()).toBe("배포가 끝날 때까지 함께");
  // The page never heard of the change, so a save that sent every field would have made the
  // channel public again.
  expect(release.visibility).toBe("private");

  // What fails when another channel is selected is not told of that one.
  const refuse = server.switches.hold({ ...adding, status: 500 });
  await add.click();
  await channel.selectOption("전체");
  refuse();
  await dialog.getByRole("alert").getByText("릴리스 · 채널 설정을 변경하지 못했습니다.").waitFor();
  await channel.selectOption("릴리스");
  await expect.poll(() => purpose.inputValue()).toBe("배포가 끝날 때까지 함께");

  // What another manager writes meanwhile shows, and takes nothing away that is being written here.
  await purpose.fill("배포 일정");
  release.displayName = "릴리스 소식";
  tellOfChange(server.company, release);
  await expect.poll(() => channel.locator("option:checked").innerText()).toBe("릴리스 소식");
  // The name was not touched here and takes the new value, while the purpose above keeps its
  // unsaved text.
  expect(await dialog.getByRole("textbox", { name: "채널 이름" }).inputValue()).toBe("릴리스 소식");
  expect(await purpose.inputValue()).toBe("배포 일정");
  page.once("dialog", (question) => question.accept());

  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });
  // The address still says `release` although the ID field was saved as `release-room`: paths do
  // not follow that field.
  await expect.poll(() => pathOf(page)).toBe("/channels/release");
});
