/*
 * Checks the pure functions behind reordering: where a drag or a key step may land, and which
 * order results. Single letters and digits serve as ids, so that an order can be written as a
 * short string. Most cases share one set of lists, and the key cases swap in groups that also have
 * channels.
 */
import { describe, expect, it } from "vitest";
import { moveListItem } from "../../lib/list-moves";
import { findStep } from "./find-step";
import { type Dragged, findDropTarget, moveDirectMessage, placeChannel } from "./reorder";

const entries = (ids: string) => ids.split("").map((id) => ({ id }));
const lists = {
  favorites: { directMessages: entries("fg") },
  groups: [{ id: "default" }, ...entries("1234")],
  directMessages: entries("abc"),
};
/**
 * A pointer over nothing, in the upper half; each case overrides just what it needs.
 */
const over = { groupId: undefined, rowId: undefined, isLowerHalf: false };

describe("dragging", () => {
  it.each([
    ["1", "3", "2314"],
    ["4", "2", "1423"],
    ["2", "default", undefined],
    ["2", "2", undefined],
  ])("gives category %s the place of %s", (id, groupId, order) => {
    const target = findDropTarget({ kind: "category", id }, { ...over, groupId }, lists);
    // The edge follows the direction: "1" goes down to "3" and lands after it, giving 2314, while
    // "4" goes up to "2" and lands before it, giving 1423. Without a target nothing is moved and
    // the result stays undefined.
    const moved = target && moveListItem(["1", "2", "3", "4"], id, groupId, target.edge).join("");
    expect(moved).toBe(order);
  });

  it.each<[string, Dragged, object, string | undefined]>([
    ["a channel before another one", { kind: "channel", id: "x" }, { groupId: "1", rowId: "y" }, "before"],
    ["a channel at the end of a group", { kind: "channel", id: "x" }, { groupId: "default" }, "after"],
    ["no channel on itself", { kind: "channel", id: "x" }, { groupId: "1", rowId: "x" }, undefined],
    ["no channel among people", { kind: "channel", id: "x" }, { rowId: "a" }, undefined],
    ["a person below the middle", { kind: "direct", id: "a" }, { rowId: "c", isLowerHalf: true }, "after"],
    ["a person above the middle", { kind: "direct", id: "g" }, { rowId: "f" }, "before"],
    ["no favourite among the others", { kind: "direct", id: "f" }, { rowId: "a" }, undefined],
    ["no person among channels", { kind: "direct", id: "a" }, { groupId: "1", rowId: "y" }, undefined],
  ])("drops %s", (_, dragged, place, edge) => {
    expect(findDropTarget(dragged, { ...over, ...place }, lists)?.edge).toBe(edge);
  });

  it.each([
    ["abc", "c", "a", "cab"],
    ["abc", "x", "b", "axbc"],
    ["abc", "a", undefined, "bca"],
    ["", "x", undefined, "x"],
  ])("places in %j the channel %s before %s", (group, id, before, order) => {
    // The moved id is taken out first if it is there, so a channel from another group and one of
    // the group's own go the same way. Without a target it goes to the end.
    expect(placeChannel(entries(group), id, before).join("")).toBe(order);
  });
});

describe("direct messages", () => {
  // "u" is unread and stands in no section that can be ordered.
  const all = entries("afbugc");

  it("move within their section while all others keep their places", () => {
    // The section abc becomes cab, and its members fill the slots that a, b and c held, 0, 2 and
    // 5; f, u and g do not move. Position counts from 1 within the section, not within the whole
    // list.
    expect(moveDirectMessage(lists, all, "c", "a", "before")).toEqual({
      order: ["c", "f", "a", "u", "g", "b"],
      position: 1,
      size: 3,
    });
    expect(moveDirectMessage(lists, all, "g", "f", "before")?.order.join("")).toBe("agbufc");
  });

  it.each([
    ["a", "b", "before"],
    ["a", "f", "after"],
    ["u", "a", "after"],
  ] as const)("stay when %s is put beside %s, %s it", (id, target, edge) => {
    // The three reasons for no move: it already stands there, the target is in another section, or
    // the moved one is in no section.
    expect(moveDirectMessage(lists, all, id, target, edge)).toBeUndefined();
  });
});

describe("keys", () => {
  const groups = [
    { id: "default", category: null, channels: entries("xyz") },
    { id: "1", category: {}, channels: entries("v") },
    { id: "2", category: {}, channels: [] },
  ];

  it.each<[Dragged["kind"], string, -1 | 1, string | undefined]>([
    ["direct", "b", -1, "before a"],
    ["direct", "a", -1, undefined],
    ["direct", "g", 1, undefined],
    ["channel", "y", -1, "before x"],
    ["channel", "x", 1, "before z"],
    ["channel", "y", 1, "after default"],
    ["channel", "v", 1, undefined],
    ["category", "1", 1, "after 2"],
    ["category", "1", -1, undefined],
  ])("move the %s %s by %i", (kind, id, step, place) => {
    const target = findStep({ ...lists, groups }, { kind, id }, step);
    // A channel lands before its row even on the way down, where the edge says "after": x stepping
    // down past y is placed before z. Without a row it lands at the end of the group.
    const edge = target?.kind === "channel" && target.rowId ? "before" : target?.edge;
    expect(target && `${edge} ${target.rowId ?? target.groupId}`).toBe(place);
  });
});
