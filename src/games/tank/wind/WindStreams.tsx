import "./WindStreams.css";

interface WindStreamsProps {
  wind: number;
  /** Of the sky that they drift across, as all measures in the units of the board's view. */
  width: number;
  /** The first row. */
  top: number;
  spacing?: number;
}

/** Streaks that drift with the wind, faster when it is strong. */
export function WindStreams({ wind, width, top, spacing = 32 }: WindStreamsProps) {
  const strength = Math.abs(wind);
  const animationDuration = `${4 - strength / 9}s`;
  return (
    <g className={`tank-wind-streams ${wind < 0 ? "left" : "right"}`}>
      {Array.from({ length: 12 }, (_, streak) => {
        const x = (137 * streak) % (width - 100);
        const y = top + (streak % 5) * spacing;
        const pace = { animationDuration, animationDelay: `${-0.43 * streak}s` };
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a streak is its number
          <g key={streak} className="tank-wind-streak" style={pace}>
            <path d={`M${x} ${y}h${20 + 1.5 * strength}`} />
            <path d={`M${x + 12} ${y + 12}h14`} opacity="0.45" />
          </g>
        );
      })}
    </g>
  );
}
