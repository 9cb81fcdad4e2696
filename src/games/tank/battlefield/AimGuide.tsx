/*
 * Draws the path that `runFlight` computes for the current aim as a dashed line. The props beyond
 * `game` and `tank` are gathered into that aim. `memo` spares the computation while the props stay
 * the same, even if the board renders again.
 */
import { memo } from "react";
import type { TankPlayer } from "../../../contracts/tank-battle";
import { runFlight, type TankAim } from "../engine/flight";
import type { RulesGame } from "../engine/game";

interface AimGuideProps extends TankAim {
  game: RulesGame;
  tank: TankPlayer;
}

/** The whole flight of the shell that would leave now. */
export const AimGuide = memo(({ game, tank, ...aim }: AimGuideProps) => {
  const { points } = runFlight(game, tank, aim);
  return (
    <polyline
      data-power={aim.power}
      points={points.map(({ x, y }) => `${x},${y}`).join(" ")}
      fill="none"
      stroke="#d8ffb0"
      strokeWidth="2"
      strokeDasharray="4 8"
      opacity="0.9"
    />
  );
});
