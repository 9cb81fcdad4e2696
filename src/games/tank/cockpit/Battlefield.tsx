/*
 * Shows the playing field as one focusable section with the wind, the turn order, the notices and,
 * once due, the result laid over it. The game decides which board is drawn: one with rules gets
 * BattlefieldBoard, which can also change the angle, and any other gets EarlierBoard, which is
 * given no way to do so. Both boards receive the same aim, taken from the battle session, while
 * the charge is read from tankControls.
 */
import "./Battlefield.css";
import { useEffect } from "react";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { BattlefieldBoard } from "../battlefield/BattlefieldBoard";
import { isCharging, tankControls } from "../controls/controls";
import { EarlierBoard } from "../earlier-board/EarlierBoard";
import { isRulesGame } from "../engine/game";
import { hudWindRound } from "../playback/timeline";
import { setAngle } from "../session/aiming";
import { isResultShown } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { WindBanner } from "../wind/WindBanner";
import { BattleNotice } from "./BattleNotice";
import { focusField } from "./focus-field";
import { PowerReadout } from "./PowerReadout";
import { ResultCard } from "./ResultCard";
import { TurnOrder } from "./TurnOrder";

/** The field with what is told above it; while it has the focus, every key plays. */
export function Battlefield({ game }: { game: TankBattleState }) {
  const core = useCore();
  const t = useTranslate();
  // The identity selector takes the whole battle, since nearly all its fields go on to the boards,
  // the moving clock among them.
  const { accountId, angle, power, powerTarget, direction, ammo, item, now } = useBattle((battle) => battle);
  const hasResult = useBattle(isResultShown);
  const charging = useFeatureState(tankControls, isCharging);
  const isPlaying = game.status === "playing";
  // Runs on mount and when isPlaying flips, not on each update of the game. A new turn within a
  // running battle therefore does not pull the focus out of a field in which someone is typing.
  useEffect(() => {
    if (isPlaying) focusField();
  }, [isPlaying]);

  // Shared by both boards. BattlefieldBoard gets game once more after the spread, because only the
  // direct use carries the type that isRulesGame has narrowed.
  const aim = { game, accountId, angle, direction, now };
  return (
    <section
      className="tank-field"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: it takes the keys that play
      tabIndex={0}
      aria-label={t("전장 키보드 조작")}
      onPointerDown={({ target }) => {
        // A press on the field brings the keys back to it, except on controls that need the focus
        // themselves: the power input or the buttons of the result card would otherwise lose it at
        // once.
        if (target instanceof Element && !target.closest("input, select, button, [role=slider]"))
          focusField();
      }}
    >
      {isRulesGame(game) ? (
        <BattlefieldBoard
          {...aim}
          game={game}
          power={powerTarget ?? power}
          ammo={ammo}
          item={item}
          onAim={(aimed) => {
            // While a shot is charging, the angle stays as it was when the charge began; aiming on
            // the board is dropped, not queued.
            if (!charging) setAngle(core, aimed);
          }}
        />
      ) : (
        <EarlierBoard {...aim} />
      )}
      <WindBanner wind={hudWindRound(game, now).wind} />
      {isRulesGame(game) && <PowerReadout game={game} />}
      <TurnOrder game={game} />
      <BattleNotice game={game} />
      {hasResult && <ResultCard game={game} />}
    </section>
  );
}
