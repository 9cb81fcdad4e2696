/*
 * Derives the lean of the ground under the viewer's tank from the moment of playback that is on
 * show, by the terrain calculation that fits the battle's rules.
 */
import { useMemo } from "react";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { isMotionReduced } from "../../../ui/appearance";
import { legacyTilt } from "../earlier-board/geometry";
import { isRulesGame } from "../engine/game";
import { groundTilt } from "../engine/terrain";
import { bandsAt, isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";
import { useMoment } from "./useMoment";

/** How the ground leans the viewer's tank, in degrees; it turns the barrel, too. */
export function useTilt(game: TankBattleState): number {
  const { players, terrain } = useMoment(game);
  const accountId = useBattle((battle) => battle.accountId);
  // After the shot this stays at infinity, so further clock ticks cause no new calculation.
  const now = useBattle((battle) =>
    isShotPlaying(game, battle.now) ? battle.now : Number.POSITIVE_INFINITY,
  );
  const me = players.find((player) => player.accountId === accountId);
  return useMemo(() => {
    // Someone who only watches has no tank among the players, and gets 0.
    if (!me) return 0;
    if (!isRulesGame(game)) return legacyTilt(terrain, me.x);
    return game.gdd.version >= 4 ? groundTilt(bandsAt(game, now, isMotionReduced()), me.x, me.y + 12) : 0;
  }, [game, me, terrain, now]);
}
