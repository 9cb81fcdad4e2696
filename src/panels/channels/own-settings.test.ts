/*
 * Changes two settings of one channel in a row while the server holds back its answers, to check
 * that both end up in the state.
 */
import { expect, test, vi } from "vitest";
import { updateChannelSettings } from "../../api/own-conversations";
import type { Channel } from "../../contracts/conversations";
import { aChannel, createTestCore } from "../../core/test-core";
import { changeChannelSettings } from "./own-settings";

vi.mock("../../api/own-conversations");

test("of two settings changed in a row none takes the other back, however late the first answer comes", async () => {
  const stored = aChannel("general");
  const answers: (() => void)[] = [];
  vi.mocked(updateChannelSettings).mockImplementation((_, setting) => {
    // The answer is a copy from the moment of its request, so the first one does not know of the
    // second setting.
    Object.assign(stored, setting);
    const now: Channel = { ...stored };
    return new Promise((resolve) => answers.push(() => resolve(now)));
  });
  const core = createTestCore({ channels: [aChannel("general")] }, "/channels/general");
  const changes = [
    changeChannelSettings(core, { favorite: true }),
    changeChannelSettings(core, { muted: true }),
  ];
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  // Takes the latest waiting answer first, then pauses, as an answer may let another request go
  // out.
  for (await settle(); answers.length > 0; await settle()) answers.pop()?.();
  await Promise.all(changes);
  expect(core.state.team.bootstrap.channels).toMatchObject([{ favorite: true, muted: true }]);
});
