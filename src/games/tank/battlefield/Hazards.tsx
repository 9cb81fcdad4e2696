import type { TankHazard } from "../../../contracts/tank-battle";

const burning = {
  flame: { height: 38, outer: "#ff7a2f", inner: "#ffd75e" },
  gas: { height: 25, outer: "#a8d84a", inner: "#dff59a" },
};

/** The mines, fires and poison clouds that lie about. */
export function Hazards({ hazards }: { hazards: readonly TankHazard[] }) {
  return hazards.map(({ id, kind, x, y, radius }) => (
    <g key={id} transform={`translate(${x} ${y})`}>
      {kind === "mine" ? (
        <g stroke="#4b3a1d" strokeWidth="1.5">
          <path d="M0 -4V-11" strokeLinecap="round" />
          <ellipse rx="9" ry="5" fill="#c79a45" />
          <circle cy="-11" r="1.8" fill="#ff5a4a" stroke="none" />
        </g>
      ) : (
        <g opacity="0.6">
          <ellipse cy="-18" rx={radius} ry={burning[kind].height / 2} fill={burning[kind].outer} />
          <ellipse cy="-13" rx={radius * 0.66} ry={burning[kind].height * 0.28} fill={burning[kind].inner} />
        </g>
      )}
    </g>
  ));
}
