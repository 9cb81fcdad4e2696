/*
 * Shows each team as a card with its members, one card appearing 100 ms after the other. The raw
 * team name is the key and must be unique within a result; what people read is the name from
 * nameTeam.
 */
import "./TeamCards.css";
import type { MiniGameTeam } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { nameTeam } from "../../name-team";
import { cssValues, getMiniGameColor } from "../../palette";

/** Who plays with whom. */
export function TeamCards({ teams }: { teams: readonly MiniGameTeam[] }) {
  const t = useTranslate();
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
          <strong>{nameTeam(t, name)}</strong>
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
