/*
 * Checks that a range ends at the midnight after its last day, here across a new year, and that
 * empty filters drop out.
 */
import { expect, it } from "vitest";
import { buildAuditLogQuery, emptyAuditFilters } from "./audit-filters";

it("takes the last day whole, however long it is", () => {
  const filters = { ...emptyAuditFilters, from: "2026-12-31", to: "2026-12-31" };
  expect(buildAuditLogQuery(filters, undefined)).toEqual({
    limit: 50,
    from: new Date(2026, 11, 31).toISOString(),
    to: new Date(2027, 0, 1).toISOString(),
  });
  // toEqual ignores undefined keys.
  expect(buildAuditLogQuery({ ...emptyAuditFilters, q: "로그인" }, undefined)).toEqual({
    limit: 50,
    q: "로그인",
  });
});
