/*
 * Lists the players in the order of their delay, the fallen at the end, and marks whose turn it
 * is. Health and delay come from the moment being shown, while the turn comes from the game
 * itself. Games without rules also get a small map above the list.
 */
import "./TurnOrder.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { EarlierMinimap } from "../earlier-board/EarlierMinimap";
import { isAlive, isRulesGame } from "../engine/game";
import { tankKinds } from "../engine/tank-kinds";
import { namePlayer } from "../name-player";
import { isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";
import { useMoment } from "./useMoment";

/** Who is next: whoever has the least delay. */
export function TurnOrder({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const moment = useMoment(game);
  const accountId = useBattle((battle) => battle.accountId);
  const isShotOver = useBattle(({ now }) => !isShotPlaying(game, now));
  // Nobody is marked during a shot, because game.turn may already name the next player while the
  // board still shows the last one firing.
  const current = isShotOver ? game.players[game.turn]?.accountId : undefined;
  // The living come before the fallen, and within each group the smaller delay comes first. Living
  // players with 500 and 300 and a fallen one with 100 give 300, 500, OUT. The sorted copy leaves
  // the moment as it is.
  const players = moment.players.toSorted(
    (one, other) => Number(isAlive(other)) - Number(isAlive(one)) || one.delay - other.delay,
  );
  return (
    <section className="tank-radar" aria-label={t("미니맵과 턴 순서")}>
      {!isRulesGame(game) && <EarlierMinimap moment={moment} accountId={accountId} />}
      <ol aria-label={t("딜레이에 따른 턴 순서")}>
        {players.map((player) => (
          <li
            key={player.accountId}
            className={player.accountId === current ? "active" : undefined}
            aria-current={player.accountId === current ? "step" : undefined}
          >
            <span className="tank-radar-colour" style={{ background: tankKinds[player.tank].color }} />
            <span className="tank-radar-name">
              {namePlayer(player, t)}
              {player.accountId === accountId && ` · ${t("나")}`}
            </span>
            <span>{isAlive(player) ? player.delay : "OUT"}</span>
          </li>
        ))}
      </ol>
    </section>
  );
}
