import { type Dragged, type DropTarget, findSection, idsOf, type Lists } from "./reorder";

interface GroupedLists extends Lists {
  /** A category of the person's own, or the channels outside of all. */
  groups: { id: string; category: object | null; channels: { id: string }[] }[];
}

/** Where one step up or down leads within the section or the group; undefined at its end. */
export function findStep(lists: GroupedLists, { kind, id }: Dragged, step: -1 | 1): DropTarget | undefined {
  const edge = step < 0 ? "before" : "after";
  if (kind === "channel") {
    const group = lists.groups.find(({ channels }) => idsOf(channels).includes(id));
    const ids = idsOf(group?.channels ?? []);
    const next = ids.indexOf(id) + step;
    if (group === undefined || ids[next] === undefined) return undefined;
    // A channel always lands before another one, or at the end.
    return { kind, groupId: group.id, rowId: ids[step < 0 ? next : next + 1], edge };
  }
  const ids =
    kind === "direct" ? findSection(lists, id) : idsOf(lists.groups.filter(({ category }) => category));
  const neighbour = ids[ids.indexOf(id) + step];
  if (neighbour === undefined) return undefined;
  return kind === "direct" ? { kind, rowId: neighbour, edge } : { kind, groupId: neighbour, edge };
}
