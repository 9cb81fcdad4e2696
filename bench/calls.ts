/*
 * Measures a key press and scrolling in the long channel twice on one page, first alone and then
 * beside a running video call. A colleague with a page of their own accepts the call. The first
 * run is the floor: the key must cost less than 1 ms more than it, while the longest frame has a
 * fixed limit of 50 ms whatever the floor.
 */
import { longChannel } from "./long-channel";
import { findLongestFrame } from "./scrolling";
import type { Stage } from "./stage";
import type { Row } from "./table";
import { measureWork, rest } from "./work";

const colleague = "최지훈";

/** What a video call costs whoever goes on reading and writing beside it. */
export async function measureCalls(stage: Stage): Promise<Row[]> {
  const page = await stage.open(longChannel.id);
  const other = await stage.open(longChannel.id, colleague);
  for (const one of [page, other]) await one.context().grantPermissions(["camera", "microphone"]);
  const measure = async () => {
    await page.locator("#message-input").click();
    return {
      key: await measureWork(page, () => page.keyboard.press("a")),
      frame: await findLongestFrame(page),
    };
  };
  // This has to come before the call starts, as the same page serves both runs.
  const floor = await measure();

  const sidebar = page.getByRole("navigation", { name: "채널" });
  await sidebar.getByRole("button", { name: colleague }).click();
  await page.getByRole("button", { name: "화상 통화" }).click();
  await other.getByRole("button", { name: "수락" }).click();
  await page.getByText("영상 송수신 확인").waitFor();
  // The call was started from the colleague's conversation; the second run must type and scroll in
  // the same channel as the first.
  await sidebar.getByRole("button", { name: longChannel.displayName }).click();
  await page.locator("article").last().waitFor();
  await rest(1500);
  const figure = await measure();

  await page.context().close();
  await other.context().close();
  return [
    {
      what: "a key in the composer beside a video call",
      figure: figure.key,
      floor: floor.key,
      unit: "ms",
      budget: "floor + 1 ms",
      isKept: figure.key - floor.key < 1,
    },
    {
      what: "the longest frame while scrolling beside it",
      figure: figure.frame,
      floor: floor.frame,
      unit: "ms",
      budget: "50 ms",
      isKept: figure.frame <= 50,
    },
  ];
}
