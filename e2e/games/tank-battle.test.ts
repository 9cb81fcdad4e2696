import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { battleIn } from "../../local-server/games/tank-battle/battle";
import type { LocalServer } from "../../local-server/server";
import { TankReplayEnvelope } from "../../src/contracts/tank-battle";
import { journey, phone } from "../support/journey";
import { listTold } from "../support/list-told";

const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();
const reads = (page: Page, text: string | RegExp) => page.getByText(text).waitFor();
const board = (page: Page) => page.locator(".tank-gdd-board");

async function openBattle(page: Page): Promise<void> {
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("/미니게임 ");
  await page.keyboard.press("Enter");
  await press(page, /탱크 대전/);
  await page.getByRole("dialog", { name: "탱크 대전 TANK LAB" }).waitFor();
}

/** The battle as the server has it, with the name of whoever is on turn. */
function look({ company }: LocalServer) {
  const conversation = conversationsIn(company).get("general");
  const game = conversation && battleIn(conversation);
  if (!game) throw new Error("Nobody plays here");
  return { ...game, name: game.players[game.turn]?.displayName ?? "" };
}

/** Waits out what nobody can do anything about. */
const hurry = (server: LocalServer) =>
  server.switches.act({ person: "김서연", does: "hurry", conversation: "general" });

journey("two people meet in the lobby and fight to the end", async ({ open, server }) => {
  const [seoyeon, minjun] = await Promise.all([
    open("김서연", "/channels/general"),
    open("박민준", "/channels/general"),
  ]);
  await openBattle(seoyeon);
  await press(seoyeon, /멀티미사일/);
  await press(seoyeon, "대기실 만들기");
  // The battlefield stays the plain: on others a first shot can end the battle.
  // By keyboard one looks through the fields before one chooses, and stays there.
  const field = seoyeon.getByRole("combobox", { name: "턴 제한" });
  await seoyeon.getByRole("heading", { name: "대기실 1/6" }).waitFor();
  await field.focus();
  for (const key of ["Home", "ArrowDown", "ArrowDown", "Enter"]) await seoyeon.keyboard.press(key);
  await expect.poll(() => look(server).gdd?.options.turnSeconds).toBe(30);
  await field.and(seoyeon.locator(":focus:enabled")).waitFor();
  await openBattle(minjun);
  await press(minjun, "대전 참여");
  await press(minjun, "준비 완료");
  await seoyeon
    .getByRole("listitem")
    .filter({ hasText: /박민준.*준비 완료/ })
    .waitFor();
  await press(seoyeon, "준비 완료");
  await press(seoyeon, "대전 시작");
  await reads(minjun, /최종 탱크 선택 · \d초 뒤 시작/);
  hurry(server);

  await Promise.all([board(seoyeon).waitFor(), board(minjun).waitFor()]);
  hurry(server);
  const { name } = look(server);
  const [shooter, other] = name === "김서연" ? [seoyeon, minjun] : [minjun, seoyeon];
  await reads(shooter, "내 차례입니다!");
  await reads(other, "상대 차례입니다");
  await shooter.keyboard.down("Space");
  // Whoever holds it for too long fires all the same.
  const isCharging = () => shooter.getByText("놓으면 발사").isVisible();
  await expect.poll(async () => look(server).shot !== null || (await isCharging())).toBe(true);
  await shooter.keyboard.up("Space");
  await reads(other, new RegExp(`^${name} · (삼연장 미사일|일반 포탄)`));
  hurry(server);
  await reads(other, "내 차례입니다!");

  while (look(server).status === "playing") {
    hurry(server);
    const { name: person } = look(server);
    server.switches.act({ person, does: "battle", conversation: "general", action: { type: "fire" } });
  }
  hurry(server);
  const [winner, loser] = look(server).winnerId === "account-seoyeon" ? [seoyeon, minjun] : [minjun, seoyeon];
  await winner.getByRole("heading", { name: "승리했습니다!" }).waitFor();
  await loser.getByRole("heading", { name: "패배했습니다" }).waitFor();

  // Whoever still looks at the result is not taken away from it by the next lobby.
  await press(winner, "탱크 선택으로");
  await press(winner, "대기실 만들기");
  await winner.getByRole("heading", { name: "대기실 1/6" }).waitFor();
  await loser.getByRole("heading", { name: "패배했습니다" }).waitFor();
  await press(loser, "탱크 선택으로");
  await press(loser, "대전 참여");
  await winner.getByRole("heading", { name: "대기실 2/6" }).waitFor();
});

