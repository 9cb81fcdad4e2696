/*
 * Checks how the index builds the tree, counts and finds people, and which parents it allows,
 * mostly on one small company. The helpers fill in every field, so that a test names only what
 * matters to it.
 */
import { expect, test } from "vitest";
import type { DirectoryPerson, OrganizationDirectory } from "../../contracts/directory";
import { findPeople, findPossibleParents, indexDirectory } from "./directory-index";

const aUnit = (id: string, parentId: string | null, name = id) =>
  ({ id, parentId, name, sortOrder: 0, source: "manual" }) as const;

/**
 * The name doubles as userId and accountId, so names within one directory must differ.
 */
const aPerson = (displayName: string, change: Partial<DirectoryPerson> = {}): DirectoryPerson => ({
  userId: displayName,
  accountId: displayName,
  displayName,
  unitId: null,
  secondaryUnitIds: [],
  position: "",
  role: "",
  source: "manual",
  directoryAvailable: false,
  syncedAt: null,
  ...change,
});

const aDirectory = (change: Partial<OrganizationDirectory>): OrganizationDirectory => ({
  revision: 1,
  canManage: true,
  units: [],
  people: [],
  ...change,
});

/**
 * "web" is listed before its parent "tech", so the order of the input cannot pass for the order of
 * the tree.
 */
const company = indexDirectory(
  aDirectory({
    units: [
      aUnit("web", "tech", "Web"),
      aUnit("sales", null, "영업본부"),
      aUnit("tech", null, "기술본부"),
      aUnit("design", "web", "디자인팀"),
    ],
    people: [
      aPerson("Emily Carter", { unitId: "design", position: "책임", role: "팀장" }),
      aPerson("박민준", { unitId: "sales", secondaryUnitIds: ["web"] }),
      aPerson("김서연"),
    ],
  }),
);

// 기술본부 has 2: Emily Carter through "design" and 박민준 through his further unit "web". He counts in
// 영업본부 as well, so the counts of the top units may add up to more than the people placed.
test("the tree holds each unit under its parent and counts everybody below it once", () => {
  expect(company.units.map(({ level, path, peopleCount }) => [level, path, peopleCount])).toEqual([
    [1, "영업본부", 1],
    [1, "기술본부", 2],
    [2, "기술본부 / Web", 2],
    [3, "기술본부 / Web / 디자인팀", 1],
  ]);
});

// Covers blanks and case, a search by path, words spread over name, position and role, a search
// kept within the selected unit, and a unit that does not exist.
test.each([
  ["all", "", ["Emily Carter", "박민준", "김서연"]],
  ["all", "  emily ", ["Emily Carter"]],
  ["all", "기술본부 / web", ["Emily Carter", "박민준"]],
  ["all", "책임 팀장", ["Emily Carter"]],
  ["all", "carter 팀장", ["Emily Carter"]],
  ["tech", "", ["Emily Carter", "박민준"]],
  ["tech", "김서연", []],
  ["unassigned", "", ["김서연"]],
  ["gone", "", []],
])("of %s, %j finds %j", (selection, query, names) => {
  expect(findPeople(company, selection, query).map(({ person }) => person.displayName)).toEqual(names);
});

// "a" and "b" are each other's parent, so neither hangs from the top. One of them is still raised
// to level 1, after the orphan, and the path stops before a name repeats.
test("units that stand below themselves are shown and counted, and lead nowhere for ever", () => {
  const { units } = indexDirectory(
    aDirectory({
      units: [aUnit("a", "b"), aUnit("b", "a"), aUnit("orphan", "gone")],
      people: [aPerson("누구", { unitId: "b" })],
    }),
  );
  expect(units.map(({ level, path, peopleCount }) => [level, path, peopleCount])).toEqual([
    [1, "orphan", 0],
    [1, "b / a", 1],
    [2, "a / b", 1],
  ]);
});

// "web" loses itself and "design", 4 - 2 = 2, but keeps its present parent. Without an id, as for
// a new unit, all 4 are offered.
test("a unit can move anywhere but below itself", () => {
  const pathsFor = (unitId?: string) => findPossibleParents(company, unitId).map(({ unit }) => unit.name);
  expect(pathsFor("web")).toEqual(["영업본부", "기술본부"]);
  expect(pathsFor("sales")).toEqual(["기술본부", "Web", "디자인팀"]);
  expect(pathsFor()).toHaveLength(4);
});
