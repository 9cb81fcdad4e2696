/**
 * Overlapping ellipses make up the cloud, with x as a share of its radius and y in field units.
 * The last three also get highlights, so their order matters.
 */
const puffs = [
  { x: -0.72, y: -14, size: 8 },
  { x: 0.74, y: -15, size: 8 },
  { x: -0.38, y: -20, size: 10 },
  { x: 0.4, y: -19, size: 10 },
  { x: 0, y: -18, size: 12 },
];

/** A cloud that breathes in time; at time 0 it stands still. */
export function PoisonCloud({ radius, clock }: { radius: number; clock: number }) {
  // From -1 to 1: outer puffs move sideways by up to about 1.5, the middle one only up and down.
  const breath = Math.sin(clock / 400);
  return (
    <g opacity="0.6">
      {puffs.map(({ x, y, size }) => (
        <ellipse
          key={x}
          cx={x * radius + 2 * breath * x}
          cy={y - breath}
          rx={radius * 0.3 + 2}
          ry={size}
          fill="#a8d84a"
        />
      ))}
      {puffs.slice(2).map(({ x, y, size }) => (
        <ellipse key={x} cx={x * radius - 2} cy={y - 3} rx={radius * 0.16} ry={size * 0.4} fill="#e4f7a6" />
      ))}
    </g>
  );
}
