/*
 * Draws one shell in flight as SVG. The sprite works out colour, turn and pulse from its props,
 * without timers or state, so the animation advances when the parent passes a new age. It then
 * hands these to the drawing that belongs to the tank. A teleport shot replaces that drawing
 * whatever the tank, and the glow of an amplified shell comes first in the group so that it lies
 * beneath.
 */
import type { ReactNode } from "react";
import type { TankAmmo, TankId, TankWeaponEffect } from "../../../contracts/tank-battle";
import { shellColour } from "./shell-colours";
import { Bolt } from "./shells/Bolt";
import { Boulder } from "./shells/Boulder";
import { CannonBall } from "./shells/CannonBall";
import { GasShell } from "./shells/GasShell";
import { IonShell } from "./shells/IonShell";
import { LaserShell } from "./shells/LaserShell";
import { Mine } from "./shells/Mine";
import { Pinwheel } from "./shells/Pinwheel";
import { PointedShell } from "./shells/PointedShell";
import { Rocket } from "./shells/Rocket";
import type { ShellProps } from "./shells/shell-props";
import { TeleportShell } from "./shells/TeleportShell";
import { WaterDrop } from "./shells/WaterDrop";

interface ProjectileSpriteProps {
  /** The shooter's, if it is known. */
  tank?: TankId;
  ammo?: TankAmmo;
  effect?: TankWeaponEffect;
  teleport?: boolean;
  /** Flies amplified. */
  boosted?: boolean;
  /** Milliseconds since the launch. */
  age?: number;
  /** Its number among the shells of the shot. */
  index?: number;
  /** Nothing turns or pulses. */
  reduced?: boolean;
}

/** A shell about its middle, flying to the right: each tank has two of its own. */
export function ProjectileSprite({
  tank,
  ammo = "basic",
  effect,
  teleport = false,
  boosted = false,
  age = 0,
  index = 0,
  reduced = false,
}: ProjectileSpriteProps) {
  const colour = shellColour(tank, ammo, effect, teleport);
  // Degrees, if the shell's drawing turns by them: 0.28 for each millisecond, with 120 more per
  // shell so that those of one shot do not turn in step. At age 100 the shell with index 1 has 28
  // + 120 = 148.
  const spin = reduced ? 0 : age * 0.28 + index * 120;
  // Swings between 0.9 and 1.1 about every 440 milliseconds, shifted by the index; 1 leaves the
  // size as it is.
  const pulse = reduced ? 1 : 1 + 0.1 * Math.sin(age / 70 + index);
  // Names the shell in the `data-projectile` attribute: teleport goes before the tank, and the
  // effect counts just when the tank is unknown.
  const name = teleport ? "teleport" : (tank ?? effect ?? "shell");
  return (
    <g
      data-projectile={`${name}-${ammo}`}
      data-boosted={boosted}
      stroke="#2b303d"
      strokeWidth="1.5"
      strokeLinejoin="round"
    >
      {boosted && (
        <g fill="#ffc247" stroke="none">
          <ellipse rx="24" ry="20" opacity="0.28" />
          <ellipse rx="18" ry="15" opacity="0.38" />
        </g>
      )}
      {teleport ? (
        <TeleportShell colour={colour} />
      ) : (
        drawShell(tank, { isSpecial: ammo === "special", colour, spin, pulse, index })
      )}
    </g>
  );
}

/**
 * Picks the drawing by tank; ammo does not choose it but reaches it as `isSpecial`.
 */
function drawShell(tank: TankId | undefined, shell: ShellProps): ReactNode {
  switch (tank) {
    case "mortar":
      return <Boulder {...shell} />;
    case "sniper":
      return <Bolt {...shell} />;
    case "cannon":
      return <CannonBall {...shell} />;
    case "scout":
      return <PointedShell {...shell} />;
    case "bulwark":
      return <GasShell {...shell} />;
    case "digger":
      return <Mine {...shell} />;
    case "missile":
    case "twin":
    case "super":
      // Three tanks share this drawing, so it is also told which one fired.
      return <Rocket tank={tank} {...shell} />;
    case "laser":
      return <LaserShell {...shell} />;
    case "ion":
      return <IonShell {...shell} />;
    case "poseidon":
      return <WaterDrop {...shell} />;
    case "secwind":
      return <Pinwheel {...shell} />;
    default:
      // Used when the tank is unknown: a plain dart with its tip at x = 14, pointing right like
      // the others.
      return <path d="M14 0L5 -5H-12L-8 0L-12 5H5Z" fill={shell.colour} />;
  }
}
