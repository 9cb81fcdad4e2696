/*
 * Fills a company's directory with units and places. The table of units gives the head offices and
 * their teams by account key; then people are spread over shops and other workplaces by their
 * titles. All of it is written straight into the state of directoryOf, past the revision check of
 * the routes. A unit has to be added before people are placed in it, because places refer to it by
 * id.
 */
import { randomUUID } from "node:crypto";
import type { Company } from "../core/company";
import { directoryOf } from "./directory";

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

const shops = ["강남점", "성수점", "해운대점"];

/** Where the rest of the company works, by their titles. */
const workplaces: Partial<Record<string, readonly string[]>> = {
  "매장 운영": shops,
  "매장 매니저": shops,
  "물류 담당": ["물류센터"],
  "생산 관리": ["생산팀"],
  "품질 관리": ["생산팀"],
  "고객 상담": ["상담센터"],
};

export function seedDirectory(company: Company): void {
  const directory = directoryOf(company);
  const { people } = company;
  const addUnit = (name: string, parentId: string | null) => {
    const id = randomUUID();
    // The number of units so far serves as the sort order, so units keep the order in which they
    // are added: 0, 1, 2 and so on.
    directory.units.push({ id, parentId, name, sortOrder: directory.units.length, source: "directory" });
    return id;
  };
  const place = (accountId: string, unitId: string, role = "") => {
    const record = { unitId, position: people.get(accountId)?.profile.title ?? "" };
    directory.records.set(accountId, record);
    // The place is a copy of the record with a list of its own, so a later change to it leaves the
    // record alone.
    directory.places.set(accountId, { ...record, secondaryUnitIds: [], role, source: "directory" });
  };
  const addTeam = (name: string, parentId: string | null, keys: string, role: string) => {
    const id = addUnit(name, parentId);
    // Only the first key gets the role: of "junseo daniel", account-junseo leads the team.
    keys.split(" ").forEach((key, index) => {
      place(`account-${key}`, id, index === 0 ? role : "");
    });
    return id;
  };
  for (const [name, { people: heads, below }] of Object.entries(units)) {
    const parentId = addTeam(name, null, heads, "본부장");
    for (const [team, members] of Object.entries(below)) addTeam(team, parentId, members, "팀장");
  }
  const planning = directory.units.find(({ name }) => name === "제품기획팀");
  // Has to follow the loop above, as placing somebody replaces the whole entry with an empty list
  // of secondary units.
  if (planning) directory.places.get("account-minjun")?.secondaryUnitIds.push(planning.id);

  const operations = addUnit("운영본부", null);
  const retail = addUnit("매장사업부", operations);
  const places = new Map(shops.map((shop) => [shop, addUnit(shop, retail)]));
  for (const name of ["물류센터", "생산팀", "상담센터"]) places.set(name, addUnit(name, operations));
  [...people.values()].forEach(({ accountId, profile }, index) => {
    // People of one title take turns by their index among everybody: with three shops, index 4
    // goes to 4 % 3 = 1, the second shop. A title without a workplace finds no unit, and its
    // holder keeps the place given above, if there is one.
    const names = workplaces[profile.title] ?? [];
    const unitId = places.get(names[index % names.length] ?? "");
    // Some have only just begun.
    if (unitId !== undefined && index % 23 !== 0) place(accountId, unitId);
  });
}
