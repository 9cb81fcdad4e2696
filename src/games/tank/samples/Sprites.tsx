/*
 * Draws one figure per tank kind, with the barrel at its highest angle and the basic and special
 * shells beneath, so that all can be compared at a glance.
 */
import { TankId } from "../../../contracts/tank-battle";
import { tankKinds } from "../engine/tank-kinds";
import { ProjectileSprite } from "../sprites/ProjectileSprite";
import { TankDrawing } from "../sprites/TankDrawing";
import "./Sprites.css";

/** Every tank with its two shells. */
export function Sprites() {
  // The view box spans y from -50 to 46, so shells at 32 stay inside it, below the tank's origin.
  return (
    <div className="sprite-samples">
      {TankId.options.map((tank) => (
        <figure key={tank}>
          <svg viewBox="-60 -50 120 96" aria-hidden="true">
            <TankDrawing kind={tank} angle={tankKinds[tank].maxAngle} />
            <g transform="translate(-24 32)">
              <ProjectileSprite tank={tank} />
            </g>
            <g transform="translate(34 32)">
              <ProjectileSprite tank={tank} ammo="special" boosted={tank === "super"} />
            </g>
          </svg>
          <figcaption>{tankKinds[tank].name}</figcaption>
        </figure>
      ))}
    </div>
  );
}
