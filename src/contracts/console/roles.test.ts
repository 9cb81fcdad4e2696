/*
 * Checks which permission lists SystemRoleUpdate accepts. Each row gives a fragment to find in the
 * verdict, so the unknown permission is matched by its path alone, not by the library's wording.
 */
import { expect, test } from "vitest";
import { verdict } from "../verdict";
import { permissionKeys, SystemRoleUpdate } from "./roles";

test.each([
  ["no permission at all", [], "accepted"],
  ["every permission", permissionKeys, "accepted"],
  ["a repeated permission", ["team.create", "team.create"], "Permissions must be unique"],
  ["an unknown permission", ["team.delete"], "enabledPermissions.0: "],
])("%s", (_name, enabledPermissions, expected) => {
  expect(verdict(SystemRoleUpdate, { enabledPermissions })).toContain(expected);
});
