/*
 * Serves the unit tree and each person's place in it, and takes changes to both. A reader gets the
 * current revision, and each change must send back the revision its sender saw. The writing routes
 * go through changeDirectory, which checks the caller and that revision, counts it up and hands
 * over the live directory to modify.
 */
import { randomUUID } from "node:crypto";
import {
  DirectoryPersonSave,
  DirectoryUnitDelete,
  DirectoryUnitSave,
  OrganizationDirectory,
} from "../../src/contracts/directory";
import { forbidden, Refusal } from "../errors";
import { type Call, type Route, route } from "../http/route";
import type { Company } from "../state/company";
import { isTeamAdmin } from "../state/people";

/** The directory, open for one change by somebody who has seen its present state. */
function changeDirectory(call: Call, revision: number): Company["directory"] {
  const { directory } = call.company;
  if (!isTeamAdmin(call.user)) throw forbidden("조직도를 편집할 권한이 없습니다.");
  if (revision !== directory.revision) {
    const message = "다른 관리자가 먼저 조직도를 변경했습니다. 새로고침한 뒤 다시 시도해 주세요.";
    throw new Refusal(409, "DIRECTORY_CHANGED", message);
  }
  // Counted up before the caller writes. No handler awaits between this and its write, so two
  // changes cannot mix: if both send revision 7, the first makes it 8 and the second gets the 409.
  directory.revision++;
  return directory;
}

export const directoryRoutes: Route[] = [
  route("GET", "/organization-directory", (call) => {
    const { company, user } = call;
    const { revision, units, places, records } = company.directory;
    const people = company.usersOf(user.teamId).flatMap(({ id: userId, accountId }) => {
      const { displayName, kind, status } = company.person(accountId);
      if (kind === "bot" || status === "disabled") return [];
      // Somebody without a stored place keeps the blank defaults, since spreading undefined adds
      // nothing. The two fields after the spread cannot be overridden by a place.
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
    const { revision, id = randomUUID(), ...unit } = await call.body(DirectoryUnitSave);
    const directory = changeDirectory(call, revision);
    // An existing unit is taken out and added again at the end. The sort is stable, so it lands
    // after others with the same sortOrder.
    const others = directory.units.filter((one) => one.id !== id);
    directory.units = [...others, { id, ...unit, source: "manual" as const }].toSorted(
      (one, other) => one.sortOrder - other.sortOrder,
    );
    return call.done();
  }),
  route("DELETE", "/organization-directory/units", async (call) => {
    const { revision, id } = await call.body(DirectoryUnitDelete);
    const { units, places } = call.company.directory;
    // Checked before changeDirectory, so a refused deletion leaves the revision as it was.
    const isUsed =
      units.some(({ parentId }) => parentId === id) ||
      [...places.values()].some(({ unitId, secondaryUnitIds }) => [unitId, ...secondaryUnitIds].includes(id));
    if (isUsed) throw new Refusal(409, "DIRECTORY_UNIT_IN_USE", "구성원이나 하위 조직을 먼저 이동해 주세요.");
    const directory = changeDirectory(call, revision);
    directory.units = units.filter((unit) => unit.id !== id);
    return call.done();
  }),
  route("PUT", "/organization-directory/people", async (call) => {
    const { revision, accountId, ...place } = await call.body(DirectoryPersonSave);
    const { places, records } = changeDirectory(call, revision);
    // For a place taken from the directory, the fields of the stored record win over those sent.
    // Otherwise, or without a record, the sent place stands alone.
    places.set(accountId, { ...place, ...(place.source === "directory" && records.get(accountId)) });
    return call.done();
  }),
];
