import "./WinnerList.css";
import type { MiniGameParticipant } from "../../../contracts/mini-games";
import { Icon } from "../../../ui/Icon";
import { cssValues } from "../../palette";

interface WinnerListProps {
  winners: readonly MiniGameParticipant[];
  /** Below a picture that has said it already. */
  compact?: boolean;
}

/** The lucky ones, one after the other. */
export function WinnerList({ winners, compact = false }: WinnerListProps) {
  return (
    <ul className={compact ? "mini-game-winners compact" : "mini-game-winners"}>
      {winners.map(({ id, displayName }, index) => (
        <li key={id} style={cssValues({ "--mini-game-delay": `${index * 120}ms` })}>
          <Icon name="star" size={compact ? 18 : 20} filled />
          <strong>{displayName}</strong>
        </li>
      ))}
    </ul>
  );
}
