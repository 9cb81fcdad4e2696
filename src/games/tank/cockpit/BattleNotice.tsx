/*
 * Shows the battle's latest notice as a live status line, followed by a remark for viewers who
 * have no tank or whose tank is out.
 */
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { isAlive } from "../engine/game";
import { translateNotice } from "../notices";
import { isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";
import { useMoment } from "./useMoment";

/** What has just happened. */
export function BattleNotice({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const language = useLanguage();
  const accountId = useBattle((battle) => battle.accountId);
  // The game already counts as finished while its last shot is still being played, so the notice
  // is held back until then to keep from giving away the result.
  const isEnding = useBattle(({ now }) => game.status === "finished" && isShotPlaying(game, now));
  // Taken from the moment being shown rather than from `game.players`, so the remark goes with the
  // playback.
  const me = useMoment(game).players.find((player) => player.accountId === accountId);
  return (
    <p className="tank-notice" role="status">
      {isEnding ? t("마지막 포탄의 결과를 확인하고 있습니다.") : translateNotice(language, game.notice)}
      {!me && ` · ${t("관전 중")}`}
      {me && !isAlive(me) && ` · ${t("탈락")}`}
    </p>
  );
}
