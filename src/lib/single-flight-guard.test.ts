/*
 * Checks that a held guard turns a second caller away and can be taken again once released.
 */
import { expect, it } from "vitest";
import { SingleFlightGuard } from "./single-flight-guard";

it("lets one action through until it is released", () => {
  const guard = new SingleFlightGuard();
  expect([guard.tryAcquire(), guard.tryAcquire(), guard.isActive]).toEqual([true, false, true]);
  guard.release();
  expect(guard.tryAcquire()).toBe(true);
});
