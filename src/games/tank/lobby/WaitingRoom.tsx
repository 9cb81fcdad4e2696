/*
 * Shows the six seats of a battle and the code by which it is known. WaitingRoom reads the game
 * from the battle state and hands each Seat one player together with two facts a player does not
 * carry: whether teams are on, and whether this is the host. It draws nothing while there is no
 * game.
 */
import "./WaitingRoom.css";
import type { TankPlayer } from "../../../contracts/tank-battle";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { tankKinds } from "../engine/tank-kinds";
import { namePlayer } from "../name-player";
import { useBattle } from "../session/useBattle";

/**
 * Seats are listed rather than players, so that free ones get a row too. The "/6" in the heading
 * is written separately and has to match this length.
 */
const seats = [0, 1, 2, 3, 4, 5];

/** Who is there already, and how others come. */
export function WaitingRoom() {
  const t = useTranslate();
  const game = useBattle((battle) => battle.game);
  if (!game) return null;
  return (
    <section className="tank-waiting" aria-labelledby="tank-waiting-title">
      <h3 id="tank-waiting-title">
        {t("대기실")} {game.players.length}/6
      </h3>
      <p>
        {game.gdd && t(`대전 코드 ${game.gdd.code} · `, `Battle code ${game.gdd.code} · `)}
        {t("동료도 이 대화에서 /미니게임 → 탱크 대전을 열면 참여할 수 있어요.")}
      </p>
      <ol>
        {seats.map((seat) => (
          <li key={seat}>
            <Seat
              player={game.players[seat]}
              hasTeams={game.gdd?.options.teams ?? false}
              isHost={game.players[seat]?.accountId === game.hostId}
            />
          </li>
        ))}
      </ol>
    </section>
  );
}

interface SeatProps {
  player: TankPlayer | undefined;
  hasTeams: boolean;
  isHost: boolean;
}

/**
 * An empty seat has to return before tankKinds is read, since there is no tank to look up.
 */
function Seat({ player, hasTeams, isHost }: SeatProps) {
  const t = useTranslate();
  const language = useLanguage();
  if (!player) return <span className="tank-seat-empty">{t("동료를 기다리는 중")}</span>;
  const { name, color } = tankKinds[player.tank];
  // Parts that do not apply are false and drop out before the join, so a host without teams gets
  // three parts and no stray separator.
  const state = [
    player.randomTank ? t("랜덤 탱크") : translateMessage(language, name),
    player.ready ? t("준비 완료") : t("선택 중"),
    hasTeams && (player.team === 0 ? t("A 팀") : t("B 팀")),
    isHost && t("방장"),
  ];
  return (
    <>
      <span className="tank-seat-colour" style={{ background: color }} />
      <strong>{namePlayer(player, t)}</strong>
      <span className={player.ready ? "tank-seat-ready" : undefined}>
        {state.filter(Boolean).join(" · ")}
      </span>
    </>
  );
}
