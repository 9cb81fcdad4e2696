import "./MiniGamePicture.css";
import type { MiniGame } from "./catalogue";

/** What a game looks like; the words beside it say the same. */
export function MiniGamePicture({ kind, size = 48 }: { kind: MiniGame["kind"]; size?: 48 | 112 }) {
  return (
    <img
      className="mini-game-picture"
      src={`/games/mini-games/${kind}.webp`}
      width={size}
      height={size}
      alt=""
      draggable={false}
    />
  );
}
