/*
 * Puts three bars together: the viewer's health, the charge of the shot and the fuel left for
 * moving. Health comes from the moment given by useMoment and fuel from the battle session, while
 * the full length of each bar comes from the kind of tank shown.
 */
import "./Gauges.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { tankKinds } from "../engine/tank-kinds";
import { displayTenths } from "../figures";
import { findMe, shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { Gauge } from "./Gauge";
import { PowerGauge } from "./PowerGauge";
import { useMoment } from "./useMoment";

/** Health, power and fuel. */
export function Gauges({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const accountId = useBattle((battle) => battle.accountId);
  // Read from the moment and not from game directly. A spectator has no entry among the players,
  // and the bar then stands at 0.
  const health = useMoment(game).players.find((player) => player.accountId === accountId)?.hp ?? 0;
  const fuel = useBattle((battle) => findMe(battle)?.fuel ?? 0);
  // shownTank supplies a kind even where findMe has no tank to offer, so the maxima are there when
  // the values fall back to 0.
  const { hp, move } = tankKinds[useBattle(shownTank)];
  return (
    <>
      <Gauge
        className="tank-gauge-health"
        label="ENERGY"
        name={t("체력")}
        value={displayTenths(health)}
        max={displayTenths(hp)}
      />
      <PowerGauge />
      <Gauge className="tank-gauge-fuel" label="MOVE" name={t("이동 연료")} value={fuel} max={move} />
    </>
  );
}
