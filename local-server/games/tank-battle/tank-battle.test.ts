/*
 * Plays the tank battle through the client's own API functions against a local server that is new
 * for each test. visitAs sets who is asking, while the server's switches let named people act
 * without changing the visitor. The tests cover a whole fight with its replay, refusals, the
 * computer opponent and the stored battles.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getTankReplay, requestTankBattle } from "../../../src/api/tank-battle";
import type { TankBattleState } from "../../../src/contracts/tank-battle";
import { verifyTankReplay } from "../../../src/games/tank/engine/replay";
import { createLocalServer, type LocalServer } from "../../server";
import { visitAs } from "../../visit";

let server: LocalServer;

beforeEach(async () => {
  server = await createLocalServer();
});

afterEach(async () => {
  // The globals are restored before the server closes, and the faults are checked last, so those
  // recorded up to the end of closing also fail the test.
  vi.unstubAllGlobals();
  await server.close();
  expect(server.faults).toEqual([]);
});

async function look(conversationId = "general"): Promise<TankBattleState> {
  const { game } = await requestTankBattle(conversationId);
  if (!game) throw new Error("Nobody plays here");
  return game;
}

/**
 * Acts in the general conversation only. Since it goes past the API client, the visitor set by
 * visitAs stays the one who looks.
 */
function act(person: string, action: { type: string; [field: string]: unknown }): void {
  server.switches.act({ person, does: "battle", conversation: "general", action });
}

/** Waits out what nobody can do anything about. */
async function hurry(): Promise<void> {
  // The revision is read before hurrying, as the wait below needs the old number to compare with.
  // Only the lobby is waited for; in other states this returns right after the switch.
  const { revision, status } = await look();
  server.switches.act({ person: "김서연", does: "hurry", conversation: "general" });
  if (status === "lobby")
    await vi.waitFor(async () => expect((await look()).revision).toBeGreaterThan(revision));
}

test("two people fight from the lobby to the end, and the replay proves it", async () => {
  visitAs(server, "김서연");
  expect((await requestTankBattle("general")).game).toBeNull();
  const { game: lobby } = await requestTankBattle("general", { type: "create", tank: "missile" });
  expect(lobby).toMatchObject({ status: "lobby", players: [{ displayName: "김서연", ready: false }] });
  act("박민준", { type: "join", tank: "cannon" });
  for (const name of ["김서연", "박민준"]) act(name, { type: "ready", ready: true });
  act("김서연", { type: "start" });
  await hurry();

  let game = await look();
  // The limit of 400 rounds ends a battle that nobody wins, so the test fails at the expected
  // status instead of running on.
  while (game.status === "playing" && game.round < 400) {
    await hurry();
    // The turn is an index into the players, so whoever is due fires, and one loop plays both
    // sides.
    act(game.players[game.turn]?.displayName ?? "", { type: "fire" });
    game = await look();
  }
  expect(game).toMatchObject({ status: "finished", notice: expect.stringMatching(/승리!|무승부/) });
  const replay = await verifyTankReplay(await getTankReplay("general"));
  // The log must hold one record for each revision: a change that raises the revision without
  // being logged would show up here.
  expect(replay.records).toHaveLength(game.revision);
});

test("refuses in the words of the rules, and says nothing to those outside", async () => {
  visitAs(server, "김서연");
  await requestTankBattle("general", { type: "create", tank: "missile" });
  const again = requestTankBattle("general", { type: "create", tank: "missile" });
  await expect(again).rejects.toMatchObject({ status: 409, message: "이미 진행 중인 대전이 있습니다." });
  visitAs(server, "손이안");
  // An outsider gets 404, the status of something that does not exist, so the answer does not
  // reveal that the conversation is there.
  await expect(requestTankBattle("leads")).rejects.toMatchObject({ status: 404 });
});

test("the computer answers a shot", async () => {
  visitAs(server, "김서연");
  const { game } = await requestTankBattle("general", { type: "create", tank: "scout", mode: "solo" });
  expect(game).toMatchObject({ status: "playing", turn: 0, players: [{}, { computer: true }] });
  act("김서연", { type: "skip" });
  // The computer acts on its own time, so the log is polled for up to 4 seconds; the default of
  // vi.waitFor is one second.
  await vi.waitFor(async () => expect((await look()).gdd?.log.at(-1)?.actor).toBe("computer"), 4000);
});

test("keeps the battles of earlier days", async () => {
  visitAs(server, "김서연");
  expect(await look("lunch")).toMatchObject({ status: "finished", notice: "김서연 승리!" });
  await verifyTankReplay(await getTankReplay("lunch"));
  const { game, serverNow } = await requestTankBattle("random");
  // This battle is built without gdd, so it has no log to replay, unlike the one at lunch.
  expect(game).not.toHaveProperty("gdd");
  // The stored shot starts at 0. Looking at the table has to move it to the present, so that the
  // client plays it from its beginning.
  expect(game?.shot?.startedAt).toBe(serverNow);
});
