/*
 * Plays the mini-games and the drawing quiz with several browser pages in one conversation, and
 * checks that what one person does reaches the others. `server.switches` steers the server in
 * between: `hold` keeps answers back until the function it returns is called, and `act` makes
 * something happen without a click in a page. Steps within a journey build on one another, so
 * their order counts: the last check of the first journey relies on a game that its loop has
 * played.
 */
import { setTimeout as rest } from "node:timers/promises";
import type { Locator, Page, Route } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { listTold } from "../support/list-told";

/**
 * A string matches any part of a button's name, and the click fails where several buttons match,
 * so names have to be unambiguous on the page.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();

async function command(page: Page, text: string): Promise<void> {
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill(`${text} `);
  await page.keyboard.press("Enter");
}

journey("each mini-game leaves its result in the conversation", async ({ open, server }) => {
  // Nobody waits for the suspense.
  const host = await open("김서연", "/channels/product", { reducedMotion: "reduce" });
  const guest = await open("박민준", "/channels/product");
  const hub = host.getByRole("dialog");
  await command(host, "/미니게임");
  await hub.getByRole("button", { name: /팀 나누기/ }).click();
  // Two people fewer leave seven, the number that most signs in the table below rely on.
  for (const name of ["정수아", "조예린"]) await hub.getByRole("checkbox", { name }).uncheck();
  await hub.getByText("7명 선택").waitFor();
  await hub.getByLabel("팀 수").fill("3");

  for (const [game, sign] of [
    ["팀 나누기", "3팀"],
    ["사다리 타기", "참여 7명"],
    ["당첨 뽑기", "참여 7명"],
    ["돌림판", "참여 7명"],
    ["순서 뽑기", "7"],
  ] as const) {
    // The setup of the first game is open already, with its three teams; the others are chosen
    // from the list, to which the end of each round leads back.
    if (game !== "팀 나누기") await hub.getByRole("button", { name: new RegExp(game) }).click();
    await press(host, `${game} 시작`);
    await hub.getByRole("heading", { name: `${game} 결과` }).waitFor();
    await guest
      .getByRole("region", { name: `${game} 결과` })
      .getByText(sign)
      .waitFor();
    if (game === "돌림판") {
      // Chance picks the winner, so the name is read from the result before it is looked for among
      // what was told.
      const winner = await hub.getByRole("listitem").innerText();
      await expect.poll(() => listTold(host)).toContain(winner);
    }
    await press(host, "다른 게임");
  }

  await hub.getByRole("button", { name: /포춘 쿠키/ }).click();
  await press(host, "포춘 쿠키 시작");
  const card = hub.getByRole("region", { name: "포춘 쿠키 결과" });
  // The text is not known beforehand: the host's card says what the guest has to see.
  const fortune = await card.getByRole("paragraph").innerText();
  await guest.getByRole("region", { name: "포춘 쿠키 결과" }).getByText(fortune).waitFor();
  await press(host, "완료");
  await expect.poll(() => hub.count()).toBe(0);

  // Lets the request reach the server and then drops the answer, so the result exists while the
  // page sees a failure. Aborting without the fetch would leave no result to find.
  const lose = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await command(host, "/미니게임");
  // A result that comes once somebody has chosen another game is not told as that one's.
  const release = server.switches.hold({ path: "/api/v1/conversations/*/mini-games" });
  await hub.getByRole("button", { name: /순서 뽑기/ }).click();
  await press(host, "순서 뽑기 시작");
  await press(host, "게임 목록");
  await hub.getByRole("button", { name: /당첨 뽑기/ }).click();
  release();
  // The count below does not wait, so the setup of the chosen game has to be there first.
  await hub.getByRole("button", { name: "당첨 뽑기 시작" }).waitFor();
  expect(await hub.getByRole("heading", { name: /결과/ }).count()).toBe(0);
  await press(host, "게임 목록");
  // A game that was refused stands in nobody's way.
  server.switches.disturb({ path: "/api/v1/conversations/*/mini-games", status: 500 });
  await hub.getByRole("button", { name: /순서 뽑기/ }).click();
  await press(host, "순서 뽑기 시작");
  await hub.getByRole("alert").waitFor();
  await press(host, "게임 목록");
  // Where the answer is lost, the conversation tells the result, and nobody draws lots again.
  await host.route("**/mini-games", lose, { times: 1 });
  await hub.getByRole("button", { name: /돌림판/ }).click();
  await press(host, "돌림판 시작");
  await expect.poll(() => hub.count()).toBe(0);
  // One wheel comes from the loop above and one from the lost answer; a repeated draw would add a
  // third.
  await expect.poll(() => host.getByRole("region", { name: "돌림판 결과" }).count()).toBe(2);
});

/** Draws a line across the paper. */
async function draw(page: Page, from: number, to: number): Promise<void> {
  const paper = await page.getByRole("img", { name: "그림판" }).boundingBox();
  if (!paper) throw new Error("There is no paper");
  // Turns a share of the width into a point at half height: on paper 600 wide that starts at x
  // 100, a share of 0.2 lies at x 220.
  const place = (share: number) => [paper.x + share * paper.width, paper.y + paper.height / 2] as const;
  await page.mouse.move(...place(from));
  await page.mouse.down();
  // Eight moves on the way, rather than one leap, give the page a stroke to follow.
  await page.mouse.move(...place(to), { steps: 8 });
  await page.mouse.up();
}

