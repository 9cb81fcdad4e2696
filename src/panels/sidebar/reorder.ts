import { moveListItem, type Placement } from "../../lib/list-moves";
import { uncategorizedGroupId } from "./arrange";

export interface Dragged {
  kind: "channel" | "category" | "direct";
  id: string;
}

/** What the pointer is over: a group, a channel's row in it, or a direct message's row. */
export interface Place {
  groupId: string | undefined;
  rowId: string | undefined;
  isLowerHalf: boolean;
}

/** Where the dragged thing would land: at the edge of a row, or without one at that of the whole group. */
export type DropTarget =
  | { kind: "channel"; groupId: string; rowId: string | undefined; edge: Placement }
  | { kind: "category"; groupId: string; rowId?: undefined; edge: Placement }
  | { kind: "direct"; groupId?: undefined; rowId: string; edge: Placement };

type Entries = { id: string }[];

/** What of the sidebar can change its order. */
export interface Lists {
  favorites: { directMessages: Entries };
  groups: Entries;
  directMessages: Entries;
}

export const idsOf = (entries: Entries) => entries.map(({ id }) => id);

/** The section in which a direct message can move; none while it is unread. */
export function findSection({ favorites, directMessages }: Lists, id: string): string[] {
  return [favorites.directMessages, directMessages].map(idsOf).find((ids) => ids.includes(id)) ?? [];
}

/** What dropping here would do; undefined where nothing would change hands. */
export function findDropTarget(
  { kind, id }: Dragged,
  { groupId, rowId, isLowerHalf }: Place,
  lists: Lists,
): DropTarget | undefined {
  if (rowId === id || groupId === id) return undefined;
  if (kind === "direct") {
    if (rowId === undefined || !findSection(lists, id).includes(rowId)) return undefined;
    return { kind, rowId, edge: isLowerHalf ? "after" : "before" };
  }
  if (groupId === undefined) return undefined;
  if (kind === "channel") return { kind, groupId, rowId, edge: rowId === undefined ? "after" : "before" };
  if (groupId === uncategorizedGroupId) return undefined;
  // A category takes the target's place: behind it on the way down, before it on the way up.
  const groupIds = idsOf(lists.groups);
  return { kind, groupId, edge: groupIds.indexOf(id) < groupIds.indexOf(groupId) ? "after" : "before" };
}

/** The group's channels once the moved one, from wherever it came, stands before the target or at the end. */
export function placeChannel(channels: Entries, movedId: string, targetId?: string): string[] {
  const rest = idsOf(channels).filter((id) => id !== movedId);
  const target = rest.indexOf(targetId ?? "");
  return rest.toSpliced(target === -1 ? rest.length : target, 0, movedId);
}

/** Moves a direct message within its section; undefined when that changes nothing. */
export function moveDirectMessage(
  lists: Lists,
  all: Entries,
  movedId: string,
  targetId: string,
  edge: Placement,
): { order: string[]; position: number; size: number } | undefined {
  const section = findSection(lists, movedId);
  const moved = moveListItem(section, movedId, targetId, edge);
  if (moved === section) return undefined;
  // Conversations of other sections keep their places among all.
  const members = new Set(moved);
  const next = moved.values();
  const order = idsOf(all).map((id) => (members.has(id) ? (next.next().value ?? id) : id));
  return { order, position: moved.indexOf(movedId) + 1, size: moved.length };
}
