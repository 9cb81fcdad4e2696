/*
 * Checks the functions that compute a new sidebar arrangement: a moved channel leaves its old
 * place, channels that an order leaves out keep their neighbours, and categories that an order
 * leaves out survive.
 */
import { expect, test } from "vitest";
import { addCategory, moveChannel, orderCategories, placeChannels } from "./arrangement";

const category = (id: string, ...channelIds: string[]) => ({ id, name: id, sortOrder: 0, channelIds });

test("a channel stands in one place at a time", () => {
  const start = {
    sidebarCategories: [category("a", "1", "2"), category("b", "3")],
    uncategorizedChannelIds: ["4"],
  };
  expect(placeChannels(start, "b", ["2", "3"])).toEqual({
    sidebarCategories: [category("a", "1"), category("b", "2", "3")],
    uncategorizedChannelIds: ["4"],
  });
  expect(moveChannel(start, "1", null)).toEqual({
    sidebarCategories: [category("a", "2"), category("b", "3")],
    uncategorizedChannelIds: ["4", "1"],
  });
  expect(addCategory(start, category("c"), "4")).toEqual({
    sidebarCategories: [...start.sidebarCategories, category("c", "4")],
    uncategorizedChannelIds: [],
  });
});

test("channels that the sidebar shows elsewhere keep their places", () => {
  const start = {
    sidebarCategories: [category("a", "unread", "1", "favourite", "2")],
    uncategorizedChannelIds: ["3", "unread 2"],
  };
  // The wanted order starts as 2, 3, 1. `unread` has nothing before it and goes to the front;
  // `favourite` followed 1 and goes behind it again. 3 leaves the uncategorized list because it
  // now stands in the category.
  expect(placeChannels(start, "a", ["2", "3", "1"])).toEqual({
    sidebarCategories: [category("a", "unread", "2", "3", "1", "favourite")],
    uncategorizedChannelIds: ["unread 2"],
  });
  // With null the uncategorized list is the target: `unread 2` followed 3 and still does.
  expect(placeChannels(start, null, ["1", "3"]).uncategorizedChannelIds).toEqual(["1", "3", "unread 2"]);
});

test("a category that is missing from the new order does not vanish", () => {
  const [a, b, c] = [category("a"), category("b"), category("c")];
  // `gone` matches no category and is skipped, which leaves c, a; the unnamed b is then put back
  // behind them.
  expect(orderCategories([a, b, c], ["c", "gone", "a"])).toEqual([c, a, b]);
});
