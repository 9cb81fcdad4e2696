/*
 * Runs four overlapping saves against a small fake server and checks that both moves of each kind
 * end up stored. The fake keeps its data in `stored`: fetches return it and the two update mocks
 * replace parts of it, so a save that worked from an outdated order could undo the move before it.
 */
import { expect, test, vi } from "vitest";
import { getBootstrap } from "../../api/bootstrap";
import { updateSidebarCategoryOrder, updateSidebarChannelOrder } from "../../api/sidebar";
import { createTestCore } from "../../core/test-core";
import { saveCategoryOrder, saveChannelOrder } from "./categories";

vi.mock("../../api/bootstrap");
vi.mock("../../api/sidebar");

test("channels and categories that are moved one right after the other all arrive", async () => {
  const category = (id: string) => ({ id, name: id, sortOrder: 0, channelIds: [] });
  const core = createTestCore({
    uncategorizedChannelIds: ["a", "b", "c", "d"],
    sidebarCategories: ["one", "two", "three", "four"].map(category),
  });
  let stored = core.state.team.bootstrap;
  // Reads `stored` at the time of the call, so each fetch sees what earlier saves have written.
  vi.mocked(getBootstrap).mockImplementation(async () => stored);
  vi.mocked(updateSidebarChannelOrder).mockImplementation(async (_, uncategorizedChannelIds) => {
    stored = { ...stored, uncategorizedChannelIds: [...uncategorizedChannelIds] };
  });
  vi.mocked(updateSidebarCategoryOrder).mockImplementation(async (ids) => {
    stored = { ...stored, sidebarCategories: ids.map(category) };
    return stored.sidebarCategories;
  });
  // All four are started before any is awaited. The second channel order swaps c and d on top of
  // the first swap of a and b, and the result must show both.
  await Promise.all([
    saveChannelOrder(core, null, ["b", "a", "c", "d"]),
    saveChannelOrder(core, null, ["b", "a", "d", "c"]),
    saveCategoryOrder(core, ["two", "one", "three", "four"]),
    saveCategoryOrder(core, ["two", "one", "four", "three"]),
  ]);
  expect(stored.uncategorizedChannelIds).toEqual(["b", "a", "d", "c"]);
  expect(stored.sidebarCategories.map(({ id }) => id)).toEqual(["two", "one", "four", "three"]);
});
