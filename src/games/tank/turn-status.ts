/*
 * Puts a battle into words for one person: its present phase, what the last shot did and how it
 * ended. The functions read the given state, change nothing and keep nothing between calls.
 * `turnStatus` also depends on `now`, and the order of its checks matters because the first that
 * fits wins.
 */
import type { TankBattleState } from "../../contracts/tank-battle";
import type { Translate } from "../../language/translate";
import { displayTenths } from "./figures";
import { namePlayer } from "./name-player";
import { impactFeedback } from "./playback/impact-feedback";
import { isShotPlaying } from "./playback/timeline";

interface TurnStatus {
  mode: "lobby" | "resolving" | "finished" | "mine" | "waiting" | "spectator";
  title: string;
  hint: string;
}

/** What is happening now, in one line for the person who looks at it, and what they may do. */
export function turnStatus(
  game: TankBattleState | null,
  accountId: string,
  now: number,
  t: Translate,
): TurnStatus {
  if (!game || game.status === "lobby") return { mode: "lobby", title: t("대전 준비"), hint: "" };
  // Stands before the check for a finished game, because the state may already say so while the
  // last shell is in the air.
  if (isShotPlaying(game, now)) {
    const { shooterId, playersBefore } = game.shot;
    // The name comes from the players as they were before the shot; if the shooter is not among
    // them, a general word stands in.
    const shooter = playersBefore.find((player) => player.accountId === shooterId);
    const name = shooter ? namePlayer(shooter, t) : t("플레이어");
    return {
      mode: "resolving",
      title: t(`${name} 님의 포격 중`, `${name} is firing`),
      hint: t("포탄이 도착하면 다음 차례가 시작됩니다."),
    };
  }
  if (game.status === "finished") {
    return { mode: "finished", title: t("대전 종료"), hint: t("최종 결과를 확인하세요.") };
  }

  const seat = game.players.find((player) => player.accountId === accountId);
  const current = game.players[game.turn];
  const name = current ? namePlayer(current, t) : t("플레이어");
  // Checked before the clock, so those without a seat or hp read the same between turns as during
  // them.
  if (!seat || seat.hp <= 0) {
    return {
      mode: "spectator",
      title: seat ? t("탈락 · 관전 중") : t("관전 중"),
      hint: t(
        `${name} 님의 차례 · 대전이 끝날 때까지 볼 수 있습니다.`,
        `${name}’s turn · you can watch until the battle ends.`,
      ),
    };
  }
  // A turn includes `readyAt` but not `deadline`: at exactly the deadline nobody may act any more.
  if (now < game.readyAt || now >= game.deadline) {
    return { mode: "resolving", title: t("차례 전환 중"), hint: t("잠시 기다려 주세요.") };
  }
  // Comparing the objects is enough, since both come from `game.players`.
  if (seat === current) {
    return {
      mode: "mine",
      title: t("내 차례입니다!"),
      hint: t("무기를 선택하고 Space를 눌러 발사하세요."),
    };
  }
  return {
    mode: "waiting",
    title: t("상대 차례입니다"),
    hint: t(
      `${name} 님이 조준 중 · 각도와 무기를 미리 선택할 수 있습니다.`,
      `${name} is aiming · choose your angle and weapon meanwhile.`,
    ),
  };
}

/** Whom the last shot hurt, and by how much; nothing for one that moved its own tank. */
export function shotOutcome(game: TankBattleState, t: Translate): string {
  const { shot } = game;
  if (!shot || shot.teleport) return "";
  const hits = shot.paths.flatMap((_, index) => impactFeedback(game, index).hits);
  const lines = shot.playersBefore.flatMap((player) => {
    const own = hits.filter(({ accountId }) => accountId === player.accountId);
    // Damage is added up over all shells before it is converted: 12.5 and 17.5 make 30, shown as
    // 300. Whoever ends up with 0 is left out.
    const damage = displayTenths(own.reduce((sum, hit) => sum + hit.damage, 0));
    if (damage === 0) return [];
    const name = namePlayer(player, t);
    const line = t(`${name} 님 피해 ${damage}`, `${name} takes ${damage} damage`);
    return own.some(({ killed }) => killed) ? `${line} · ${t("탈락")}` : line;
  });
  // With nobody listed the joined text is empty, and the fallback takes over.
  return lines.join(", ") || t("아무도 맞지 않았습니다.");
}

interface BattleResult {
  title: string;
  label: "VICTORY" | "DEFEAT" | "RESULT" | "DRAW";
  tone: "win" | "loss" | "draw";
}

/** How a battle ended for the person who looks at it. */
export function battleResult(game: TankBattleState, accountId: string, t: Translate): BattleResult {
  // No winner means a draw for everyone, onlookers included, so this comes before the seat is
  // looked up.
  if (!game.winnerId) return { title: t("무승부"), label: "DRAW", tone: "draw" };
  if (!game.players.some((player) => player.accountId === accountId)) {
    return { title: t("대전 종료"), label: "RESULT", tone: "draw" };
  }
  // The list lets several players win together; without it the single `winnerId` counts.
  const winners = game.gdd?.winners ?? [game.winnerId];
  return winners.includes(accountId)
    ? { title: t("승리했습니다!"), label: "VICTORY", tone: "win" }
    : { title: t("패배했습니다"), label: "DEFEAT", tone: "loss" };
}
