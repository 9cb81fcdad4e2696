/*
 * Parses plain objects with the battle records to pin down their limits and defaults. One table
 * holds values that must pass and names the fields to find in the result; the other holds values
 * that must be refused. Both build on `player`, `lobby` and `fire`, so these have to stay valid
 * themselves: otherwise a refusal would say nothing about the field under test.
 */
import { describe, expect, test } from "vitest";
import { TankAction, TankBattleState, TankPlayer, TankRoomOptions } from "./tank-battle";

const gameId = "4f9b0f52-6f5e-4f0e-9a55-0b7d3ea6a001";

const player = {
  accountId: "a",
  userId: "u",
  displayName: "김서연",
  tank: "scout",
  ready: false,
  x: 0,
  y: 0,
  hp: 100,
  fuel: 60,
  double: 1,
  teleport: 1,
  missed: 0,
};

const lobby = {
  id: gameId,
  revision: 0,
  hostId: "a",
  status: "lobby",
  players: [player],
  terrain: [],
  wind: 0,
  turn: 0,
  round: 0,
  readyAt: 0,
  deadline: 0,
  expiresAt: 0,
  winnerId: null,
  notice: "",
  shot: null,
};

/**
 * Lacks the required `angle` and `power`, so each case that spreads it has to add both.
 */
const fire = { type: "fire", gameId, revision: 0, direction: 1, item: null };

test.each([
  ["what a state does not name is dropped", TankBattleState, { ...lobby, colour: "red" }, lobby],
  ["an angle between two degrees", TankAction, { ...fire, angle: 45.6, power: 50 }, { angle: 45.6 }],
  ["a player's defaults", TankPlayer, player, { computer: false, delay: 0 }],
  [
    "a room's defaults",
    TankRoomOptions,
    { map: "mesa" },
    { map: "mesa", turnSeconds: 20, homingCorpses: true },
  ],
])("takes %s", (_, record, value, expected) => {
  const result = record.parse(value);
  expect(result).toMatchObject(expected);
  // `toMatchObject` ignores surplus keys, so the dropped `colour` needs this check of its own.
  expect(result).not.toHaveProperty("colour");
});

describe("refuses", () => {
  // Each value breaks one rule: 90.5 lies just over the limit of 90 degrees, and seven players
  // exceed the list's six.
  test.each([
    ["an option that no room has", TankRoomOptions, { gravity: 2 }],
    ["an action with a field of another one", TankAction, { type: "skip", gameId, revision: 0, power: 5 }],
    ["an angle beyond the vertical", TankAction, { ...fire, angle: 90.5, power: 50 }],
    ["a power below nothing", TankAction, { ...fire, angle: 45, power: -1 }],
    ["a seventh player", TankBattleState, { ...lobby, players: Array(7).fill(player) }],
  ])("%s", (_, record, value) => {
    expect(record.safeParse(value).success).toBe(false);
  });
});
