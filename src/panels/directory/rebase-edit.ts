import type { DirectoryPerson, DirectoryPersonSave, OrganizationDirectory } from "../../contracts/directory";
import { rebaseRecord } from "../../lib/rebase-record";
import type { UnitDraft } from "./UnitEditor";

// Another administrator may have changed the same unit or person since the editor was opened.

/** What was changed of a unit, on top of what it is by now. */
export function rebaseUnit(before: UnitDraft, mine: UnitDraft, { units }: OrganizationDirectory): UnitDraft {
  return rebaseRecord(before, mine, units.find(({ id }) => id === mine.id) ?? before);
}

type Place = Omit<DirectoryPersonSave, "revision">;

const toPlace = ({
  accountId,
  source,
  unitId,
  secondaryUnitIds,
  position,
  role,
}: DirectoryPerson): Place => ({
  accountId,
  source,
  unitId,
  secondaryUnitIds,
  position,
  role,
});

/** What was changed of a person's place, on top of where they stand by now. */
export function rebasePlace(before: DirectoryPerson, mine: Place, { people }: OrganizationDirectory): Place {
  const newest = people.find(({ accountId }) => accountId === mine.accountId) ?? before;
  const place = rebaseRecord(toPlace(before), mine, toPlace(newest));
  return { ...place, secondaryUnitIds: place.secondaryUnitIds.filter((id) => id !== place.unitId) };
}
