import "./TeamCards.css";
import type { MiniGameTeam } from "../../../contracts/mini-games";
import { cssValues, getMiniGameColor } from "../../palette";

/** Who plays with whom. */
export function TeamCards({ teams }: { teams: readonly MiniGameTeam[] }) {
  return (
    <ul className="mini-game-teams">
      {teams.map(({ name, members }, index) => (
        <li
          key={name}
          style={cssValues({
            "--mini-game-color": getMiniGameColor(index),
            "--mini-game-delay": `${index * 100}ms`,
          })}
        >
          <strong>{name}</strong>
          <ul>
            {members.map(({ id, displayName }) => (
              <li key={id}>{displayName}</li>
            ))}
          </ul>
        </li>
      ))}
    </ul>
  );
}
