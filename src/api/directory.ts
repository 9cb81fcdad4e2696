/*
 * Reads the organisation directory as a whole and changes it one unit or one person at a time. The
 * changes pass no contract for an answer, so whoever needs the new state reads the directory
 * again.
 */
import {
  type DirectoryPersonSave,
  type DirectoryUnitDelete,
  type DirectoryUnitSave,
  OrganizationDirectory,
} from "../contracts/directory";
import { get, type RequestExtras, send } from "./request";

const path = "/api/v1/organization-directory";

export const getOrganizationDirectory = (extras?: Pick<RequestExtras, "signal">) =>
  get(OrganizationDirectory, path, extras);

export const saveDirectoryUnit = (unit: DirectoryUnitSave) => send("PUT", `${path}/units`, unit);

/**
 * The unit is described in the body, not in the address as with most deletes.
 */
export const deleteDirectoryUnit = (unit: DirectoryUnitDelete) => send("DELETE", `${path}/units`, unit);

export const placeDirectoryPerson = (person: DirectoryPersonSave) => send("PUT", `${path}/people`, person);
