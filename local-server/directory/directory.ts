/*
 * Serves and edits the organisation's units and people's places in them, held as state per
 * company. The read route joins the members of the caller's team with their stored places. The
 * write routes go through changeDirectory, which checks the right to edit and the revision that
 * the editor has seen, so that a change based on an older state is refused instead of overwriting
 * a newer one.
 */
import { randomUUID } from "node:crypto";
import {
  type DirectoryPerson,
  DirectoryPersonSave,
  type DirectoryUnit,
  DirectoryUnitDelete,
  DirectoryUnitSave,
  OrganizationDirectory,
} from "../../src/contracts/directory";
import type { Company } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { isTeamAdmin } from "../people/people";

type Place = Pick<DirectoryPerson, "unitId" | "secondaryUnitIds" | "position" | "role" | "source">;

/** The organisation's units, and where people stand in it by account id. */
export const directoryOf = ownState((_: Company) => ({
  revision: 1,
  units: [] as DirectoryUnit[],
  places: new Map<string, Place>(),
  /** What the company's LDAP data says; a place may follow it or not. */
  records: new Map<string, Pick<Place, "unitId" | "position">>(),
}));

/** The directory, open for one change by somebody who has seen its present state. */
function changeDirectory(call: Call, revision: number): ReturnType<typeof directoryOf> {
  const directory = directoryOf(call.company);
  if (!isTeamAdmin(call.user))
    throw forbidden("조직도를 편집할 권한이 없습니다.", "You may not edit the directory.");
  if (revision !== directory.revision) {
    throw new Refusal(
      409,
      "DIRECTORY_CHANGED",
      "다른 관리자가 먼저 조직도를 변경했습니다. 새로고침한 뒤 다시 시도해 주세요.",
      "Another administrator has changed the directory first. Refresh it and try again.",
    );
  }
  // Raised before the caller has written anything, so a caller makes its own refusals first, as
  // the deletion of a unit does. With revision 4 stored, a change sent with 4 leaves 5, and
  // another one still sent with 4 gets the 409.
  directory.revision++;
  return directory;
}

export const directoryRoutes: readonly Route[] = [
  route("GET", "/organization-directory", (call) => {
    const { company, user } = call;
    const { revision, units, places, records } = directoryOf(company);
    // Bots and disabled accounts drop out by returning an empty list. Somebody without a stored
    // place keeps the empty defaults, because spreading undefined adds nothing.
    const people = company.usersOf(user.teamId).flatMap(({ id: userId, accountId }) => {
      const { displayName, kind, status } = company.person(accountId);
      if (kind === "bot" || status === "disabled") return [];
      const place = places.get(accountId);
      return [
        {
          userId,
          accountId,
          displayName,
          unitId: null,
          secondaryUnitIds: [],
          position: "",
          role: "",
          source: "manual" as const,
          ...place,
          directoryAvailable: records.has(accountId),
          syncedAt: records.has(accountId) ? company.startedAt : null,
        },
      ];
    });
    return call.answer(OrganizationDirectory, { revision, canManage: isTeamAdmin(user), units, people });
  }),
  route("PUT", "/organization-directory/units", async (call) => {
    // A request without an id makes a new unit; one with a known id replaces that unit.
    const { revision, id = randomUUID(), ...unit } = await call.body(DirectoryUnitSave);
    const directory = changeDirectory(call, revision);
    const others = directory.units.filter((one) => one.id !== id);
    // Sorting is stable, so among units of equal sortOrder the one just saved comes last.
    directory.units = [...others, { id, ...unit, source: "manual" as const }].toSorted(
      (one, other) => one.sortOrder - other.sortOrder,
    );
    return call.done();
  }),
  route("DELETE", "/organization-directory/units", async (call) => {
    const { revision, id } = await call.body(DirectoryUnitDelete);
    const { units, places } = directoryOf(call.company);
    // A unit also counts as used when it is only somebody's secondary unit. Deleting it then would
    // leave ids that point at nothing.
    const isUsed =
      units.some(({ parentId }) => parentId === id) ||
      [...places.values()].some(({ unitId, secondaryUnitIds }) => [unitId, ...secondaryUnitIds].includes(id));
    if (isUsed)
      throw new Refusal(
        409,
        "DIRECTORY_UNIT_IN_USE",
        "구성원이나 하위 조직을 먼저 이동해 주세요.",
        "Move its people and the units below it first.",
      );
    const directory = changeDirectory(call, revision);
    // The list read before the check is still the present one, since nothing is awaited in
    // between.
    directory.units = units.filter((unit) => unit.id !== id);
    return call.done();
  }),
  route("PUT", "/organization-directory/people", async (call) => {
    const { revision, accountId, ...place } = await call.body(DirectoryPersonSave);
    const { places, records } = changeDirectory(call, revision);
    // For a place that follows the directory, the unit and position on record win over those sent.
    // Without a record the sent values stay.
    places.set(accountId, { ...place, ...(place.source === "directory" && records.get(accountId)) });
    return call.done();
  }),
];
