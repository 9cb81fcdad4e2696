/*
 * Draws a decorative picture, hidden from screen readers: a rack with a card on either side,
 * joined to it by lines. All positions are fixed numbers in a 440 by 360 view box, so moving one
 * part means moving the line ends that meet it.
 */
import "./ServerRackIllustration.css";

/**
 * Top edges, 58 apart: a unit is 48 high, which leaves gaps of 10. The last ends at 286, 20 above
 * the frame's lower edge, as the first starts 20 below its upper one.
 */
const units = [64, 122, 180, 238];

/** Four servers between two people who talk. */
export function ServerRackIllustration() {
  return (
    <svg className="server-rack-illustration" viewBox="0 0 440 360" aria-hidden="true" focusable="false">
      <g className="server-rack-illustration-network">
        <path d="M150 88H84a12 12 0 0 0-12 12v34" />
        <path d="M290 262h66a12 12 0 0 0 12-12v-34" />
      </g>

      <rect className="server-rack-illustration-frame" x="150" y="44" width="140" height="262" rx="14" />
      <path className="server-rack-illustration-feet" d="M172 306v12M268 306v12M120 318h200" />
      {units.map((y) => (
        <g key={y} transform={`translate(164 ${y})`}>
          <rect className="server-rack-illustration-unit" width="112" height="48" rx="7" />
          <circle className="server-rack-illustration-light" cx="16" cy="24" r="3.5" />
          <path className="server-rack-illustration-vents" d="M64 17h32M64 24h32M64 31h32" />
        </g>
      ))}

      <g transform="translate(6 134)">
        <SignalCard />
      </g>
      <g transform="translate(304 148)">
        <SignalCard />
      </g>
    </svg>
  );
}

/**
 * Drawn from its own origin; the group around it sets the place.
 */
function SignalCard() {
  return (
    <>
      <rect className="server-rack-illustration-card" width="130" height="68" rx="10" />
      <circle className="server-rack-illustration-person" cx="28" cy="34" r="13" />
      <path className="server-rack-illustration-name" d="M52 27h38" />
      <path className="server-rack-illustration-words" d="M52 41h56" />
    </>
  );
}
