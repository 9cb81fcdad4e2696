import { impactMs } from "./earlier-scene";

/** Light where somebody has been sent to; `age` in milliseconds. */
export function TeleportArrival({ age }: { age: number }) {
  return (
    <g fill="none" stroke="#5fe3ee" strokeWidth="5" strokeLinecap="round" opacity={1 - age / impactMs}>
      <ellipse rx={20 + 0.035 * age} ry="10" />
      <path d="M-15 10V-60M0 10V-85M15 10V-60" />
    </g>
  );
}
