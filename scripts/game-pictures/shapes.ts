// What the pictures of the tanks are made of: flat shapes in a few tones, each within the same dark line.

export const ink = "#2b303d";
export const iron = "#596273";
export const paleIron = "#a9b3c3";
const rubber = "#414757";
export const wood = "#9c6b3f";
export const paleWood = "#d2a169";
export const cream = "#fbeecb";
export const red = "#e0574a";
export const gold = "#f2c14e";

/**
 * `share` is how much of the dark blue goes in: 30 leaves 70% of the colour. The browser does the
 * mixing, so `colour` may be any CSS colour, even another mix.
 */
export function dark(colour: string, share = 30): string {
  return `color-mix(in oklab, ${colour}, #23283a ${share}%)`;
}

export function light(colour: string, share = 40): string {
  return `color-mix(in oklab, ${colour}, #fff6dc ${share}%)`;
}

/**
 * Sets no stroke, so the outline is inherited from the element around it; `tone` turns that off.
 */
export function shape(d: string, fill: string): string {
  return `<path d="${d}" fill="${fill}"/>`;
}

/** Light, shade or a pattern on another shape, without a line around it. */
export function tone(d: string, fill: string): string {
  return `<path d="${d}" fill="${fill}" stroke="none"/>`;
}

export function line(d: string, colour: string, size = 1.4): string {
  return `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${size}"/>`;
}

/** A pole, rod or bow: a line with the dark line around it. */
export function rod(d: string, colour: string, size: number): string {
  // The ink goes first and is 2.6 wider, so 1.3 of it shows on either side: a rod of 4 lies on a
  // line of 6.6.
  return line(d, ink, size + 2.6) + line(d, colour, size);
}

export function disc(x: number, y: number, radius: number, fill: string): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
}

export function dot(x: number, y: number, radius: number, fill: string): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" stroke="none"/>`;
}

/**
 * The content is drawn around its own origin, which lands on (x, y) and is the point it turns
 * about. Positive degrees turn clockwise, as y grows downwards.
 */
export function turned(degrees: number, x: number, y: number, content: string): string {
  return `<g transform="translate(${x} ${y}) rotate(${degrees})">${content}</g>`;
}

/** Chains with their wheels, from `left` to `right`. */
export function tracks(left: number, right: number, hub: string): string {
  // Counts the gaps between the wheels, one fewer than the wheels: from -39 to 39 there are 6 gaps
  // of 11.33 and so 7 wheels. The length must be at least 15.25, or this rounds to 0 and the next
  // line divides by it.
  const wheels = Math.round((right - left - 10) / 10.5);
  const gap = (right - left - 10) / wheels;
  const rims = Array.from({ length: wheels + 1 }, (_, index) => {
    const x = left + 5 + gap * index;
    return dot(x, 6.2, 3.5, paleIron) + dot(x, 6.2, 1.7, hub);
  });
  const [start, end] = [left + 5, right - 5];
  return (
    shape(`M${start} 1H${end}A5.1 5.1 0 0 1 ${end} 11.2H${start}A5.1 5.1 0 0 1 ${start} 1Z`, rubber) +
    rims.join("") +
    line(`M${start} 2.4H${end}`, "#6a7284", 1)
  );
}

export function cartWheel(x: number, radius: number): string {
  // Puts the wheel's lowest point at 11.2, where the belt of `tracks` ends as well, so wheels of
  // any size stand on the same ground.
  const y = 11.2 - radius;
  const reach = radius - 1;
  const spokes = [0, 60, 120].map((degrees) => {
    const turn = (degrees * Math.PI) / 180;
    const [dx, dy] = [(Math.cos(turn) * reach).toFixed(1), (Math.sin(turn) * reach).toFixed(1)];
    // The parts are strings, and the minus turns them back into numbers: at 120 degrees and a
    // reach of 7.6, "-3.8" becomes 3.8. A line gives two opposite spokes, whose ends the rim then
    // covers.
    return line(`M${x} ${y}l${dx} ${dy}M${x} ${y}l${-dx} ${-dy}`, paleWood, 1.8);
  });
  return (
    disc(x, y, radius, dark(wood, 55)) +
    spokes.join("") +
    `<circle cx="${x}" cy="${y}" r="${radius - 1.3}" fill="none" stroke="${paleWood}" stroke-width="2"/>` +
    dot(x, y, 2.2, iron)
  );
}

/** A cushion of light instead of wheels. */
export function cushion(left: number, right: number, glow: string): string {
  const [middle, half] = [(left + right) / 2, (right - left) / 2];
  const ellipse = (y: number, rx: number, ry: number, fill: string) =>
    `<ellipse cx="${middle}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" stroke="none"/>`;
  // The glow comes first, as the iron plate covers its upper edge. The length must be more than
  // 24, or the inner ellipse has no width.
  return (
    ellipse(8.6, half - 5, 2.8, glow) +
    ellipse(8.2, half - 12, 1.4, "#fffbe8") +
    shape(
      `M${left} 1H${right}Q${right - 3} 7.4 ${right - 12} 7.4H${left + 12}Q${left + 3} 7.4 ${left} 1Z`,
      iron,
    ) +
    tone(`M${left + 4} 2.2H${right - 4}L${right - 6} 3.8H${left + 6}Z`, paleIron)
  );
}

/** The hull, with a slanting front. */
export function hull(left: number, right: number, colour: string): string {
  return (
    shape(`M${left} 2L${left + 8} -6.5H${right - 3}Q${right} -6.5 ${right} -3.5V2Z`, colour) +
    tone(`M${left + 1.6} 1.3L${left + 4.4} -1.7H${right - 0.7}V1.3Z`, dark(colour)) +
    tone(`M${left + 8.6} -5.5H${right - 4}V-4.1H${left + 7.4}Z`, light(colour))
  );
}

/** The round turret out of which the barrel comes, wherever that points. */
export function dome(colour: string): string {
  // The flat edge at y -5 vanishes behind a hull or boards with their top at -6.5, so those must
  // be drawn after the dome.
  return (
    shape("M-22.7 -5A23 23 0 0 1 22.7 -5Z", colour) +
    tone("M5 -21.7A22.3 22.3 0 0 1 21.9 -5.7H13C14 -12 11.5 -17.5 5 -21.7Z", dark(colour)) +
    tone("M-19 -8.5A20.5 20.5 0 0 1 -6 -19.6L-4.8 -16.8A17.5 17.5 0 0 0 -15.8 -8.5Z", light(colour))
  );
}
