import { useMemo } from "react";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { isMotionReduced } from "../../../ui/appearance";
import { type ShotMoment, shotStateAt } from "../playback/shot-moment";
import { isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";

/** The field as the playback of the last shot shows it, a few times a second. */
export function useMoment(game: TankBattleState): ShotMoment {
  // Once the shot is over, time changes nothing any more.
  const now = useBattle((battle) =>
    isShotPlaying(game, battle.now) ? battle.now : Number.POSITIVE_INFINITY,
  );
  return useMemo(() => shotStateAt(game, now, isMotionReduced()), [game, now]);
}
