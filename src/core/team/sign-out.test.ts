/*
 * Drives signOut twice over one unfinished send, first with the confirmation refused and then with
 * it given.
 */
import { expect, test, vi } from "vitest";
import { deleteCurrentSession } from "../../api/session";
import { createTestCore } from "../test-core";
import { signOut } from "./sign-out";

vi.mock("../../api/session");

test("signs out once nothing is being sent or the person gives it up", async () => {
  const core = createTestCore();
  core.props = { ...core.props, onLogout: vi.fn() };
  vi.stubGlobal(
    "confirm",
    vi.fn(() => false),
  );
  vi.mocked(deleteCurrentSession).mockRejectedValue(new Error("down"));
  let finish = () => {};
  // The promise stays open until `finish` runs, so both calls find a send in progress. A refusal
  // must leave the sending session usable.
  void core.sendingSession.enqueue("general", () => new Promise<void>((resolve) => (finish = resolve)));
  await signOut(core);
  expect(core.props.onLogout).not.toHaveBeenCalled();
  expect(core.sendingSession.hasEnded).toBe(false);

  vi.mocked(confirm).mockReturnValue(true);
  await signOut(core);
  expect(core.props.onLogout).toHaveBeenCalled();
  finish();
});
