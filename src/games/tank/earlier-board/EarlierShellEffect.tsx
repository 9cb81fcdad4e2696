/*
 * Draws one path of a shot: the flash at the muzzle, the shell with its trail, and the impact. The
 * elapsed time of the scene, set against the launch and impact times of the path, decides which of
 * these can be seen. The flying shell and the impact feedback are looked up separately, and both
 * are matched by the index of the path.
 */
import type { TankShotPath } from "../../../contracts/tank-battle";
import { findFlyingShells } from "../playback/flying-shells";
import { pathTimes } from "../playback/timeline";
import { ProjectileSprite } from "../sprites/ProjectileSprite";
import { shellColour } from "../sprites/shell-colours";
import { type EarlierScene, impactMs } from "./earlier-scene";
import { ImpactBurst } from "./ImpactBurst";
import { MuzzleFlash } from "./MuzzleFlash";
import { TeleportArrival } from "./TeleportArrival";

interface EarlierShellEffectProps {
  scene: EarlierScene;
  path: TankShotPath;
  /**
   * The place in shot.paths. Times, shells and impacts are found by it, so it must not come from a
   * filtered or sorted list.
   */
  index: number;
}

/** A shell from the muzzle to the smoke that it leaves. */
export function EarlierShellEffect({ scene, path, index }: EarlierShellEffectProps) {
  const { game, elapsed, isMotionReduced, viewHeight } = scene;
  const { shot } = game;
  if (!shot) return null;
  const { launch, impact } = pathTimes(shot, index);
  // A path with a stage stays hidden until its impact, and it gets no muzzle flash either.
  if (elapsed < (path.stage ? impact : launch)) return null;

  const { ammo = "basic", teleport, playersBefore, shooterId } = shot;
  // If the shooter is not found, the tank is undefined and the colour follows from the effect.
  const tank = playersBefore.find(({ accountId }) => accountId === shooterId)?.tank;
  const colour = shellColour(tank, ammo, path.effect ?? "blast", teleport);
  // Undefined when this path has no shell in the air, which also removes the trail.
  const shell = findFlyingShells(shot, elapsed).find((flying) => flying.index === index);
  // With a boostIndex of 20, a shell that has passed 19 points is still plain and one that has
  // passed 20 is boosted. A missing shell counts as Infinity, so a boosted path keeps its mark
  // after landing.
  const isBoosted = typeof path.boostIndex === "number" && (shell?.passed ?? Infinity) >= path.boostIndex;
  const age = elapsed - impact;
  // The scene keeps only recent impacts that have a point, so there may be no feedback, and then
  // no burst is drawn.
  const feedback = scene.impacts.find((seen) => seen.index === index)?.feedback;
  // The trail takes up to 13 points of the path and ends at the shell itself: with 30 passed it
  // runs from point 18 to point 30, and Math.max keeps the start at 0 for a young shell. The ion
  // beam is as long as the view is high, so it leaves the top from any impact in sight.
  return (
    <g className="tank-shell-effect" data-boosted={isBoosted}>
      {!path.stage && !teleport && <MuzzleFlash points={path.points} age={elapsed - launch} />}
      {shell && (
        <>
          <polyline
            points={[...path.points.slice(Math.max(0, shell.passed - 12), shell.passed + 1), shell]
              .map(({ x, y }) => `${x},${y}`)
              .join(" ")}
            fill="none"
            stroke={colour}
            strokeWidth="4"
            strokeLinecap="round"
            strokeLinejoin="round"
            opacity="0.75"
          />
          <g transform={`translate(${shell.x} ${shell.y})`}>
            {isBoosted && (
              <>
                <circle r="17" fill="#ffc247" opacity="0.5" />
                <text className="tank-earlier-text strong" y="-26" fontSize="14">
                  +30%
                </text>
              </>
            )}
            <g transform={`rotate(${shell.heading})`}>
              <ProjectileSprite
                tank={tank}
                ammo={ammo}
                effect={path.effect ?? "blast"}
                teleport={teleport}
                boosted={isBoosted}
                age={shell.age}
                index={index}
                reduced={isMotionReduced}
              />
            </g>
          </g>
        </>
      )}
      {path.impact && feedback && age < impactMs && (
        <g
          className={teleport ? "tank-teleport-effect" : "tank-impact-effect"}
          data-kind={feedback.kind}
          data-strength={feedback.strength}
          transform={`translate(${path.impact.x} ${path.impact.y})`}
        >
          {path.effect === "ion" && !teleport && (
            <g strokeLinecap="round">
              <path d={`M0 0V${-viewHeight}`} stroke="#f4fdff" strokeWidth="13" />
              <path d={`M0 0V${-viewHeight}`} stroke="#5fe3ee" strokeWidth="6" />
            </g>
          )}
          {teleport ? (
            <TeleportArrival age={age} />
          ) : (
            <ImpactBurst age={age} feedback={feedback} colour={colour} />
          )}
        </g>
      )}
    </g>
  );
}
