/*
 * Places one tank at its field position and draws its body, muzzle flash, shield, name, health
 * bar, turn marker and speech in that local frame. The pose is worked out by poseTank, and the
 * transforms here only apply it. Body and flash share the same lean, while name, bar and marker
 * stay outside it and so remain upright on a slope.
 */
import type { TankBands, TankPlayer } from "../../../contracts/tank-battle";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { tankKinds } from "../engine/tank-kinds";
import { TankDrawing } from "../sprites/TankDrawing";
import { nameTank } from "./name-rows";
import type { Scene } from "./scene";
import { type Aim, poseTank } from "./tank-pose";

interface BattlefieldTankProps {
  scene: Scene;
  bands: TankBands;
  tank: TankPlayer;
  /** Of the viewer's tank. */
  aim: Aim;
  /** How far above the others its name stands. */
  nameRow: number;
}

/** A tank on the field with all that is told about it there. */
export function BattlefieldTank({ scene, bands, tank, aim, nameRow }: BattlefieldTankProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { game, clock, isReplaying } = scene;
  // hp sets the look: above 0 the tank is opaque, or 0.25 in fog; otherwise it is 0.3 whether
  // fogged or not. The bar is 70 wide at the full hp of its kind, so half of that gives 35.
  const { accountId, hp } = tank;
  const { isMine, isShooter, isFogged, isStruck, angle, direction, tilt, recoil, bob } = poseTank(
    scene,
    bands,
    tank,
    aim,
  );
  // A replay marks nobody, and a turn without a player gives undefined, which matches no account.
  const isOnTurn = !isReplaying && game.players[game.turn]?.accountId === accountId;
  // Turns about a point 12 above the tank's origin. SVG turns clockwise for positive angles, hence
  // the minus.
  const lean = `rotate(${-tilt} 0 -12)`;
  // Recoil pushes against the facing: direction 1 with recoil 4 shifts by -4.
  const body = `translate(${-direction * recoil} ${bob}) scale(1.05)${hp > 0 ? "" : " rotate(18)"}`;
  return (
    <g
      data-hp={hp}
      data-account={accountId}
      data-ground-tilt={tilt}
      transform={`translate(${tank.x} ${tank.y})`}
      opacity={hp > 0 ? (isFogged ? 0.25 : 1) : 0.3}
    >
      <g className={isStruck ? "tank-struck" : undefined} transform={body}>
        <g transform={lean}>
          <TankDrawing kind={tank.tank} angle={angle} direction={direction} showAim={isMine || isShooter} />
        </g>
      </g>
      {recoil > 0 && (
        <g transform={`${lean} scale(${direction} 1) rotate(${-angle})`}>
          <path d="M23 0L27 -11L33 -5L45 0L33 5L27 11Z" fill="#ffcf6b" />
          <path d="M23 0L28 -5L37 0L28 5Z" fill="#fff8dc" />
        </g>
      )}
      {tank.effects?.shield && (
        <circle r="40" fill="#8fd8ff" fillOpacity="0.22" stroke="#bfeaff" strokeWidth="3" />
      )}
      <text
        className="tank-board-text"
        y={-52 - 18 * nameRow}
        fontSize="16"
        fill={isMine ? "#ffffa3" : "#ffffff"}
      >
        {nameTank(scene, tank, t)}
      </text>
      <rect x="-36" y="-43" width="72" height="8" rx="2" fill="#1b2230" opacity="0.8" />
      <rect
        x="-35"
        y="-42"
        width={(70 * hp) / tankKinds[tank.tank].hp}
        height="6"
        rx="1"
        fill={isMine ? "#f5db71" : "#80d4bb"}
      />
      {isOnTurn && (
        <path
          d="M-8 -72H8L0 -62Z"
          fill={isMine ? "#fff180" : "#9ae7f5"}
          stroke="#1b2230"
          strokeWidth="1.5"
          strokeLinejoin="round"
        />
      )}
      {game.gdd.pings
        .filter((ping) => ping.accountId === accountId && ping.until > clock)
        .map(({ text }) => (
          <text key={text} className="tank-board-text" y="-94" fontSize="17" fill="#ffffff">
            {translateMessage(language, text)}
          </text>
        ))}
    </g>
  );
}