journey("one person plays against the computer, by keyboard alone", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await openBattle(page);
  await page.getByLabel("컴퓨터와 1:1").check();
  await press(page, "컴퓨터와 시작");
  await reads(page, "내 차례입니다!");
  const fuel = page.getByRole("meter", { name: "이동 연료" });
  const before = await fuel.getAttribute("value");
  await page.keyboard.down("KeyD");
  await expect.poll(() => fuel.getAttribute("value")).not.toBe(before);
  await page.keyboard.up("KeyD");

  const dial = (angle: number) => page.getByRole("img", { name: `포신 각도 ${angle}도` });
  await dial(30).waitFor();
  await page.keyboard.press("Shift+ArrowUp");
  await dial(35).waitFor();

  // Escape drops a charge and leaves the battle open.
  await page.keyboard.down("Space");
  await page.keyboard.press("Escape");
  await page.keyboard.up("Space");
  expect(look(server).shot).toBeNull();
  await page.keyboard.press("Enter");
  await expect.poll(() => look(server).shot).toMatchObject({ angle: 35, power: 50 });
  const outcomes = async () => (await listTold(page)).filter((text) => /님 피해 \d|아무도 맞지/.test(text));
  expect(await outcomes(), "while the shell flies").toEqual([]);
  await expect.poll(outcomes).toHaveLength(1);

  await page.route("**/tank-battle", (route) => route.abort());
  await reads(page, "연결이 끊겼습니다. 대전은 계속 진행됩니다.");
  await page.unroute("**/tank-battle");
  await press(page, "탱크 대전 접기");
  // The list of games, from which it was opened, has gone: people are back where they were before that.
  await page.getByRole("textbox", { name: "메시지 보내기" }).and(page.locator(":focus")).waitFor();
  await openBattle(page);
  await reads(page, /컴퓨터 님의 포격 중|내 차례입니다!/);

  // On a phone the question shows, and so does the shot that is fired from below.
  await page.setViewportSize(phone.viewport);
  await expect
    .poll(() => {
      hurry(server);
      return page.getByText("내 차례입니다!").isVisible();
    })
    .toBe(true);

  // Nothing can be done in the battle until the question has its answer: the focus goes there.
  await page.getByRole("button", { name: "대전 나가기" }).press("Enter");
  const question = page.getByRole("group", { name: "대전에서 나갈까요? 진행 중이면 탈락합니다." });
  await question.and(page.locator(":focus")).waitFor();
  const endOf = async () =>
    (await question.boundingBox().then((box) => box && box.y + box.height)) ?? Infinity;
  // At the end of what scrolls there may be a part of a pixel left.
  await expect.poll(endOf).toBeLessThan(phone.viewport.height + 1);
  await question.getByRole("button", { name: "취소" }).press("Enter");

  // It comes last: the computer's second answer can end the battle.
  await page.getByLabel("파워 직접 입력").press("Enter");
  await expect.poll(async () => (await board(page).boundingBox())?.y).toBeGreaterThan(0);
});

journey("a replay is verified, watched and saved", async ({ open }) => {
  const page = await open("김서연", "/channels/lunch", { canLeap: true });
  await openBattle(page);
  await page.locator("h3:focus", { hasText: "승리했습니다!" }).waitFor();
  await press(page, "리플레이 보기 · 검증");
  await reads(page, /\d+개 입력 검증 완료/);
  await reads(page, "대기실 준비");
  // Nobody reaches what the replay covers.
  await page.getByRole("button", { name: "리플레이 닫기" }).press("Shift+Tab");
  await page.locator(".tank-replay :focus").waitFor();
  // The shot is over in no time.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.getByRole("slider", { name: "리플레이 순서" }).press("End");
  await page.locator("[data-replaying=true]").waitFor();
  await page.clock.resume();
  const [file] = await Promise.all([page.waitForEvent("download"), press(page, "서명 기록 다운로드")]);
  await page.getByRole("button", { name: "리플레이 닫기" }).press("Enter");
  await page.getByRole("button", { name: "리플레이 보기 · 검증" }).and(page.locator(":focus")).waitFor();
  expect(file.suggestedFilename()).toMatch(/^tank-replay-\w{6}\.json$/);
  expect(TankReplayEnvelope.safeParse(JSON.parse(await readFile(await file.path(), "utf8"))).success).toBe(
    true,
  );
});
