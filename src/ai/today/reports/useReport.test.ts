import { expect, test, vi } from "vitest";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import { makeReport } from "./useReport";

vi.mock("../../../api/ai/recaps");

test.each([true, false])(
  "a report whose answer was lost has failed only if none is being made: %s",
  async (pending) => {
    const failure = new TypeError("Failed to fetch");
    vi.mocked(runAiDailyRecap).mockRejectedValueOnce(failure);
    vi.mocked(getLatestAiDailyRecap).mockResolvedValueOnce({ recap: null, pending });
    const made = makeReport("briefing").then(
      () => true,
      () => false,
    );
    expect(await made).toBe(pending);
  },
);
