/*
 * Checks which reports followReport passes on when the shell's answer and its news compete, using
 * a stubbed bridge.
 */
import { afterEach, expect, it, vi } from "vitest";
import { followReport } from "./follow-report";

afterEach(() => vi.unstubAllGlobals());

const isText = (value: unknown) => typeof value === "string";

it.each([
  ["its answer alone", [], ["answer"]],
  ["news that overtake the answer", ["news"], ["news"]],
  ["the answer after news that are none", [7], ["answer"]],
])("takes from the shell %s", async (_, news, taken) => {
  let tell = (_: unknown) => {};
  vi.stubGlobal("pelloraDesktop", {
    getUpdateStatus: async () => "answer",
    onUpdateStatus(listener: typeof tell) {
      tell = listener;
      return () => {};
    },
  });
  const accept = vi.fn();
  followReport("getUpdateStatus", "onUpdateStatus", isText, accept);
  // Told before the promised answer can arrive, so valid news make it outdated, while 7 fails
  // isText and leaves it wanted.
  for (const one of news) tell(one);
  await new Promise((resolve) => setTimeout(resolve));
  expect(accept.mock.calls.flat()).toEqual(taken);
});
