/*
 * Replays a recorded battle through watchReplay, with the request mocked, and checks the frames
 * from lobby to finish.
 */
import { expect, test, vi } from "vitest";
import { getTankReplay } from "../../../api/tank-battle";
import recordedBattle from "../engine/recorded-battle.json";
import { watchReplay } from "./watch-replay";

vi.mock("../../../api/tank-battle");

test("shows the lobby, and then every shot and every turn without one", async () => {
  const signature = "0".repeat(64);
  vi.mocked(getTankReplay).mockResolvedValue({ data: JSON.stringify(recordedBattle), signature });
  const { frames, inputs, record } = await watchReplay("lunch", new AbortController().signal);
  expect(inputs).toBe(recordedBattle.records.length);
  expect(frames[0]?.status).toBe("lobby");
  // Inputs are JSON texts, so the quotes are part of what is looked for.
  const shots = recordedBattle.records.filter(({ input }) => input.includes('"fire"'));
  // Several frames may carry the same shot, so ids are counted once.
  expect(new Set(frames.flatMap(({ shot }) => shot?.id ?? [])).size).toBe(shots.length);
  const rounds = frames.slice(1).map(({ round }) => round);
  // Rounds may repeat but never go down.
  expect(rounds).toEqual(rounds.toSorted((one, other) => one - other));
  expect(frames.at(-1)?.status).toBe("finished");
  // The record wraps the data as text, still unparsed, beside its signature.
  expect(JSON.parse(record)).toEqual({ data: JSON.stringify(recordedBattle), signature });
});
