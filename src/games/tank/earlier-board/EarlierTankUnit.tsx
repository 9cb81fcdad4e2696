/*
 * Draws a tank with its turn marker, states, health bar, name and damage numbers. findHits
 * supplies the recent hits and poseEarlierTank the aim and recoil. The age of the latest hit
 * drives the knock, the flash, the draining health and the fading of a wreck. No animation state
 * is kept between frames, so everything follows from the scene.
 */
import type { TankPlayer } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { shortenName } from "../../short-name";
import { tankKinds } from "../engine/tank-kinds";
import { displayTenths } from "../figures";
import { namePlayer } from "../name-player";
import { TankDrawing } from "../sprites/TankDrawing";
import { type EarlierScene, findHits, poseEarlierTank } from "./earlier-scene";
import { legacyBoard, legacyTilt } from "./geometry";

interface EarlierTankUnitProps {
  scene: EarlierScene;
  tank: TankPlayer;
  /**
   * Counts from 0, and is shown plus one in front of other players' names.
   */
  seat: number;
}

/**
 * For so long the knock stays at full strength before it dies down.
 */
const hitStopMs = 85;
const barLength = 56;

/** A tank with all that is told about it and all that happens to it. */
export function EarlierTankUnit({ scene, tank, seat }: EarlierTankUnitProps) {
  const t = useTranslate();
  const { game, moment, isReplaying } = scene;
  const hits = findHits(scene, tank);
  // The last hit to land moves the tank and the bar, while every hit gets its own number below.
  const hit = hits.at(-1);
  // A destroyed tank is drawn only while a hit on it is recent, and disappears with that hit.
  if (tank.hp <= 0 && !hit) return null;

  const { angle, direction, recoil } = poseEarlierTank(scene, tank);
  const isMine = tank.accountId === scene.accountId;
  // The marker waits until the replay is over.
  const isOnTurn =
    game.status === "playing" && !isReplaying && game.players[game.turn]?.accountId === tank.accountId;
  const age = hit?.age ?? 0;
  const isDestroyed = tank.hp <= 0;
  // Full for the first 85 ms, then falling evenly to 0 at 315 ms. At 200 ms it is 1 − 115 / 230 =
  // 0.5.
  const shock = hit ? Math.max(0, 1 - Math.max(0, age - hitStopMs) / 230) : 0;
  // Damage of 35 gives a factor of 1.1, and from 70 upwards it stays at 1.6.
  const reaction = shock * Math.min(1.6, 0.6 + (hit?.damage ?? 0) / 70);
  // A wreck keeps turning by one degree every 28 ms. A living tank tips the way the hit pushes it
  // or, without a hit, backwards from its own shot.
  const turn = isDestroyed ? age / 28 : (hit?.direction ?? -direction) * (9 * reaction + 5 * recoil);
  const shift = `translate(${(hit?.direction ?? 1) * 9 * reaction} ${-5 * reaction})`;
  const { hp: fullHealth } = tankKinds[tank.tank];
  // Health still to drain from the bar. It holds for 170 ms and is gone after 600. A fall from 80
  // to 50 leaves 15 at 385 ms, so the orange bar then stands at 65.
  const lost = hit ? (hit.beforeHp - tank.hp) * Math.max(0, 1 - Math.max(0, age - 170) / 430) : 0;
  const toBar = (health: number) => (barLength * health) / fullHealth;
  // The filter removes whatever does not apply, including a rooted count of 0.
  const states = [
    tank.poisoned && t("중독"),
    tank.rooted && t(`이동 봉쇄 ${tank.rooted}회`, `held ${tank.rooted}×`),
    tank.tank === "secwind" && tank.hp <= fullHealth / 2 && t("분노 +50%"),
  ].filter(Boolean);
  // Only the inner groups carry the knock and the slope, so the bar and the texts stay upright.
  // The slope is negated because SVG turns clockwise, while a rise to the right counts as
  // positive.
  return (
    <g
      data-hp={tank.hp}
      data-recoiling={recoil > 0}
      data-hit-stop={hit !== undefined && age < hitStopMs}
      transform={`translate(${tank.x - direction * 13 * recoil} ${tank.y})`}
    >
      <ellipse cy="11" rx="31" ry="5" fill="#1b2230" opacity="0.3" />
      {isOnTurn && (
        <g fill={isMine ? "#ffe578" : "#ffd9c4"}>
          <ellipse
            cy="12"
            rx="38"
            ry="9"
            fill="none"
            stroke={isMine ? "#ffe578" : "#ffd9c4"}
            strokeWidth="3"
          />
          <path d="M-8 -96H8L0 -82Z" />
          <text className="tank-earlier-text on-turn" y="-104" fontSize="15">
            {isMine ? t("내 차례") : t("현재 차례")}
          </text>
        </g>
      )}
      <g
        className="tank-hit-reaction"
        opacity={isDestroyed ? Math.max(0, 1 - age / 750) : 1}
        transform={`${shift} rotate(${turn}) scale(${1 + 0.06 * reaction} ${1 - 0.08 * reaction})`}
      >
        <g
          className={hit && age < 105 ? "tank-earlier-flash" : undefined}
          transform={`rotate(${-legacyTilt(moment.terrain, tank.x)})`}
        >
          <TankDrawing kind={tank.tank} angle={angle} direction={direction} />
        </g>
      </g>
      {states.length > 0 && (
        <text className="tank-earlier-text" y="-48" fontSize="11">
          {states.join(" ")}
        </text>
      )}
      <rect x="-29" y="-60" width="58" height="6" fill="#1b2230" />
      {hit && (
        <rect
          className="tank-health-loss"
          x="-28"
          y="-59"
          width={toBar(tank.hp + lost)}
          height="4"
          fill="#ffb02e"
        />
      )}
      <rect
        x="-28"
        y="-59"
        width={toBar(tank.hp)}
        height="4"
        fill={tank.hp < 0.3 * fullHealth ? "#ff9479" : "#d7ee81"}
      />
      <text className="tank-earlier-text" y="-66" fontSize="12">
        {isMine ? t("나") : seat + 1} · {shortenName(namePlayer(tank, t), 8)}
      </text>
      {hits.map(({ age: hitAge, damage, killed }, index) => {
        // Numbers go to the side of the nearer edge, away from the middle of the field.
        const outwards = tank.x > legacyBoard.width / 2 ? 65 : -65;
        // Limited in field units and then made relative to the tank again: at 1000 the number
        // would stand at 1065, is held at 1035, and so gets 35.
        const x = Math.min(1035, Math.max(45, tank.x + outwards)) - tank.x;
        const highest = legacyBoard.height - scene.viewHeight + 72 - tank.y;
        // Rises by 0.05 per millisecond after the first 90, so it is at −104 after 290 ms, but not
        // beyond the highest line. Later hits stand 26 lower each, to keep them apart.
        const y = Math.max(highest, -94 - 0.05 * Math.max(0, hitAge - 90)) + 26 * index;
        // Starts 35% larger and settles within 160 ms.
        const size = (damage >= 30 ? 34 : 27) * (1 + 0.35 * Math.max(0, 1 - hitAge / 160));
        // The number is solid up to 700 ms and gone at 900, just when the scene drops the impact.
        return (
          <text
            // biome-ignore lint/suspicious/noArrayIndexKey: a hit is its place in the row
            key={index}
            className="tank-damage-number"
            x={x}
            y={y}
            fontSize={size}
            fill={killed ? "#ffd46a" : "#fff1cd"}
            opacity={Math.min(1, (900 - hitAge) / 200)}
          >
            {killed && "KO "}−{displayTenths(damage)}
          </text>
        );
      })}
    </g>
  );
}
