/*
 * Checks the texts for the current phase, the battle's result and a shot's damage. The cases share
 * one battle and one shot, built when the module loads; variants are made by spreading into new
 * objects, so no case disturbs another.
 */
import { expect, it } from "vitest";
import type { TankBattleState } from "../../contracts/tank-battle";
import { loadTable } from "../../language/english-tables";
import { createTranslate } from "../../language/translate";
import { testBattle, testLobby } from "./engine/test-battle";
import { fireForTest } from "./playback/test-shot";
import { battleResult, shotOutcome, turnStatus } from "./turn-status";

const t = createTranslate("ko", "Pellora");
/**
 * The third player, c, has no hp left and stands for one who is out; d, used below, has no seat at
 * all.
 */
const battle = testBattle(["scout", "scout", "ion"], {}, [{}, {}, { hp: 0 }]);
const { readyAt } = battle;
const shot = fireForTest(battle, {});
/**
 * Already finished, though its shell still has to land: the shot must be told to its end before
 * the result.
 */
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
  // The hint is not compared, so its wording can change without breaking these cases.
  expect(turnStatus(game, accountId, now, t)).toMatchObject({ mode, title });
});

it("tells how the battle ended for each", () => {
  const teams = { ...battle, winnerId: "a", gdd: { ...battle.gdd, winners: ["a", "b"] } };
  const labels = (game: TankBattleState) => ["a", "b", "c", "d"].map((id) => battleResult(game, id, t).label);
  expect(labels(teams)).toEqual(["VICTORY", "VICTORY", "DEFEAT", "RESULT"]);
  // Without `gdd` there is no list of winners, so `winnerId` alone decides and b loses.
  expect(labels({ ...teams, gdd: undefined })).toEqual(["VICTORY", "DEFEAT", "DEFEAT", "RESULT"]);
  // A draw is decided before anyone's seat is looked up, so even d reads DRAW and not RESULT.
  expect(labels({ ...teams, winnerId: null })).toEqual(["DRAW", "DRAW", "DRAW", "DRAW"]);
});

it("tells what a shot has done, all its shells together", async () => {
  await loadTable(() => import("../english"));
  const english = createTranslate("en", "Pellora");
  const { shot: fired } = shot;
  // Players without a given number get 0, which keeps c at 0 throughout and therefore unhurt.
  const playersWith = (...hps: number[]) =>
    battle.players.map((player, i) => ({ ...player, hp: hps[i] ?? 0 }));
  const playersBefore = playersWith(60, 30, 0);
  const [path] = fired.paths;
  if (!path) throw new Error("No shell was fired");
  const outcome = (...frames: number[][]) => {
    const played = {
      ...fired,
      playersBefore,
      paths: frames.map(() => path),
      frames: frames.map((hps) => ({ terrain: [], players: playersWith(...hps) })),
    };
    return [t, english].map((translate) => shotOutcome({ ...shot, shot: played }, translate));
  };
  expect(outcome([60, 30])).toEqual(["아무도 맞지 않았습니다.", "Nobody was hit."]);
  // Two shells in a row: a goes 60, 60, 48 and loses 12; b goes 30, 17.5, 0 and loses 30. Both are
  // shown tenfold.
  expect(outcome([60, 17.5], [48, 0])).toEqual([
    "a 님 피해 120, b 님 피해 300 · 탈락",
    "a takes 120 damage, b takes 300 damage · out",
  ]);
});
