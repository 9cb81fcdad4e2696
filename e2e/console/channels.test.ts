/*
 * Three journeys work on the channel page of the console while answers are late, failing or held
 * back. The first goes through the page and one direct request. The other two put channels
 * straight into the server's company before the page opens, and the second also reads the outcome
 * from those same objects. A disturbance is spent on one matching request, whereas a hold lasts
 * until the function it returned is called, so either has to be set before the action it is meant
 * for.
 */
import { setTimeout as rest } from "node:timers/promises";
import { expect } from "vitest";
import { addChannel } from "../../local-server/conversation/channels";
import { journey } from "../support/journey";
import { pressAsItMoves } from "../support/press-as-it-moves";

journey(
  "an administrator comes by address to a channel, brings somebody in and goes back",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/user_management/channels?team=haeon&q=릴리스");
    await page.getByRole("heading", { name: "#릴리스" }).waitFor();
    await expect.poll(() => new URL(page.url()).searchParams.get("channel")).toBe("release");

    // Whoever has waited for the search presses as soon as it has found somebody.
    await page.getByRole("option", { name: "추가할 사용자를 선택하세요." }).waitFor({ state: "attached" });
    server.switches.disturb({ path: "/api/v1/admin/channels/*/member-candidates", delayMs: 900 });
    await page.getByRole("searchbox", { name: "추가할 사용자 검색" }).fill("윤시우");
    // The pointer is parked on the button beforehand, so that the bare press below comes at once
    // after the name is found. Force skips the wait for an enabled button, which would use up that
    // moment.
    await page.getByRole("button", { name: "채널에 추가" }).hover({ force: true });
    // The options of a closed select do not count as visible, so only their presence can be
    // awaited.
    await page.getByRole("option", { name: /윤시우/ }).waitFor({ state: "attached" });
    await page.mouse.down();
    await page.mouse.up();
    // Whoever was just added is in sight, however many there are.
    await page.getByRole("row").nth(1).filter({ hasText: "윤시우" }).waitFor();
    // The next name takes the place of one that is there already.
    await page.getByRole("searchbox", { name: "추가할 사용자 검색" }).click();
    server.switches.disturb({ path: "/api/v1/admin/channels/*/member-candidates", delayMs: 900 });
    // Each line break is typed as Enter. The second name is therefore written and sent while the
    // search for the first is still delayed by 900 ms.
    await page.keyboard.type("윤시우\n조예린\n");
    // Whoever is called away is asked before those go who are still being looked for. Playwright answers with no.
    await page.getByRole("button", { name: "감사 로그" }).click();
    // This row can only show if the page was not left, so it also proves that the question was
    // asked and answered with no.
    await page.getByRole("row", { name: /조예린/ }).waitFor();
    // So does one that comes back as it was refused, while somebody is about to type.
    const refuse = server.switches.hold({
      path: "/api/v1/admin/channels/*/members",
      method: "POST",
      status: 500,
    });
    const wanted = page.getByRole("searchbox", { name: "추가할 사용자 검색" });
    await wanted.fill("장채원");
    await wanted.press("Enter");
    // Enter has emptied the field while the request is still held, so the name that stands there
    // afterwards has been put back by the refusal.
    await expect.poll(() => wanted.inputValue()).toBe("");
    refuse();
    await expect.poll(() => wanted.inputValue()).toBe("장채원");
    // Nothing is clicked before typing, so the focus must still be in the field, and the returned
    // name must be replaced. Were the new one appended, the search would be for both names run
    // together and find nobody.
    await page.keyboard.type("송다인\n");
    await page.getByRole("row", { name: /송다인/ }).waitFor();
    // Whoever tries again after a failure means the same person, not the first whom the text finds.
    const people = page.getByRole("combobox", { name: "사용자", exact: true });
    await page.getByRole("searchbox", { name: "추가할 사용자 검색" }).fill("haeon.example");
    await people.getByRole("option", { name: /이하은/ }).waitFor({ state: "attached" });
    // The text matches many people, and the one picked here need not be the first of them. Only
    // the second press succeeds, as the 500 is spent on the first.
    await people.selectOption({ label: "이하은 · haeun@haeon.example" });
    server.switches.disturb({ path: "/api/v1/admin/channels/*/members", method: "POST", status: 500 });
    await page.getByRole("button", { name: "채널에 추가" }).click();
    await page.getByText("#릴리스 · 이하은: 채널 구성원을 변경하지 못했습니다.").waitFor();
    await page.getByRole("button", { name: "채널에 추가" }).click();
    await page.getByRole("row", { name: /이하은/ }).waitFor();

    // This has to come before anybody else is made a channel administrator below, or the demotion
    // would no longer be that of the last one.
    await page.getByRole("combobox", { name: "문태윤 · 채널 권한" }).selectOption("채널 구성원");
    await page.getByText("채널에는 최소 한 명의 채널 관리자가 필요합니다.").waitFor();
    // What somebody else has just archived shows so once it takes no change any more.
    await page.request.patch("/api/v1/admin/channels/release", { data: { archived: true } });
    await page.getByRole("combobox", { name: "윤시우 · 채널 권한" }).selectOption("채널 관리자");
    await page.getByText("보관된 채널은 복원한 뒤").first().waitFor();
    await page.getByRole("button", { name: "채널 복원" }).click();
    await page.getByRole("button", { name: "채널 보관" }).waitFor();
    await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
    await page.getByRole("textbox", { name: "메시지 보내기" }).waitFor();
  },
);

