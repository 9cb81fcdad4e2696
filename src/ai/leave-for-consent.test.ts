/*
 * Checks both ways out of `leaveForConsent`: while the wait still holds it assigns the address at
 * once, and otherwise it leaves a notice whose action assigns it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createTestCore } from "../core/test-core";
import { beginWaiting } from "../lib/waiting";
import { leaveForConsent } from "./leave-for-consent";

vi.mock("../lib/leave-page", () => ({ mayPageGo: () => true }));
vi.mock("../lib/waiting");

afterEach(() => vi.unstubAllGlobals());

test("the page of whoever is busy elsewhere stays until they go for their consent", async () => {
  const core = createTestCore();
  const assign = vi.fn();
  vi.stubGlobal("location", { assign });
  // Calls the listener at once, as if the page had come back, so awaiting the first call does not
  // last until the timeout.
  vi.stubGlobal("addEventListener", (_: string, come: () => void) => come());
  const connect = (isWaiting: boolean) => {
    vi.mocked(beginWaiting).mockReturnValue(() => isWaiting);
    return leaveForConsent(core, "Drive", async () => "https://accounts.example/consent");
  };
  await connect(true);
  expect([assign.mock.calls.length, core.state.feedback.notices.length]).toEqual([1, 0]);
  await connect(false);
  expect(assign).toHaveBeenCalledTimes(1);
  core.state.feedback.notices[0]?.action?.run();
  expect(assign).toHaveBeenCalledTimes(2);
});
