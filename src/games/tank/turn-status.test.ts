import { expect, it } from "vitest";
import type { TankBattleState } from "../../contracts/tank-battle";
import { createTranslate } from "../../language/translate";
import { testBattle, testLobby } from "./engine/test-battle";
import { fireForTest } from "./playback/test-shot";
import { battleResult, turnStatus } from "./turn-status";

const t = createTranslate("ko", "Pellora");
const battle = testBattle(["scout", "scout", "ion"], {}, [{}, {}, { hp: 0 }]);
const { readyAt } = battle;
const shot = fireForTest(battle, {});
const lastShot = { ...shot, status: "finished" } as const;
const shotEnd = shot.shot.startedAt + shot.shot.duration;

it.each<[string, TankBattleState | null, string, number, string, string]>([
  ["without a battle", null, "a", 0, "lobby", "대전 준비"],
  ["in the lobby", testLobby(["scout"]), "a", 0, "lobby", "대전 준비"],
  ["while a shell flies", shot, "b", readyAt, "resolving", "a 님의 포격 중"],
  ["while the last shell flies", lastShot, "b", shotEnd - 1, "resolving", "a 님의 포격 중"],
  ["after the last shell", lastShot, "b", shotEnd, "finished", "대전 종료"],
  [
    "for a shooter whom nobody knows",
    { ...shot, shot: { ...shot.shot, playersBefore: [] } },
    "b",
    readyAt,
    "resolving",
    "플레이어 님의 포격 중",
  ],
  ["before the turn", battle, "a", readyAt - 1, "resolving", "차례 전환 중"],
  ["after the time is up", battle, "a", battle.deadline, "resolving", "차례 전환 중"],
  ["on one’s turn", battle, "a", readyAt, "mine", "내 차례입니다!"],
  ["on somebody else’s turn", battle, "b", readyAt, "waiting", "상대 차례입니다"],
  ["for who is out", battle, "c", readyAt, "spectator", "탈락 · 관전 중"],
  ["for who never played", battle, "d", readyAt, "spectator", "관전 중"],
])("tells what is happening %s", (_, game, accountId, now, mode, title) => {
  expect(turnStatus(game, accountId, now, t)).toMatchObject({ mode, title });
});

it("tells how the battle ended for each", () => {
  const teams = { ...battle, winnerId: "a", gdd: { ...battle.gdd, winners: ["a", "b"] } };
  const labels = (game: TankBattleState) => ["a", "b", "c", "d"].map((id) => battleResult(game, id, t).label);
  expect(labels(teams)).toEqual(["VICTORY", "VICTORY", "DEFEAT", "RESULT"]);
  expect(labels({ ...teams, gdd: undefined })).toEqual(["VICTORY", "DEFEAT", "DEFEAT", "RESULT"]);
  expect(labels({ ...teams, winnerId: null })).toEqual(["DRAW", "DRAW", "DRAW", "DRAW"]);
});
