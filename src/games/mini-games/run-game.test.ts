/*
 * Runs `runGame` against mocked API modules, to fix when a repeated request draws lots again and
 * when it takes the outcome from the conversation. `runMiniGame` rejects in every test, so a run
 * can only succeed through what `listMessages` gives. `running` carries a lost attempt from one
 * `run` call to the next, and is made anew before each test so that no attempt leaks into another.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { listMessages } from "../../api/messages";
import { runMiniGame } from "../../api/mini-games";
import { Making } from "../../api/unanswered";
import type { MiniGameRequest } from "../../contracts/mini-games";
import { aMessage, createTestCore } from "../../core/test-core";
import { type GameOutcome, runGame } from "./run-game";

vi.mock("../../api/messages");
vi.mock("../../api/mini-games");

const wheel: MiniGameRequest = {
  kind: "wheel",
  participantUserIds: ["a", "b"],
  winnerCount: 1,
  teamCount: 2,
};
/**
 * The bracketed title has to equal the one that `run` passes, since `runGame` looks for a text
 * that starts with it.
 */
const result = aMessage(8, { text: "**[미니게임 결과 · 돌림판]**\n**당첨**: 이준호\n참여: 이준호, 김서연" });
const lost = new TypeError("Failed to fetch");

let running: Making<GameOutcome>;
const run = (game = wheel) => runGame(createTestCore(), "general", game, "돌림판", running);

beforeEach(() => {
  vi.clearAllMocks();
  running = new Making();
  vi.mocked(runMiniGame).mockRejectedValue(lost);
});

test("lots are drawn once though their answer was lost", async () => {
  // Only the first listing fails. The second run can therefore find the result and settle without
  // a second draw.
  vi.mocked(listMessages).mockRejectedValueOnce(lost).mockResolvedValue([result]);
  await expect(run()).rejects.toBe(lost);
  await expect(run()).resolves.toBe("told in the conversation");
  expect(runMiniGame).toHaveBeenCalledOnce();
});

test("lots are drawn among others where somebody has thought better of it after a lost answer", async () => {
  vi.mocked(listMessages).mockRejectedValueOnce(lost).mockResolvedValue([result]);
  await expect(run()).rejects.toBe(lost);
  // Other participants make another JSON text of the request, so the result already listed under
  // the same title does not answer it.
  const among = { ...wheel, participantUserIds: ["b", "c"] };
  await run(among);
  expect(runMiniGame).toHaveBeenLastCalledWith("general", among);
});

test("a game of which the conversation tells nothing has not been run", async () => {
  // This listing succeeds but holds no result, which frees the second run to draw again.
  vi.mocked(listMessages).mockResolvedValue([aMessage(8)]);
  await expect(run()).rejects.toBe(lost);
  await expect(run()).rejects.toBe(lost);
  expect(runMiniGame).toHaveBeenCalledTimes(2);
});