journey("only the channel and the people that somebody chose are changed", async ({ open, server }) => {
  // 120 channels are more than the list loads at once, so it says 100+ until the rest is fetched.
  // The returned objects are the server's own, and the end of the journey reads them without
  // asking the page.
  const channels = Array.from({ length: 120 }, (_, index) =>
    addChannel(server.company, {
      id: `store-${index}`,
      teamId: "haeon",
      name: `store-${index}`,
      displayName: `매장 ${index}`,
    }),
  );
  const page = await open("김서연", "/admin_console/user_management/channels?q=매장");
  await page.getByRole("button", { name: "채널 더 보기" }).waitFor();
  server.switches.disturb({ path: "/api/v1/admin/channels", status: 503 });
  await page.getByRole("button", { name: "채널 더 보기" }).click();
  await page.getByRole("button", { name: "더 불러오지 못했습니다. 다시 시도" }).click();
  const list = page.getByRole("region", { name: "채널", exact: true });
  await list.getByText("100+").waitFor({ state: "detached" });
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  await list.hover();
  await page.mouse.wheel(0, 20_000);
  // The numbers run from 0 to 119, so this pattern fits the last channel alone.
  await page.getByRole("button", { name: /^매장 119/ }).click();
  await list.getByText("100+").waitFor();
  await page.getByRole("heading", { name: "#매장 119" }).waitFor();

  const add = page.getByRole("button", { name: "채널에 추가" });
  await page.getByRole("searchbox", { name: "추가할 사용자 검색" }).fill("@haeon");
  await add.click();
  await page.getByRole("button", { name: / · 제거$/ }).waitFor();
  await page.getByRole("option", { name: "추가할 사용자를 선택하세요." }).waitFor({ state: "attached" });
  // Nobody is chosen any more, and force presses the button even if it is disabled. A second
  // person added by this would turn up in the seats checked at the end.
  await add.click({ force: true });

  // Looking through a list is not choosing.
  const role = page.getByRole("combobox", { name: /· 채널 권한$/ });
  await role.focus();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Escape");
  // The button to restore appears in place of the one to archive, and the second click of the pair
  // must not hit it and undo the first.
  await page.getByRole("button", { name: "채널 보관" }).dblclick();
  await page.getByRole("button", { name: "채널 복원" }).waitFor();
  // The first seat is the person added above and the others must be none. Its role is still
  // member, so the arrow key and Escape have changed nothing.
  const [member, ...others] = channels.at(-1)?.seats.values() ?? [];
  expect([member?.role, others]).toEqual(["member", []]);
  expect(channels.filter(({ archivedAt }) => archivedAt).map(({ id }) => id)).toEqual(["store-119"]);
});

journey("whoever archives one channel after the other meets those they aim at", async ({ open, server }) => {
  // The numbers stay single digits, because with a 매장 10 the pattern for 매장 1 would fit two rows.
  for (const index of Array(9).keys()) {
    const name = `store-${index}`;
    addChannel(server.company, { id: name, teamId: "haeon", name, displayName: `매장 ${index}` });
  }
  const page = await open("김서연", "/admin_console/user_management/channels?q=매장");
  // Only under this filter does an archived channel leave the list and let the rows below it move
  // up.
  await page.getByRole("combobox", { name: "보관 상태" }).selectOption("사용 중");
  await page.getByRole("button", { name: /^매장 1/ }).click();
  await page.getByRole("heading", { name: "#매장 1" }).waitFor();
  // The place is measured before anything moves. Once 매장 1 is gone, the row of 매장 6 comes to lie
  // where 매장 5 was, and a press meant for 5 would open 6.
  const next = await page.getByRole("button", { name: /^매장 5/ }).boundingBox();
  const [x, y] = [Math.round(next?.x ?? 0) + 30, Math.round(next?.y ?? 0) + 20];
  const archived = server.switches.hold({ path: "/api/v1/admin/channels/*", method: "PATCH" });
  await page.getByRole("button", { name: "채널 보관" }).click();
  await page.mouse.move(x, y);
  // The rows below the archived one come up just as the hand presses.
  await pressAsItMoves(page, x, y, '[aria-label="채널"] .console-list');
  // The rows stay put until this answer goes out, so the press had to be prepared before it.
  archived();
  await page.getByRole("button", { name: /^매장 1/ }).waitFor({ state: "detached" });
  // That something does not happen cannot be waited for, so a wrong channel gets half a second to
  // open.
  await rest(500);
  expect(await page.getByRole("heading", { name: "#매장 6" }).count()).toBe(0);
});
