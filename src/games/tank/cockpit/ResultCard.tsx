/*
 * Closes a battle with its result: title, notice and the players by health left, followed by the
 * ways on. Returning to the choice of tank and opening the replay are patches to battleState,
 * while the last button closes the surrounding dialog. The title and tone come from battleResult
 * as seen by the viewer's account.
 */
import "./ResultCard.css";
import { useEffect, useRef } from "react";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useDialogClose } from "../../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isAlive, isRulesGame } from "../engine/game";
import { displayTenths } from "../figures";
import { namePlayer } from "../name-player";
import { translateNotice } from "../notices";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";
import { TankDrawing } from "../sprites/TankDrawing";
import { battleResult } from "../turn-status";

/** How the battle ended, and where to go from there. */
export function ResultCard({ game }: { game: TankBattleState }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const close = useDialogClose();
  const heading = useRef<HTMLHeadingElement>(null);
  // Moves the focus to the title once, on mount, so that a screen reader starts there and keys no
  // longer go to the field. The heading can take it because of its tabIndex of -1, which keeps it
  // out of the tab order. Without preventScroll the page might jump to the card.
  useEffect(() => heading.current?.focus({ preventScroll: true }), []);

  // Serves both the result and the list, in which the viewer's own row is marked.
  const accountId = useBattle((battle) => battle.accountId);
  const { title, label, tone } = battleResult(game, accountId, t);
  // A spectator is not among the players, so the drawing needs a kind to fall back on.
  const tank = game.players.find((player) => player.accountId === accountId)?.tank ?? "scout";
  // The players are sorted into a copy, because toSorted leaves game.players untouched; the index
  // game.turn points into that array. The most health comes first, and equal values keep their
  // order. Returning patches both ids with that of this game, and the replay is offered only for
  // games with rules.
  return (
    <section className={`tank-result ${tone}`} aria-labelledby="tank-result-title">
      <svg viewBox="-46 -50 92 74" aria-hidden="true">
        <TankDrawing kind={tank} />
      </svg>
      <p className="tank-result-label">{label}</p>
      <h3 ref={heading} id="tank-result-title" tabIndex={-1}>
        {title}
      </h3>
      <p>{translateNotice(language, game.notice)}</p>
      <ol>
        {game.players
          .toSorted((one, other) => other.hp - one.hp)
          .map((player) => (
            <li key={player.accountId}>
              <span>
                {namePlayer(player, t)}
                {player.accountId === accountId && ` · ${t("나")}`}
              </span>
              <span>
                {isAlive(player)
                  ? t(`남은 체력 ${displayTenths(player.hp)}`, `${displayTenths(player.hp)} health left`)
                  : t("탈락")}
              </span>
            </li>
          ))}
      </ol>
      <div className="tank-result-actions">
        <Button
          kind="primary"
          onClick={() => battleState.patch(core, { returnedFromId: game.id, supersededId: game.id })}
        >
          {t("탱크 선택으로")}
        </Button>
        {isRulesGame(game) && (
          <Button onClick={() => battleState.patch(core, { isReplayOpen: true })}>
            {t("리플레이 보기 · 검증")}
          </Button>
        )}
        <Button kind="quiet" onClick={close}>
          {t("결과 확인 후 닫기")}
        </Button>
      </div>
    </section>
  );
}
