/*
 * Stacks what concerns the choice of a shot, from the ammunition down to its cost. The parts are
 * not wired to each other here: they meet in the battle session, where a choice made in one is
 * read by the others.
 */
import "./WeaponPanel.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { isRulesGame } from "../engine/game";
import { AmmoStrip } from "./AmmoStrip";
import { DelayLine } from "./DelayLine";
import { Inventory } from "./Inventory";
import { PowerTarget } from "./PowerTarget";
import { TypedPower } from "./TypedPower";
import { WeaponDetails } from "./WeaponDetails";

/** What is fired, and what it will do. */
export function WeaponPanel({ game }: { game: TankBattleState }) {
  // Items and typed power belong to games with rules. The rest, the marked target included, is
  // shown for both kinds.
  const hasRules = isRulesGame(game);
  return (
    <div className="tank-panel tank-weapon-panel">
      <AmmoStrip />
      {hasRules && <Inventory />}
      <WeaponDetails game={game} />
      {hasRules && <TypedPower />}
      <DelayLine game={game} />
      <PowerTarget />
    </div>
  );
}
