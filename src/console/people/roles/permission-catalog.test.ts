/*
 * Flattens the catalogue category by category and expects exactly the contract's permission keys,
 * in the contract's order.
 */
import { expect, test } from "vitest";
import { permissionKeys } from "../../../contracts/console/roles";
import { permissionCatalog } from "./permission-catalog";

test("administrators can allow every permission there is", () => {
  const shown = permissionCatalog.flatMap(({ permissions }) => permissions.map(({ key }) => key));
  expect(shown).toEqual(permissionKeys);
});
