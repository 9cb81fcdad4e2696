export type Placement = "before" | "after";

/** One step through a list, from either end on to the other. */
export function wrapIndex(index: number, step: number, length: number): number {
  return length <= 0 ? 0 : (index + step + length) % length;
}

/** The ids with one moved beside another; the very same list when that changes nothing. */
export function moveListItem(
  ids: string[],
  movedId: string,
  targetId: string,
  placement: Placement,
): string[] {
  if (movedId === targetId || !ids.includes(movedId)) return ids;
  const rest = ids.filter((id) => id !== movedId);
  const target = rest.indexOf(targetId);
  if (target === -1) return ids;
  const moved = rest.toSpliced(placement === "before" ? target : target + 1, 0, movedId);
  return moved.every((id, index) => id === ids[index]) ? ids : moved;
}

/** The ids with one moved beside another, while one of them stays pinned to the end. */
export function moveListItemKeepingLast(
  ids: string[],
  movedId: string,
  targetId: string,
  placement: Placement,
  pinnedId?: string,
): string[] {
  if (movedId === pinnedId) return ids;
  const moved = moveListItem(ids, movedId, targetId, placement);
  if (pinnedId === undefined || !moved.includes(pinnedId) || moved.at(-1) === pinnedId) return moved;
  return [...moved.filter((id) => id !== pinnedId), pinnedId];
}
