/*
 * Checks the order in which SendingSession runs its jobs, and what ending and renewing it do to
 * the signal.
 */
import { expect, test } from "vitest";
import { SendingSession } from "./sending-session";

test("jobs of one conversation run in order, also past a failure; those of another run beside them", async () => {
  const session = new SendingSession();
  const steps: string[] = [];
  let finish = () => {};
  const upload = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const failing = session.enqueue("general", async () => {
    steps.push("first begins");
    await upload;
    throw new Error("refused");
  });
  const next = session.enqueue("general", async () => steps.push("second"));
  // The first job still waits for the upload here, so this await can only return because another
  // conversation does not queue behind it.
  await session.enqueue("random", async () => steps.push("elsewhere"));
  expect(steps).toEqual(["first begins", "elsewhere"]);
  expect(session.isSending).toBe(true);

  finish();
  await expect(failing).rejects.toThrow("refused");
  await next;
  expect(steps).toEqual(["first begins", "elsewhere", "second"]);
  // One more microtask passes before the session must count as idle.
  await Promise.resolve();
  expect(session.isSending).toBe(false);
});

test("a session that ended can begin anew, while what it stopped stays stopped", () => {
  const session = new SendingSession();
  // Taken out before the end, this signal stays with the first controller, which renew replaces.
  const { signal } = session;
  session.end();
  expect([session.hasEnded, signal.aborted]).toEqual([true, true]);
  session.renew();
  expect([session.hasEnded, session.signal.aborted, signal.aborted]).toEqual([false, false, true]);
});
