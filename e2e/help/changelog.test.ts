/*
 * Opens the change log from the version button, then loads more entries, searches them and
 * switches to the main changes.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey("reads and searches what has changed in the client", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const button = page.getByRole("button", { name: /^코어 .+ · 변경 이력$/ });
  await button.click();
  const dialog = page.getByRole("dialog", { name: "Pellora 변경 이력" });
  const changes = dialog.getByRole("listitem");
  // The last seven characters are the part after the plus sign, which the search below uses to
  // find a single entry.
  const version = await dialog.getByText(/^\d{4}\.\d\d\.\d\d\+[\da-f]{7}$/).innerText();
  await expect.poll(() => changes.count()).toBe(50);
  // Whoever asks for older ones by keyboard comes to them next.
  await dialog.getByRole("button", { name: "더 보기" }).press("Enter");
  await expect.poll(() => changes.count()).toBe(100);
  const hasFocus = (entry: Element) => entry.contains(document.activeElement);
  // Counting starts at 0, so 49 is the last of the first fifty; the next entry is the first new
  // one.
  await expect.poll(() => changes.nth(49).evaluate(hasFocus)).toBe(true);

  const search = dialog.getByRole("searchbox", { name: "변경 이력 검색" });
  await search.fill(version.slice(-7));
  await expect.poll(() => changes.count()).toBe(1);
  await search.press("Escape");
  await dialog.waitFor({ state: "detached" });

  await button.click();
  // Opened again, the list starts afresh, without the search or the further fifty.
  await expect.poll(() => changes.count()).toBe(50);
  await dialog.getByRole("button", { name: "주요 변경" }).click();
  await expect.poll(() => dialog.getByRole("heading", { level: 2 }).count()).toBeGreaterThan(1);
});
