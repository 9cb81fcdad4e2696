/** Tongues of fire side by side, up to 37 high. They lick in time; at time 0 they stand still. */
function drawTongues(radius: number, clock: number, size: number): string {
  const count = Math.max(3, Math.round(radius / 8));
  const half = radius / count;
  return Array.from({ length: count }, (_, tongue) => {
    const x = -radius + half * (2 * tongue + 1);
    const atRim = Math.abs(x) / radius;
    const height = (34 - 16 * atRim ** 2 + 3 * Math.sin(clock / 90 + 2 * tongue)) * size;
    const lean = 4 * Math.sin(clock / 170 + tongue);
    const width = half * 1.5 * size;
    return `M${x - width} 0Q${x - width} ${-height * 0.5} ${x + lean} ${-height}Q${x + width} ${-height * 0.5} ${x + width} 0Z`;
  }).join("");
}

export function Fire({ radius, clock }: { radius: number; clock: number }) {
  return (
    <g opacity="0.8">
      <path d={drawTongues(radius, clock, 1)} fill="#ff7a2f" />
      <path d={drawTongues(radius * 0.9, clock, 0.55)} fill="#ffd75e" />
    </g>
  );
}
