/*
 * Leaps ahead in time, changes the span and cuts the connection, to see that the charts follow and
 * say when they stand still.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey("the statistics move, and look further back on request", async ({ open }) => {
  const page = await open("김서연", "/admin_console", { canLeap: true });
  // The digit in the pattern keeps a chart without a value from matching, so the line is read once
  // there is one.
  const cpu = page.getByRole("img", { name: /CPU 사용량: \d/ });
  const line = () => cpu.locator("polyline").getAttribute("points");
  const before = await line();
  await page.clock.fastForward(10_000);
  await expect.poll(line).not.toBe(before);

  await page.getByRole("button", { name: "1주일" }).click();
  await page.getByRole("figure").filter({ has: cpu }).getByText("7일 전").waitFor();
  await cpu.waitFor();
  await page.getByText("2개 확인 필요").waitFor();

  // What stands still for want of a connection says so.
  await page.context().setOffline(true);
  await page.getByText("갱신 실패").waitFor();
  await page.context().setOffline(false);
  await page.getByText("실시간", { exact: true }).waitFor();
});
