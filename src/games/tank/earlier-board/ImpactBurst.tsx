/*
 * Draws an impact around the origin, all of it worked out from its age. Fire, rays and flash run
 * on a time that starts after the hold, while dust and fragments follow the age itself. The kind
 * chooses between a star with metal sparks and a plain flash with clods of earth. Angles and
 * speeds come from the number of each piece and not from chance, so a piece keeps its course from
 * frame to frame.
 */
import type { ImpactFeedback } from "../playback/impact-feedback";
import { impactMs } from "./earlier-scene";

interface ImpactBurstProps {
  /** Milliseconds since the impact. */
  age: number;
  feedback: ImpactFeedback;
  /** Of the shell. */
  colour: string;
}

const rayCount = 13;

/** The longer points reach 45 from the middle. */
const star = Array.from({ length: 14 }, (_, point) => {
  // Fourteen steps of π/7 make one full round, and the quarter turn taken off puts the first point
  // at the top.
  const turn = (point * Math.PI) / 7 - Math.PI / 2;
  const reach = point % 2 === 0 ? 45 : 21;
  // Point 0 becomes "M0 -45" and point 1, on the short reach, "L9 -19".
  return `${point === 0 ? "M" : "L"}${Math.round(Math.cos(turn) * reach)} ${Math.round(Math.sin(turn) * reach)}`;
}).join("");

/** Fire, dust and whatever flies about where a shell has struck. */
export function ImpactBurst({ age, feedback, colour }: ImpactBurstProps) {
  const { radius, kind, strength, hold } = feedback;
  const isHit = kind === "hit";
  // The burst waits while the field stands still.
  const sinceHold = Math.max(0, age - hold);
  // Fast at first and slow at the end: halfway, at 80 ms, it is already 1 − 0.5³ = 0.875. It stays
  // at 1 from 160 ms on.
  const expansion = 1 - (1 - Math.min(1, sinceHold / 160)) ** 3;
  const flash = Math.max(0, 1 - sinceHold / 180);
  // The ground ring widens from half the radius to twice the radius. The star is scaled by radius
  // / 45, which makes its longer points reach exactly the radius.
  return (
    <>
      <radialGradient id="tank-blast-shade">
        <stop stopColor="#1b2230" />
        <stop offset="1" stopColor="#1b2230" stopOpacity="0" />
      </radialGradient>
      <ellipse rx={3 * radius} ry={2.5 * radius} fill="url(#tank-blast-shade)" opacity={0.65 * flash} />
      <ellipse
        className="tank-ground-shock"
        cy="5"
        rx={radius * (0.5 + 1.5 * expansion)}
        ry={10 + 17 * expansion}
        fill="none"
        stroke={isHit ? "#ffd46a" : "#d9bd8a"}
        strokeWidth={10 * Math.max(0, 1 - age / 440)}
        opacity={Math.max(0, 1 - age / 480)}
      />
      <circle
        r={radius * (0.75 + 0.65 * expansion)}
        fill="url(#tank-blast)"
        opacity={Math.max(0, 1 - sinceHold / 430)}
      />
      {age < 320 && (
        <g className="tank-impact-rays" strokeLinecap="round" opacity={Math.max(0, 1 - sinceHold / 250)}>
          {Array.from({ length: rayCount }, (_, ray) => {
            // The rays move outwards with the burst, from 0.65 to 1.15 of the radius.
            const from = radius * (0.65 + 0.5 * expansion);
            // Every third ray is thick and in the shell's colour. It is also the shortest, at 17
            // against 29 and 41.
            const isBold = ray % 3 === 0;
            return (
              <path
                // biome-ignore lint/suspicious/noArrayIndexKey: a ray is its number
                key={ray}
                d={`M${from} 0h${17 + 12 * (ray % 3)}`}
                transform={`rotate(${(ray * 360) / rayCount})`}
                stroke={isBold ? colour : "#fff3c4"}
                strokeWidth={isBold ? 5 : 3}
              />
            );
          })}
        </g>
      )}
      {flash > 0 && !isHit && (
        <ellipse cy={-0.2 * radius} rx={0.48 * radius} ry={0.75 * radius} fill="#fff8dc" opacity={flash} />
      )}
      {flash > 0 && isHit && (
        <g className="tank-hit-flash" transform={`scale(${radius / 45})`} opacity={flash}>
          <path d={star} fill="#fff8dc" stroke="#ffab2e" strokeWidth="3" strokeLinejoin="round" />
          {age < 75 && (
            <g fill="none" strokeWidth="2.5" opacity="0.65">
              <circle cx="-4" r="27" stroke="#4ee6f2" />
              <circle cx="4" r="27" stroke="#ff6fb0" />
            </g>
          )}
        </g>
      )}
      <Dust age={age} radius={radius} rise={isHit ? 50 : 35} />
      <Fragments age={age} strength={strength} isHit={isHit} />
    </>
  );
}

