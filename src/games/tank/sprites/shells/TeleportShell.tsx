/**
 * Draws an arrow to the right inside two nested ellipses; `colour` sets the ellipses' outlines,
 * while the arrow stays white.
 */
export function TeleportShell({ colour }: { colour: string }) {
  return (
    <>
      <ellipse rx="20" ry="14" fill="none" stroke={colour} strokeWidth="1.5" />
      <ellipse rx="15" ry="10" fill="#15505c" stroke={colour} strokeWidth="3" />
      <path d="M-7 0H6M1 -5L7 0L1 5" fill="none" stroke="#ffffff" strokeWidth="2.5" strokeLinecap="round" />
    </>
  );
}
