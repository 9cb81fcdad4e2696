/*
 * Numbers the people in the order drawn. Places count from 1, while colours and delays use the
 * index from 0, so the entries follow one another at 0, 80 and 160 ms.
 */
import "./OrderList.css";
import type { MiniGameParticipant } from "../../../contracts/mini-games";
import { cssValues, getMiniGameColor } from "../../palette";

/** Who comes when. */
export function OrderList({ order }: { order: readonly MiniGameParticipant[] }) {
  return (
    <ol className="mini-game-order">
      {order.map(({ id, displayName }, index) => (
        <li
          key={id}
          style={cssValues({
            "--mini-game-color": getMiniGameColor(index),
            "--mini-game-delay": `${index * 80}ms`,
          })}
        >
          <span className="mini-game-order-place">{index + 1}</span>
          {displayName}
        </li>
      ))}
    </ol>
  );
}
