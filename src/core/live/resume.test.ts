import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getMe } from "../../api/account";
import { getBootstrap } from "../../api/bootstrap";
import { aChannel, createTestCore } from "../test-core";
import { startResuming } from "./resume";

vi.mock("../../api/account");
vi.mock("../../api/bootstrap");

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a channel that was muted on a phone falls silent on a laptop that its reader stays at", async () => {
  const core = createTestCore({ channels: [aChannel("general")] });
  const { bootstrap } = core.state.team;
  vi.mocked(getMe).mockRejectedValue(new Error("offline"));
  vi.mocked(getBootstrap).mockResolvedValue({
    ...bootstrap,
    channels: [aChannel("general", { muted: true })],
  });
  const stop = startResuming(core);
  await vi.advanceTimersByTimeAsync(1000);
  expect(getBootstrap).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(600_000);
  await vi.waitFor(() => expect(core.state.team.bootstrap.channels).toMatchObject([{ muted: true }]));
  stop();
});
