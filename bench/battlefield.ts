/*
 * Compares the frame rate of a tank battle at its heaviest with that of an empty page. The battle
 * is put straight into the server's table with a shot due some seconds later, and the page uses
 * that time to open it through the chat. Counting starts when the shot is due and lasts equally
 * long on both pages. The battle must reach nine tenths of the empty page's rate, so 54 frames
 * where that has 60.
 */
import type { Page } from "playwright-core";
import { conversationsIn } from "../local-server/conversation/conversation";
import { tableIn } from "../local-server/games/tank-battle/battle";
import { createSampleBattle, fireSample, type SampleChoice } from "../src/games/tank/samples/sample-battle";
import type { Stage } from "./stage";
import type { Row } from "./table";

/** Eighteen shells at a time, the most that a shot can have: only the earlier rules let two salvos fly together. */
const hardest: SampleChoice = {
  map: "plain",
  tank: "twin",
  ammo: "special",
  item: "double",
  angle: 45,
  power: 70,
  wind: 4,
  weather: false,
  version: 5,
};
const seconds = 3;
/** Time for the battle to open before the shot. */
const headStartMs = 4000;

function countFrames(page: Page): Promise<number> {
  // The function runs inside the page and sees nothing of this module, so the duration goes in as
  // an argument. The division uses the time that really passed: 181 frames in 3,010 ms give 60.1.
  return page.evaluate(
    (duration) =>
      new Promise<number>((resolve) => {
        let frames = 0;
        const start = performance.now();
        requestAnimationFrame(function count(now) {
          frames++;
          if (now - start < duration) requestAnimationFrame(count);
          else resolve((frames * 1000) / (now - start));
        });
      }),
    seconds * 1000,
  );
}

export async function measureBattlefield({ server, open, openPlain }: Stage): Promise<Row[]> {
  const conversation = conversationsIn(server.company).get("general");
  if (!conversation) throw new Error("There is no channel to play in");
  const page = await open(conversation.id);
  const shotAt = Date.now() + headStartMs;
  // The shot is dated ahead, so the steps up to the wait below must fit into headStartMs;
  // otherwise counting would begin after the shot.
  tableIn(conversation).game = fireSample(createSampleBattle(hardest), hardest, shotAt);
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("/game ");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: /탱크 대전/ }).click();
  await page.locator(".tank-gdd-board image[href]").last().waitFor();
  await page.waitForTimeout(shotAt - Date.now());
  const figure = await countFrames(page);
  await page.context().close();

  const plain = await openPlain("");
  const floor = await countFrames(plain);
  await plain.context().close();
  const what = "frames a second of a tank battle with 18 shells";
  return [{ what, figure, floor, unit: "", budget: "90 % of floor", isKept: figure >= 0.9 * floor }];
}
