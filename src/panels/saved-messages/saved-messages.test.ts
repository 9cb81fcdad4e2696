/*
 * Checks the saved list against a test core with the message API mocked: toggling, refilling a
 * full list, loading when the panel opens, and marking messages on the screen. Every test starts
 * with a new core whose timeline holds only m1, and reads the outcome from savedState and the
 * timeline.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { listSavedMessages, setMessageSaved } from "../../api/messages";
import type { Core } from "../../core/core";
import { toggleAddressedPanel } from "../../core/navigation/navigate";
import { aMessage, createTestCore } from "../../core/test-core";
import {
  mostListed,
  renewSavedMessages,
  savedState,
  startSavedMessages,
  toggleSaved,
} from "./saved-messages";

vi.mock("../../api/messages");

/**
 * A timer fires after the promise callbacks already waiting, so loads that nobody awaits have
 * ended by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const message = aMessage(1);
let core: Core;

const saved = () => savedState.get(core).list.map(({ id }) => id);

beforeEach(() => {
  core = createTestCore();
  core.patch("timeline", { messages: [message] });
});

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a saved message comes first in the list of saved ones, and leaves it again", async () => {
  savedState.patch(core, { list: [aMessage(2)] });
  vi.mocked(setMessageSaved).mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  await toggleSaved(core, message);
  expect([core.state.timeline.messages[0]?.savedByMe, saved()]).toEqual([true, ["m1", "m2"]]);
  // toggleSaved asks for the opposite of the flag it is handed, and the shared constant still
  // lacks it, so it is set here.
  await toggleSaved(core, { ...message, savedByMe: true });
  expect([core.state.timeline.messages[0]?.savedByMe, saved()]).toEqual([false, ["m2"]]);
});

test("whoever clears a full list goes on with the older ones", async () => {
  // Builds m1 to m101 and lists the first 100. Removing m1 leaves 99, one below the limit, which
  // makes toggleSaved renew; the answer m2 to m101 fills the list again.
  const kept = Array.from({ length: mostListed + 1 }, (_, index) => aMessage(index + 1, { savedByMe: true }));
  savedState.patch(core, { list: kept.slice(0, mostListed) });
  vi.mocked(setMessageSaved).mockResolvedValue(false);
  vi.mocked(listSavedMessages).mockResolvedValue(kept.slice(1));
  await toggleSaved(core, kept[0] ?? message);
  expect([saved().length, saved().at(-1)]).toEqual([mostListed, `m${mostListed + 1}`]);
});

test("the list loads whenever its panel opens, and knows what was saved meanwhile", async () => {
  const stop = startSavedMessages(core);
  let answer = () => {};
  vi.mocked(listSavedMessages)
    .mockReturnValueOnce(
      new Promise((resolve) => {
        // Keeps the first load open until the test calls answer, so that a message can be saved in
        // between.
        answer = () => resolve([]);
      }),
    )
    .mockResolvedValue([{ ...message, savedByMe: true }]);
  vi.mocked(setMessageSaved).mockResolvedValue(true);
  toggleAddressedPanel(core, "/saved");
  expect(savedState.get(core).loading).toBe(true);
  // Saving during a load starts a second one, which brings m1. The empty answer to the first comes
  // later and must not clear the list.
  await toggleSaved(core, message);
  answer();
  await settled();
  expect([saved(), savedState.get(core).loading]).toEqual([["m1"], false]);
  vi.mocked(listSavedMessages).mockResolvedValueOnce([aMessage(2), message]);
  await renewSavedMessages(core);
  expect(saved()).toEqual(["m2", "m1"]);

  // The first toggle closes the panel and the next opens it again, which starts the load that
  // fails.
  toggleAddressedPanel(core, "/saved");
  vi.mocked(listSavedMessages).mockRejectedValueOnce(new Error("refused"));
  toggleAddressedPanel(core, "/saved");
  await settled();
  expect(savedState.get(core)).toMatchObject({ failed: true, loading: false });
  stop();
});

test("the messages on the screen show what another device has saved, or keeps no longer", async () => {
  core.patch("timeline", { messages: [{ ...message, savedByMe: true }, aMessage(2)] });
  // The answer holds m2 but not m1. As one message is far below the limit of 100, the absence of
  // m1 shows that it is no longer saved.
  vi.mocked(listSavedMessages).mockResolvedValue([{ ...aMessage(2), savedByMe: true }]);
  await renewSavedMessages(core);
  expect(core.state.timeline.messages.map(({ savedByMe }) => savedByMe)).toEqual([false, true]);
  expect(saved()).toEqual(["m2"]);
});
