/*
 * Draws a rocket for three tanks from one set of paths, with the colours from `looks` and a flame
 * that moves with `pulse`.
 */
import type { ShellProps } from "./shell-props";

interface RocketProps extends ShellProps {
  tank: "missile" | "twin" | "super";
}

const blue = "#5c8df0";
const red = "#e5493a";

/**
 * The `super` entry shares `blue` with its special nose. The special `super` also borrows the body
 * colour of `missile`, so a change there shows on both.
 */
const looks = {
  missile: { body: "#8fa8a8", nose: "#ffb276", fins: "#c4544a", flame: "#ff8f3a" },
  twin: { body: "#d5dbe3", nose: "#ffdb80", fins: "#8b95a6", flame: "#ff8f3a" },
  super: { body: "#f0c557", nose: "#fff3d2", fins: blue, flame: "#6aa9ff" },
};

export function Rocket({ tank, isSpecial, pulse }: RocketProps) {
  const { body, nose, fins, flame } = looks[tank];
  // The scale applies to the whole drawing, flame included: the tip at 19 comes to 22.8 for a
  // plain `super` and to about 14 for a special `twin`.
  const scale = tank === "super" && !isSpecial ? 1.2 : tank === "twin" && isSpecial ? 0.74 : 1;
  // Used for special rockets; plain ones keep the nose from `looks`.
  const brightNose = tank === "super" ? blue : red;
  return (
    <g transform={`scale(${scale})`}>
      <path d={`M-14 -5Q${-27 * pulse} -6 -33 0Q${-27 * pulse} 6 -14 5Z`} fill={flame} stroke="none" />
      <path d={`M-14 -2.6Q${-21 * pulse} -2 -24 0Q${-21 * pulse} 2 -14 2.6Z`} fill="#fff6cf" stroke="none" />
      <path d="M-15 -5L-19 -11H-12L-5 -5ZM-15 5L-19 11H-12L-5 5Z" fill={fins} />
      {isSpecial && tank !== "twin" && <path d="M0 -5L-4 -9H2L6 -5ZM0 5L-4 9H2L6 5Z" fill={fins} />}
      <path
        d="M-15 -5H9Q16 -4 19 0Q16 4 9 5H-15Z"
        fill={isSpecial && tank === "super" ? looks.missile.body : body}
      />
      <path d="M9.4 -4.3Q15 -3.4 18 0Q15 3.4 9.4 4.3Z" fill={isSpecial ? brightNose : nose} stroke="none" />
      <path
        d={tank === "twin" ? "M-9 -4.2V4.2" : "M-10 -4.2V4.2M-7 -4.2V4.2M-4 -4.2V4.2"}
        strokeWidth="1.3"
      />
      <path d="M-1 -2.4H8" stroke="#ffffff" strokeLinecap="round" />
    </g>
  );
}
