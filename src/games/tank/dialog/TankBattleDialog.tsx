/*
 * Frames the whole game in one dialog and decides which view fills it. Opening it enters the
 * battle of the conversation, and from then on the shared battle state drives what is drawn:
 * loading first, then the lobby, or the battle once there is a game that has left it. A failure
 * and the footer stay around each of these views, and a replay is laid on top. A new battle or
 * status starts again at the top, with no control waiting for a key.
 */
import "./TankBattleDialog.css";
import { useEffect, useLayoutEffect, useRef } from "react";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useDialogClose } from "../../../core/navigation/DialogLayer";
import { useProductName, useTranslate } from "../../../language/useTranslate";
import { Loading } from "../../../ui/Loading";
import { ModalDialog } from "../../../ui/ModalDialog";
import { BattleView } from "../cockpit/BattleView";
import { controlPreferences } from "../controls/preferences";
import { LobbyView } from "../lobby/LobbyView";
import { ReplayViewer } from "../replay/ReplayViewer";
import { enterTankBattle } from "../session/enter";
import { isInLobby } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { TankDrawing } from "../sprites/TankDrawing";
import { BattleError } from "./BattleError";
import { BattleFooter } from "./BattleFooter";
import { PlayerCount } from "./PlayerCount";
import { SoundControls } from "./SoundControls";

/** The tank battle of a conversation, to play or to watch. */
export default function TankBattleDialog({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const t = useTranslate();
  const productName = useProductName();
  const close = useDialogClose();
  const content = useRef<HTMLDivElement>(null);
  const game = useBattle((battle) => battle.game);
  const isLoading = useBattle((battle) => battle.isLoading);
  const isLobby = useBattle(isInLobby);
  // While this is set, the key listener leaves the battle's controls and shortcuts alone.
  const isReplayOpen = useBattle((battle) => battle.isReplayOpen);
  const isColourSafe = useFeatureState(controlPreferences, ({ colourSafe }) => colourSafe);
  // Runs again for another conversation; what enterTankBattle returns is handed to React as the
  // cleanup.
  useEffect(() => enterTankBattle(core, conversationId), [core, conversationId]);

  // Changes with another battle or a new status, but not with the shots and moves in between.
  const part = `${game?.id} ${game?.status}`;
  // A layout effect scrolls before the browser paints, so the new view is never seen at the old
  // position.
  useLayoutEffect(() => {
    if (!part) return;
    content.current?.parentElement?.scrollTo({ top: 0 });
    // A key that is still to be chosen would take the first one that plays.
    controlPreferences.patch(core, { rebinding: undefined });
  }, [core, part]);

  const classes = ["tank-lab", isColourSafe && "tank-colour-safe", !isLobby && "tank-lab-classic"];
  // BattleView is keyed by the game, so nothing it keeps for itself carries over into the next
  // battle. The footer's key stays the same throughout the lobby, where open help remains open,
  // and changes with part after that, which closes it.
  return (
    <ModalDialog
      size="screen"
      className={classes.filter(Boolean).join(" ")}
      titleId="tank-lab-title"
      mark={
        <svg viewBox="-46 -46 92 72" aria-hidden="true">
          <TankDrawing kind="scout" />
        </svg>
      }
      eyebrow={`${productName} Arcade / 01`}
      title={`${t("탱크 대전")} TANK LAB`}
      headerEnd={
        <>
          <SoundControls />
          <PlayerCount />
        </>
      }
      closeLabel={t("탱크 대전 접기")}
      closeTitle={t("대전은 유지됩니다. /미니게임에서 다시 열 수 있습니다.")}
      focusesClose
      firm={!isLobby}
      onClose={close}
    >
      <div ref={content} className="tank-lab-content">
        <BattleError />
        {isLoading ? (
          <Loading text={t("전장을 준비하고 있어요…")} />
        ) : isLobby || !game ? (
          <LobbyView />
        ) : (
          <BattleView key={game.id} game={game} />
        )}
        {/* Help and settings lie over the field: a battle begins and ends without them. */}
        <BattleFooter key={isLobby ? "lobby" : part} />
      </div>
      {isReplayOpen && <ReplayViewer conversationId={conversationId} />}
    </ModalDialog>
  );
}
