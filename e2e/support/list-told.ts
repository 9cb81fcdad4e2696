/*
 * Reads Chromium's accessibility tree over a DevTools session and returns the static texts below
 * each live region as one flat list.
 */
import type { Page } from "playwright-core";

/** What stands in the elements whose changes screen readers tell by themselves. */
export async function listTold(page: Page): Promise<string[]> {
  const session = await page.context().newCDPSession(page);
  const { nodes } = await session.send("Accessibility.getFullAXTree");
  await session.detach();
  const known = new Map(nodes.map((node) => [node.nodeId, node]));
  const read = ({ role, name, childIds = [] }: (typeof nodes)[number]): string[] => {
    const children = childIds.flatMap((id) => known.get(id) ?? []);
    return role?.value === "StaticText" ? [String(name?.value)] : children.flatMap(read);
  };
  // A region set to "off" is left out. A live node inside another is read from both, so its text
  // comes twice.
  const isLive = ({ properties = [] }: (typeof nodes)[number]) =>
    properties.some(({ name, value }) => name === "live" && value.value !== "off");
  return nodes.filter(isLive).flatMap(read);
}
