/*
 * Announces the round, the state of the turn and a hint, and warns of a fire pillar while there is
 * one. As a status region it is read out when its text changes.
 */
import "./TurnBanner.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";
import { turnStatus } from "../turn-status";

/** Whose turn it is, and what the viewer can do meanwhile. */
export function TurnBanner({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  // Title and hint are selected one by one, as strings. Two calls of turnStatus with the same
  // arguments thus stand in for one object that would be new each time.
  const title = useBattle(({ accountId, now }) => turnStatus(game, accountId, now, t).title);
  const hint = useBattle(({ accountId, now }) => turnStatus(game, accountId, now, t).hint);
  // As long as the shot plays, the pillar is the one kept with that shot, as the one in game may
  // already be another. Boolean reduces it to whether there is one.
  const hasPillar = useBattle(({ now }) =>
    Boolean(isShotPlaying(game, now) ? game.shot.firePillar : game.firePillar),
  );
  return (
    <div className="tank-banner" role="status">
      <span className="tank-banner-turn">TURN {String(game.round).padStart(2, "0")}</span>
      <strong>{title}</strong>
      <span className="tank-banner-hint">{hint}</span>
      {hasPillar && <span className="tank-banner-pillar">{t("증폭기둥 통과 시 피해 +50%")}</span>}
    </div>
  );
}