/**
 * Eight puffs that drift apart, rise and grow while they fade.
 */
function Dust({ age, radius, rise }: { age: number; radius: number; rise: number }) {
  // Reaches 1 when the impact is over, and by then the dust is fully transparent.
  const share = age / impactMs;
  return (
    <g className="tank-impact-dust" opacity={0.65 * Math.max(0, 1 - share)}>
      {Array.from({ length: 8 }, (_, puff) => {
        // Puffs alternate between left and right. Odd ones go right and are dark, even ones go
        // left and are light.
        const side = puff % 2 === 1 ? 1 : -1;
        return (
          <ellipse
            // biome-ignore lint/suspicious/noArrayIndexKey: a puff is its number
            key={puff}
            cx={side * (12 + 6 * puff + 0.75 * share * radius)}
            cy={-8 - rise * share - 9 * (puff % 3)}
            rx={9 + 5 * (puff % 3) + 22 * share}
            ry={7 + 18 * share}
            fill={side === 1 ? "#5b4638" : "#c7a982"}
          />
        );
      })}
    </g>
  );
}

/** Sparks of metal from a tank, clods from the ground. */
function Fragments({ age, strength, isHit }: { age: number; strength: number; isHit: boolean }) {
  // Flight time in units of 850 ms, so a speed is the distance covered in that time.
  const time = age / 850;
  return (
    <g
      className={isHit ? "tank-metal-spark" : "tank-earth-fragment"}
      opacity={Math.max(0, 1 - age / impactMs)}
    >
      {Array.from({ length: isHit ? 13 : 21 }, (_, fragment) => {
        // Angles run from 1.06π to about 1.87π. Since y grows downwards, all of them point up.
        // Clods from number 13 on repeat the first directions.
        const turn = Math.PI * (1.06 + ((fragment % 13) / 13) * 0.88);
        // Spreads the speeds between 70 and 184 before strength is applied. Clods 0 and 13 share a
        // direction but get 70 and 91, so they separate.
        const speed = (70 + ((37 * fragment) % 115)) * strength;
        const x = Math.cos(turn) * speed * time;
        // The square of the time pulls the pieces down again after they have risen.
        const y = Math.sin(turn) * speed * time + 115 * time ** 2;
        // Of a hit, every third piece is a solid chip and the others are glowing lines. Earth has
        // no sparks.
        const isSpark = isHit && fragment % 3 !== 0;
        return (
          <path
            // biome-ignore lint/suspicious/noArrayIndexKey: a fragment is its number
            key={fragment}
            d={isSpark ? "M0 0h15" : "M-4 2L-2 -4L4 -3L3 3Z"}
            transform={`translate(${x} ${y}) rotate(${31 * fragment + 0.2 * age})`}
            fill="#6b5140"
            stroke={isSpark ? (fragment % 2 === 0 ? "#ffab2e" : "#fff3c4") : "none"}
            strokeWidth="2.5"
            strokeLinecap="round"
          />
        );
      })}
    </g>
  );
}