/** Whether the paper has another colour than white at its middle, that far from its left edge. */
const isDrawn = (page: Page, share: number) =>
  page.getByRole("img", { name: "그림판" }).evaluate((paper, at) => {
    const canvas = paper instanceof HTMLCanvasElement ? paper : undefined;
    // Measured in the canvas's own pixels, so a share means the same place however large a page
    // shows the paper.
    const pixel = canvas?.getContext("2d")?.getImageData(canvas.width * at, canvas.height / 2, 1, 1);
    return pixel?.data[0] !== 255;
  }, share);

journey("three people play a drawing quiz", async ({ open, server }) => {
  const [presenter, first, second] = await Promise.all(
    ["김서연", "박민준", "최지훈"].map((name) => open(name, "/channels/product")),
  );
  if (!presenter || !first || !second) throw new Error("Three people play");
  await command(presenter, "/quiz");
  await presenter.getByLabel("정답").fill("지평선");
  await presenter.getByLabel("힌트(선택)").fill("멀리 보세요");
  await press(presenter, "10초 카운트다운 시작");
  await first.getByText("힌트: 멀리 보세요").waitFor();
  await second.getByText(/\d+초 후 시작/).waitFor();
  // Comes only after both guests have seen the countdown, which could otherwise be over before
  // they look.
  server.switches.act({ person: "김서연", does: "hurryQuiz", conversation: "product" });

  await presenter.getByRole("toolbar", { name: "그림 도구" }).waitFor();
  await draw(presenter, 0.2, 0.5);
  // What colleagues write meanwhile moves no paper under the pen.
  const paper = presenter.getByRole("img", { name: "그림판" });
  const list = presenter.locator(".message-scroll");
  expect((await paper.boundingBox())?.y).toBeGreaterThan((await list.boundingBox())?.y ?? 0);
  await list.evaluate((element) => element.scrollBy(0, -60));
  // Gives the scrolling time to settle before the position is taken; after the message, the same
  // pause gives a jump time to show.
  await rest(100);
  const y = (await paper.boundingBox())?.y ?? 0;
  server.switches.act({ person: "이하은", does: "write", conversation: "product", text: "고양이?" });
  await presenter.getByText("고양이?").waitFor();
  await rest(100);
  // With 0 digits, less than half a pixel of difference is let through.
  expect((await paper.boundingBox())?.y).toBeCloseTo(y, 0);
  await draw(presenter, 0.5, 0.8);
  // A share of 0.7 lies on the second stroke alone, from 0.5 to 0.8, so this also shows that
  // drawing still works after the scrolling. 0.1 lies left of both strokes and has to stay white.
  for (const page of [first, second]) await expect.poll(() => isDrawn(page, 0.7)).toBe(true);
  expect(await isDrawn(first, 0.1)).toBe(false);

  await first.getByLabel("정답 입력").fill("고속도로");
  await press(first, "제출");
  await first.getByText("정답이 아닙니다.").waitFor();
  // Typed without a click into the field: the exact value shows that the focus stayed there and
  // the wrong guess was cleared.
  await first.keyboard.type("하늘");
  expect(await first.getByLabel("정답 입력").inputValue()).toBe("하늘");
  // In a page that is magnified twice, too, they see what they guess.
  const size = first.viewportSize();
  await first.setViewportSize({ width: 640, height: 360 });
  const drawing = first.locator(".drawing-quiz-paper");
  // Rounded up, so that fractions of a pixel do not decide the comparisons.
  const topOf = async (part: Locator) => Math.ceil((await part.boundingBox())?.y ?? 0);
  await expect
    .poll(async () => (await topOf(drawing)) - (await topOf(first.locator(".message-scroll"))))
    .toBeGreaterThanOrEqual(0);
  const { y: top = 0, height = 0 } = (await drawing.boundingBox()) ?? {};
  expect(top + height).toBeLessThanOrEqual(await topOf(first.getByLabel("정답 입력")));
  if (size) await first.setViewportSize(size);
  // Whoever guesses on before the answer has come has both words judged, each by itself.
  const release = server.switches.hold({ path: "/api/v1/conversations/*/drawing-quiz/*/guess" });
  const word = first.getByLabel("정답 입력");
  // Listens before anything is sent, and by the word in the request, so that the answer to the
  // first guess does not end the wait. It is awaited only after the release, as the answer is held
  // until then.
  const judged = first.waitForResponse((answer) => answer.request().postData()?.includes("수평선") === true);
  for (const guessed of ["바다", "수평선"]) {
    await word.fill(guessed);
    await word.press("Enter");
  }
  release();
  await judged;
  await first.getByText("정답이 아닙니다.").waitFor();
  // By keyboard one guess takes the place of the other.
  await second.getByLabel("정답 입력").focus();
  // Nothing clears the field here: were the second word added to the first, it would not be the
  // answer.
  for (const guessed of ["수평선", "지평선"]) {
    await second.keyboard.type(guessed);
    await second.keyboard.press("Enter");
  }
  for (const page of [presenter, first, second]) {
    await page.getByText("최지훈님이 맞혔습니다.").waitFor();
    await page.getByText("정답: 지평선").waitFor();
  }
  await first.getByText("🎨 그림 퀴즈 우승자는 최지훈님입니다.").waitFor();
});
