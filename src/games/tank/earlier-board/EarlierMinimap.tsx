/*
 * Draws the whole field in small, with its ground and a dot for each living tank, from the moment
 * it is given.
 */
import { useTranslate } from "../../../language/useTranslate";
import { isAlive } from "../engine/game";
import { tankKinds } from "../engine/tank-kinds";
import type { ShotMoment } from "../playback/shot-moment";
import { legacyBoard } from "./geometry";

const { width, height, step } = legacyBoard;

export function EarlierMinimap({ moment, accountId }: { moment: ShotMoment; accountId: string }) {
  const t = useTranslate();
  const ground = moment.terrain.map((row, index) => `${index * step},${row}`).join(" ");
  // The view box is the full field, so positions need no conversion and the size of the element
  // sets the scale. The viewer's dot is yellow whatever the tank, and others take the colour of
  // their kind.
  return (
    <svg
      className="tank-earlier-minimap"
      viewBox={`0 0 ${width} ${height}`}
      role="img"
      aria-label={t("전체 전장 미니맵")}
    >
      <polygon points={`0,${height} ${ground} ${width},${height}`} fill="#a08457" />
      {moment.players.filter(isAlive).map((player) => (
        <circle
          key={player.accountId}
          cx={player.x}
          cy={player.y - 12}
          r="16"
          fill={player.accountId === accountId ? "#ffe578" : tankKinds[player.tank].color}
        />
      ))}
    </svg>
  );
}
