/*
 * Checks that an edit begun on an old record is laid over the newest one field by field.
 */
import { expect, test } from "vitest";
import type { DirectoryPerson } from "../../contracts/directory";
import { rebasePlace } from "./rebase-edit";

const person: DirectoryPerson = {
  ...{ userId: "sua", accountId: "account-sua", displayName: "정수아", directoryAvailable: false },
  ...{
    unitId: "quality",
    secondaryUnitIds: [],
    position: "사원",
    role: "",
    source: "manual",
    syncedAt: null,
  },
};
const { accountId, source, unitId, secondaryUnitIds, position, role } = person;
const place = { accountId, source, unitId, secondaryUnitIds, position, role };

test("a new title leaves somebody where another administrator has put them meanwhile, and in no unit twice", () => {
  const moved = { ...person, unitId: "data", position: "대리" };
  const now = { revision: 2, canManage: true, units: [], people: [moved] };
  // Against the old record only role and secondaryUnitIds differ, so unit and position come from
  // the moved person. That makes "data" the primary unit, which drops it from the additional ones
  // and leaves "backend".
  const mine = { ...place, role: "팀장", secondaryUnitIds: ["data", "backend"] };
  expect(rebasePlace(person, mine, now)).toEqual({
    ...place,
    ...{ unitId: "data", position: "대리", role: "팀장", secondaryUnitIds: ["backend"] },
  });
});
