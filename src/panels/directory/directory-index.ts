import type { DirectoryPerson, DirectoryUnit, OrganizationDirectory } from "../../contracts/directory";

/** A unit at its place in the tree. */
export interface ListedUnit {
  readonly unit: DirectoryUnit;
  /** 1 for a top unit. */
  readonly level: number;
  /** The names from the top unit down to this one. */
  readonly path: string;
  readonly parentPath: string;
  /** Everybody in this unit and those below it. */
  readonly peopleCount: number;
}

export interface ListedPerson {
  readonly person: DirectoryPerson;
  /** Empty without a primary unit. */
  readonly unitPath: string;
  readonly secondaryPaths: readonly string[];
  /** Each unit that the person belongs to, with all units above it. */
  readonly unitIds: ReadonlySet<string>;
  /** What a search looks through. */
  readonly searchText: string;
}

/** Everybody, those without a primary unit, or a unit's id. */
export type DirectorySelection = "all" | "unassigned" | (string & {});

export interface DirectoryIndex {
  /** In the order of the tree. */
  readonly units: readonly ListedUnit[];
  readonly people: readonly ListedPerson[];
  readonly unassignedCount: number;
}

/** What is known of a unit from its place alone: itself and the units above it, nearest first. */
interface Lineage {
  readonly ids: readonly string[];
  readonly path: string;
}

/** Works out once for a loaded directory what its tree, its list and every search ask again and again. */
export function indexDirectory({ units, people }: OrganizationDirectory): DirectoryIndex {
  const unitsById = new Map(units.map((unit) => [unit.id, unit]));
  const lineages = new Map(units.map((unit) => [unit.id, traceLineage(unit, unitsById)]));
  const pathOf = (unitId: string | null) => lineages.get(unitId ?? "")?.path ?? "";

  const counts = new Map<string, number>();
  const listedPeople = people.map((person): ListedPerson => {
    const { displayName, unitId, secondaryUnitIds, position, role } = person;
    const unitPath = pathOf(unitId);
    const secondaryPaths = secondaryUnitIds.map(pathOf).filter(Boolean);
    const unitIds = new Set([unitId ?? "", ...secondaryUnitIds].flatMap((id) => lineages.get(id)?.ids ?? []));
    for (const id of unitIds) counts.set(id, (counts.get(id) ?? 0) + 1);
    const searchText = fold([displayName, unitPath, ...secondaryPaths, position, role].join(" "));
    return { person, unitPath, secondaryPaths, unitIds, searchText };
  });

  return {
    units: arrangeUnits(units, unitsById).map(({ unit, level }) => ({
      unit,
      level,
      path: pathOf(unit.id),
      parentPath: pathOf(unit.parentId),
      peopleCount: counts.get(unit.id) ?? 0,
    })),
    people: listedPeople,
    unassignedCount: people.filter(({ unitId }) => unitId === null).length,
  };
}

// Both languages lower letters alike, and without their rules it takes a tenth of the time.
const fold = (text: string) => text.toLowerCase();

function traceLineage(unit: DirectoryUnit, unitsById: ReadonlyMap<string, DirectoryUnit>): Lineage {
  const above = new Map<string, string>();
  let next: DirectoryUnit | undefined = unit;
  // Units that stand below themselves have no top; the way up ends where it began.
  while (next && !above.has(next.id)) {
    above.set(next.id, next.name);
    next = unitsById.get(next.parentId ?? "");
  }
  return { ids: [...above.keys()], path: [...above.values()].reverse().join(" / ") };
}

/** The units in the order of their tree: each is followed by those below it. */
function arrangeUnits(
  units: readonly DirectoryUnit[],
  unitsById: ReadonlyMap<string, DirectoryUnit>,
): { unit: DirectoryUnit; level: number }[] {
  const below = new Map<DirectoryUnit | undefined, DirectoryUnit[]>();
  for (const unit of units) {
    const parent = unitsById.get(unit.parentId ?? "");
    const siblings = below.get(parent);
    if (siblings) siblings.push(unit);
    else below.set(parent, [unit]);
  }
  const arranged = new Map<DirectoryUnit, number>();
  const add = (unit: DirectoryUnit, level: number) => {
    if (arranged.has(unit)) return;
    arranged.set(unit, level);
    for (const child of below.get(unit) ?? []) add(child, level + 1);
  };
  for (const unit of below.get(undefined) ?? []) add(unit, 1);
  // Units that stand below themselves hang on no top unit. Hidden, they could never be put right.
  for (const unit of units) add(unit, 1);
  return [...arranged].map(([unit, level]) => ({ unit, level }));
}

/** Whether a selection still leads anywhere: its unit may have been deleted. */
export function isSelectable({ units }: DirectoryIndex, selection: DirectorySelection): boolean {
  return selection === "all" || selection === "unassigned" || units.some(({ unit }) => unit.id === selection);
}

/**
 * The people of a selection who match a search text. Where nobody does, each of its words counts by itself: colleagues are known
 * by name and position, and their unit stands between the two.
 */
export function findPeople(
  { people }: DirectoryIndex,
  selection: DirectorySelection,
  query: string,
): readonly ListedPerson[] {
  const wanted = fold(query.trim());
  const isSelected = ({ person, unitIds }: ListedPerson) =>
    selection === "all" || (selection === "unassigned" ? person.unitId === null : unitIds.has(selection));
  const selected = people.filter(isSelected);
  const find = (words: readonly string[]) =>
    selected.filter(({ searchText }) => words.every((word) => searchText.includes(word)));
  const found = find([wanted]);
  return found.length > 0 ? found : find(wanted.split(/\s+/));
}

/** The units that another one may stand under: not itself, nor what stands below it. */
export function findPossibleParents(
  { units }: DirectoryIndex,
  unitId: string | undefined,
): readonly ListedUnit[] {
  const from = units.findIndex(({ unit }) => unit.id === unitId);
  const level = units[from]?.level;
  if (level === undefined) return units;
  const end = units.findIndex((other, index) => index > from && other.level <= level);
  return units.filter((_, index) => index < from || (end !== -1 && index >= end));
}
