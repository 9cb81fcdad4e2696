/*
 * Builds the tree of units and gives each listed person a place in it. The inner add creates one
 * unit with its places and returns the id, which the units below then take as their parent.
 * Accounts must exist beforehand, because positions are copied from their profiles.
 */
import { randomUUID } from "node:crypto";
import type { Company } from "../state/company";

/** Units, their people and the units below them; whoever is named first leads the unit. */
const units = {
  제품본부: {
    people: "seoyeon",
    below: {
      제품기획팀: "yuna chaewon jaeyun",
      디자인팀: "haeun eunbyeol dain emily",
    },
  },
  기술본부: {
    people: "jihun",
    below: {
      프런트엔드팀: "minjun jiho woojin siwoo ian",
      백엔드팀: "junseo daniel",
      인프라·보안팀: "taeyun doyun taeo",
      품질팀: "sua",
    },
  },
  사업본부: {
    people: "geonwoo",
    below: { 영업·제휴팀: "haneulbyeol haram alexandra bjorn", 마케팅팀: "yerin", 고객지원팀: "nayeon" },
  },
  경영지원실: { people: "soyul hyunwoo gaeun serin", below: {} },
} as const;

export function addDirectory({ directory, people }: Company): void {
  const add = (name: string, parentId: string | null, keys: string, role: string) => {
    const id = randomUUID();
    // sortOrder is the number of units so far, so the order of writing above is kept, each parent
    // before its teams.
    directory.units.push({ id, parentId, name, sortOrder: directory.units.length, source: "directory" });
    keys.split(" ").forEach((key, index) => {
      const accountId = `account-${key}`;
      const position = people.get(accountId)?.profile.title ?? "";
      // Each place needs an array of its own, since the last step pushes into one of them.
      const place = { unitId: id, secondaryUnitIds: [], position, source: "directory" as const };
      directory.places.set(accountId, { ...place, role: index === 0 ? role : "" });
    });
    return id;
  };
  for (const [name, { people: heads, below }] of Object.entries(units)) {
    const parentId = add(name, null, heads, "본부장");
    for (const [team, members] of Object.entries(below)) add(team, parentId, members, "팀장");
  }
  const planning = directory.units.find(({ name }) => name === "제품기획팀");
  if (planning) directory.places.get("account-minjun")?.secondaryUnitIds.push(planning.id);
}
