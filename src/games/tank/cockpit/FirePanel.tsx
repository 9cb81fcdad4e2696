/*
 * Holds the skip button, the countdown and the fire button. Both buttons depend on mayAct;
 * skipping sends its action directly, while firing goes through tankControls, where a press begins
 * a charge and a release ends it. The same charging flag closes SKIP, changes the caption and
 * tells a key press whether it has to start or to stop.
 */
import "./FirePanel.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isCharging, pressControl, releaseControl, tankControls } from "../controls/controls";
import { sendTankAction } from "../session/actions";
import { mayAct, secondsLeft } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { turnStatus } from "../turn-status";
import { HoldButton } from "./HoldButton";

/** The time that is left, and the way to use it or to let it pass. */
export function FirePanel({ game }: { game: TankBattleState }) {
  const core = useCore();
  const t = useTranslate();
  // Needed for keyboard use of the fire button: a key press there cannot be held, so onKeyPress
  // works as a switch. The first press starts the charge, and the next one, finding it running,
  // releases it.
  const charging = useFeatureState(tankControls, isCharging);
  const isReady = useBattle(mayAct);
  const seconds = useBattle(secondsLeft);
  // Besides the caption, this guards the warning colour of the timer: it turns urgent from 5
  // seconds down, and only in the viewer's own turn.
  const mode = useBattle(({ accountId, now }) => turnStatus(game, accountId, now, t).mode);
  // Partial on purpose, since not all modes have a caption of their own. A mode that is absent
  // here falls back to the word for waiting in the button below.
  const captions: Partial<Record<typeof mode, string>> = {
    mine: charging ? t("놓으면 발사") : t("누르고 발사"),
    waiting: t("상대 차례"),
    spectator: t("관전 중"),
  };
  return (
    <div className="tank-panel tank-fire-panel">
      <Button
        small
        disabled={!isReady || charging}
        onClick={() => void sendTankAction(core, { type: "skip" })}
      >
        SKIP
      </Button>
      <p className={`tank-timer${mode === "mine" && seconds <= 5 ? " urgent" : ""}`} role="timer">
        {game.status === "finished" ? (
          <>
            <strong>END</strong> {t("대전 종료")}
          </>
        ) : (
          <>
            <strong>{seconds}</strong> {t("초")}
          </>
        )}
      </p>
      <HoldButton
        className={`tank-fire${charging ? " charging" : ""}`}
        control="Space"
        aria-label={t("발사")}
        data-tank-fire
        disabled={!isReady}
        onKeyPress={() => (charging ? releaseControl(core, "Space") : pressControl(core, "Space"))}
      >
        <strong>{captions[mode] ?? t("대기 중", "Waiting")}</strong>
        <span>SPACE</span>
      </HoldButton>
    </div>
  );
}
