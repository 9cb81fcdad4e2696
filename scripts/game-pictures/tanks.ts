/*
 * Draws the tanks as strings of SVG elements, with one function for each id that takes the tank's
 * colour. The parts are joined from back to front: roughly, what rises behind the tank, the turret
 * and what is painted on it, the hull or boards, and then what it rolls or floats on. The drawings
 * share one frame, with the middle near x 0, the front on the left and the ground at about y 11.2,
 * so one tank can take another's place. Outlines are inherited from the element around them.
 */
import type { TankId } from "../../src/contracts/tank-battle";
import {
  cartWheel,
  cream,
  cushion,
  dark,
  disc,
  dome,
  dot,
  gold,
  hull,
  ink,
  iron,
  light,
  line,
  paleIron,
  paleWood,
  red,
  rod,
  shape,
  tone,
  tracks,
  turned,
  wood,
} from "./shapes";

/** A rocket that lies with its nose at the origin's left. */
function rocket(length: number, colour: string, nose: string): string {
  // The fins come first, so that the body covers their inner ends. The nose reaches 11 to the left
  // of the origin and the fins 2 beyond `length`: a rocket of 40 runs from -11 to 42.
  return (
    shape(`M${length - 7} -4L${length + 2} -8V8L${length - 7} 4Z`, nose) +
    shape(`M0 -4H${length}V4H0C-5 4 -9 2 -11 0C-9 -2 -5 -4 0 -4Z`, colour) +
    tone(`M-0.5 -3.3V3.3C-5 3.2 -8 1.6 -9.9 0C-8 -1.6 -5 -3.2 -0.5 -3.3Z`, nose) +
    tone(`M1 1.2H${length - 0.7}V3.3H1Z`, dark(colour)) +
    tone(`M2 -2.6H${length - 4}V-1.4H2Z`, light(colour, 70))
  );
}

function spikyMine(x: number, y: number): string {
  // Three lines through the middle make six spikes. They reach 6.6, so their tips show around the
  // body of 4.9 that is drawn over them.
  const spikes = [30, 90, 150].map((degrees) => {
    const turn = (degrees * Math.PI) / 180;
    const [dx, dy] = [Math.cos(turn) * 6.6, Math.sin(turn) * 6.6].map((part) => part.toFixed(1));
    // The rounded parts are strings: at 150 degrees dx is "-5.7", and only as a number does its
    // negative read 5.7 and not --5.7.
    return line(`M${x} ${y}l${dx} ${dy}M${x} ${y}l${-Number(dx)} ${-Number(dy)}`, ink, 2.8);
  });
  return `${spikes.join("")}${disc(x, y, 4.9, iron)}${dot(x - 1.4, y - 1.6, 1.4, paleIron)}${dot(x + 1, y + 1, 1.5, red)}`;
}

/**
 * Keyed by `TankId`, so a new id doesn't compile until it has a drawing here.
 */
export const tanks: Readonly<Record<TankId, (colour: string) => string>> = {
  // The pole comes before the dome, which hides its foot, and the boards come after the dome to
  // cover its flat edge.
  mortar: (colour) =>
    rod("M12 -12L31 -25", paleWood, 4) +
    disc(32, -28, 6.4, "#8d8f99") +
    tone("M27 -30.5A5.7 5.7 0 0 1 35 -32.8L33 -28Z", "#c6c8d0") +
    shape("M24.6 -29Q27 -19 39.4 -24.5L38 -20Q27 -15 22 -26Z", wood) +
    dome(colour) +
    line("M-11 -19.4V-6M0 -22V-6M11 -19.4V-6", dark(colour, 45), 1.3) +
    rod("M-20.5 -10Q0 -13.5 20.5 -10", iron, 1.4) +
    shape("M-38 -6.5H38V0H-38Z", wood) +
    tone("M-37.2 -5.7H37.2V-3.6H-37.2Z", paleWood) +
    cartWheel(-25, 8.6) +
    cartWheel(25, 8.6) +
    cartWheel(0, 8.6),

  // The bow and its string share the tips (-20, -33.5) and (24, -33.5), so both paths have to move
  // together.
  sniper: (colour) =>
    dome(colour) +
    rod("M-20 -33.5Q-12 -23 2 -24.6Q16 -23 24 -33.5", paleWood, 2.8) +
    line("M-20 -33.5L2 -29L24 -33.5", cream, 1) +
    rod("M2 -21V-31", wood, 2.6) +
    shape("M-1.4 -30.5L2 -36.5L5.4 -30.5Z", paleIron) +
    shape("M-38 -6.5H38V0H-38Z", wood) +
    tone("M-37.2 -5.7H37.2V-3.6H-37.2Z", paleWood) +
    [18, 25, 32]
      .map((x) => shape(`M${x - 2} -13H${x + 2}V-10.5L${x + 3} -6.5H${x - 3}L${x - 2} -10.5Z`, "#a0e55c"))
      .join("") +
    cartWheel(-25, 8.6) +
    cartWheel(25, 8.6) +
    cartWheel(0, 8.6),

  // The barrel is drawn level and turned by 35 degrees about the origin, which lifts its left end:
  // (-23.4, 0) lands near (-19.2, -13.4). Of the three balls, the last lies on top of the other
  // two, so its highlight takes y -18.9 instead of -11.3, which is 1.7 above the ball's middle in
  // both cases.
  cannon: (colour) =>
    rod("M14 -4V-34", paleWood, 1.6) +
    shape("M15 -34Q23 -37 29 -33Q34 -30.6 39 -33.4L36 -28L39 -22.6Q33 -20 28 -22.4Q22 -26 15 -23Z", red) +
    disc(25, -28.4, 2.8, ink) +
    turned(
      35,
      0,
      0,
      shape("M-18 -9H-2Q6 -9 6 0Q6 8 -2 8H-18Z", colour) +
        tone("M-18 2.4H5Q4 7.2 -2 7.3H-18Z", dark(colour)) +
        tone("M-16 -7.4H-2Q1 -7.4 3 -5.2H-16Z", light(colour, 60)) +
        shape("M-23.4 -11H-17V11H-23.4Z", light(colour, 22)) +
        tone("M-22.7 2.6H-17.7V10.3H-22.7Z", colour) +
        shape("M-9 -9.8H-5V8.8H-9Z", dark(colour, 50)),
    ) +
    shape("M-12 2L0 -12Q5 -15.4 10 -12L24 -5V4Z", wood) +
    tone("M0.4 -10.9Q5 -14 9.6 -11L13 -9.4H-1Z", paleWood) +
    disc(4, -5.4, 3.2, iron) +
    disc(25.6, -9.6, 4.6, iron) +
    disc(34.6, -9.6, 4.6, iron) +
    disc(30.1, -17.2, 4.6, iron) +
    [24, 33, 28.5].map((x, index) => dot(x, index === 2 ? -18.9 : -11.3, 1.4, paleIron)).join("") +
    shape("M-34 -4.6H39V0H-34Z", wood) +
    tone("M-33.2 -3.8H38.2V-2.2H-33.2Z", paleWood) +
    cartWheel(-22, 10.6) +
    cartWheel(24, 10.6),

  scout: (colour) =>
    shape(
      "M9 -20Q4 -33 12 -36Q14 -29 14 -25Q18 -35 27 -33Q22 -25 19 -22Q27 -27 32 -22Q25 -17 15 -16Z",
      "#6fae4f",
    ) +
    tone("M11.4 -21Q9.5 -28 11.6 -33Q13 -27 13 -21.5Z", "#a5d97e") +
    dome(colour) +
    shape("M-7 -16Q0 -19.4 3.4 -15Q4 -11 -1 -10.4Q-8 -9 -14.6 -8.4Q-11 -13.6 -7 -16Z", "#f0863a") +
    line("M-8 -14.6l1.6 2.2M-4.4 -16l1.6 2.2", "#b9551f", 1) +
    hull(-37, 37, colour) +
    tracks(-39, 39, colour),

  // The green column on the right stands outside the dome, which ends at x 22.7, so it is the hull
  // that hides its foot.
  bulwark: (colour) =>
    shape("M25 -22H33V-6H25Z", "#6f9c4b") +
    tone("M30 -21.3H32.3V-6.7H30Z", "#4b7233") +
    line("M25.6 -17.5H32.4M25.6 -11.5H32.4", cream, 1.6) +
    disc(30, -25.6, 4.2, "#cdeaa2") +
    disc(35.4, -30, 3, "#e2f5c4") +
    dome(colour) +
    shape("M-8 -22V-33.6Q0 -35.6 8 -33.6V-22Z", "#3c4356") +
    tone("M-7.3 -27.4H7.3V-23.4H-7.3Z", "#a5df58") +
    rod("M-13 -21.6H13", "#3c4356", 2) +
    disc(-9, -13, 4, cream) +
    disc(-9, -13, 2, ink) +
    line("M-5.4 -11.2Q-3 -8 -3.4 -5.6", gold, 1) +
    line("M1 -13Q4 -15 7 -13", ink, 1.8) +
    hull(-37, 37, colour) +
    tracks(-39, 39, colour),

  // Hull and tracks both begin at -34, further back than on the other tanks, which leaves room for
  // the blade at the front. The blade comes last, as it covers the end of the tracks.
  digger: (colour) =>
    spikyMine(24, -12) +
    spikyMine(34, -11) +
    spikyMine(29, -20.5) +
    dome(colour) +
    shape("M-4 -26Q0 -31 4 -26V-22H-4Z", "#ff9d3d") +
    tone("M-2.8 -25.4Q-1.6 -28 0 -28.2V-22.8H-2.8Z", "#ffd9a0") +
    hull(-34, 37, colour) +
    tone(
      "M-6 -5.6H0L-4 1.2H-10ZM6 -5.6H12L8 1.2H2ZM18 -5.6H24L20 1.2H14ZM-18 -5.6H-12L-16 1.2H-22Z",
      "#3c4356",
    ) +
    tracks(-34, 39, colour) +
    rod("M-22 3L-36 3", iron, 2.6) +
    shape("M-35 -9Q-42 -1 -36.6 7.6L-41 11.2H-32Q-36 0 -31.6 -9Z", paleIron),

  // Turning the rocket by 9 degrees lifts its nose. The picture of the tank battle among the
  // mini-games uses this drawing, too, so a change shows there as well.
  missile: (colour) =>
    shape("M8 -20L14 -8H26L20 -22Z", iron) +
    turned(9, -6, -28.4, rocket(40, "#dfe5ec", red)) +
    dome(colour) +
    tone("M-1 -12.4H11V-10H-1ZM-1 -8.6H11V-6.2H-1Z", dark(colour, 50)) +
    dot(-9, -12, 2.4, cream) +
    hull(-37, 37, colour) +
    tracks(-39, 39, colour),

  // The three red tips end at x 4 while the box starts at 0, so the box must come after them to
  // cover their ends. Its two lines split the length of 37 into thirds.
  twin: (colour) =>
    turned(
      10,
      -8,
      -26,
      [-6, 0, 6]
        .map(
          (y) =>
            shape(`M4 ${y - 2.3}H-3Q-7.6 ${y - 1} -8.6 ${y}Q-7.6 ${y + 1} -3 ${y + 2.3}H4Z`, red) +
            tone(`M2 ${y - 1.6}H-3L-6 ${y - 0.7}H2Z`, "#ffb0a2"),
        )
        .join("") +
        shape("M0 -9H37V9H0Z", light(colour, 12)) +
        tone("M0.7 3.6H36.3V8.3H0.7Z", dark(colour)) +
        tone("M2.4 -7.4H34V-5.8H2.4Z", light(colour, 60)) +
        line("M12.4 -8.3V8.3M24.7 -8.3V8.3", dark(colour, 50), 1.3),
    ) +
    dome(colour) +
    dot(-9, -12, 2.4, cream) +
    hull(-37, 37, colour) +
    tracks(-39, 39, colour),

  // Uses neither `dome` nor `hull`, so a change to those doesn't reach this tank. Its body rests
  // on the cushion, whose plate begins at y 1.
  laser: (colour) =>
    shape("M-18 0Q-12 -12 4 -11Q16 -10 25 -12Q33 -14 38 -22Q42 -8 33 1Z", colour) +
    tone("M-8 0.4Q10 -3 24 -5Q34 -8 38.3 -17Q39.6 -7 32.6 0.4Z", dark(colour)) +
    shape("M2 -8Q14 -13 25 -7Q20 1 8 -1Q2 -3 2 -8Z", light(colour, 30)) +
    line("M12 -4.4Q17 -4 20.6 -6.4", dark(colour), 1.3) +
    disc(-9, -15, 12.6, colour) +
    tone("M-1.6 -24.4A11.9 11.9 0 0 1 -5.6 -3.6Q3 -12 -1.6 -24.4Z", dark(colour)) +
    shape("M-3 -27Q0 -34 6 -33Q3 -30 3.6 -27Q6 -30 9.4 -28Q5 -26 1 -23Z", light(colour, 30)) +
    shape("M-18 -16Q-25 -14 -26.4 -8.6Q-25.6 -2.6 -17 -4.4Q-13 -10 -18 -16Z", "#ffb63d") +
    line("M-25.6 -8.8Q-20 -8 -15.6 -9.6", "#a85f16", 1.2) +
    disc(-10, -18, 3.6, cream) +
    dot(-11, -18, 1.8, ink) +
    cushion(-36, 37, "#ff9f7d"),

  // The dish is drawn upright around its own middle and turned by -32 degrees, so that it looks up
  // to the left.
  ion: (colour) =>
    rod("M20 -6V-16H26", iron, 2.4) +
    turned(
      -32,
      25,
      -23,
      shape("M-12 0A12 9.5 0 0 0 12 0Z", cream) +
        tone("M1 8.7A11.3 8.8 0 0 0 11.2 0.7H6Q5 6 1 8.7Z", "#c5bda9") +
        '<ellipse rx="12" ry="3.2" fill="#8f87b8"/>' +
        rod("M0 0V-6", iron, 1) +
        disc(0, -7, 2.4, "#bd9cff"),
    ) +
    dome(colour) +
    disc(-2, -13, 5.6, "#7d5cc4") +
    dot(-3.6, -14.8, 2, "#e5d8ff") +
    line("M-20 -9Q0 -2 19.6 -14", "#e5d8ff", 1.5) +
    hull(-37, 37, colour) +
    tracks(-39, 39, "#7d5cc4"),

  // The glass repeats the outline of `dome` in a fixed pale blue, so a new outline there has to be
  // copied here. `colour` shows only on the body below.
  poseidon: (colour) =>
    rod("M22 -6V-32M16.4 -32.6V-27Q16.4 -23.6 22 -23.6Q27.6 -23.6 27.6 -27V-32.6", gold, 2) +
    shape("M-22.7 -5A23 23 0 0 1 22.7 -5Z", "#d9f6ff") +
    tone("M-21.8 -9Q-14 -14 -6 -10.4T9 -11.4T21.6 -9.6L22 -5.6H-22Z", "#49b8e6") +
    tone("M-21.8 -7Q-12 -9 0 -7T21.9 -7.6V-5.6H-22Z", "#2b8ec4") +
    dot(-8, -15.6, 1.5, "#49b8e6") +
    dot(-3, -18.4, 1, "#49b8e6") +
    dot(6, -15, 1.2, "#49b8e6") +
    tone("M-18 -11A20 20 0 0 1 -8 -19.4L-7 -17.4A17 17 0 0 0 -15.6 -11Z", "#ffffff") +
    shape("M-40 -8Q-30 -5 -20 -6.5H32Q38 -8 40 -13Q41 -1 33 3H-30Q-38 1 -40 -8Z", colour) +
    tone("M-36.6 -2Q-20 -0.5 0 -1.4T38.6 -4.4Q37 0.6 32.8 2.3H-29.8Q-34 1 -36.6 -2Z", dark(colour)) +
    cushion(-31, 32, "#8fe7ff"),

  // The blades share one path, turned about (21, -21.4) in steps of 90 degrees from 20 on;
  // opposite ones have the same colour. The disc after them covers the point where they meet.
  secwind: (colour) =>
    rod("M21 -8V-20", iron, 3) +
    [0, 90, 180, 270]
      .map((turn) =>
        turned(
          turn + 20,
          21,
          -21.4,
          shape("M0 0Q-7 -5 -2 -13Q6 -12 0 0Z", turn % 180 === 0 ? "#a9ff83" : "#5fcf9d"),
        ),
      )
      .join("") +
    disc(21, -21.4, 2.6, cream) +
    dome(colour) +
    line("M-4 -15.4Q4 -18.4 7 -13.4Q7.4 -9.4 3.4 -10.4M-9 -10H-2", cream, 1.7) +
    hull(-37, 37, colour) +
    tracks(-39, 39, "#a9ff83"),

  // The blue shape comes before the dome and the star after it, so one starts behind the turret
  // and the other lies on it. The gold strip has to follow the hull that it crosses.
  super: (colour) =>
    shape("M10 -18L38 -34Q39 -26 34 -20Q39 -20 40 -18Q36 -10 20 -7Z", "#5a86d6") +
    tone("M16 -13L36.6 -28Q36 -24 32.4 -20Z", "#a9c6ff") +
    dome(colour) +
    shape("M0 -21L2.9 -14.8L9.6 -14L4.6 -9.4L6 -2.8L0 -6L-6 -2.8L-4.6 -9.4L-9.6 -14L-2.9 -14.8Z", gold) +
    rod("M-8 -20.5L-11 -30", iron, 1) +
    disc(-11.3, -31, 2.4, red) +
    hull(-37, 37, colour) +
    tone("M-28 -1.2H36.3V0.4H-29.4Z", gold) +
    tracks(-39, 39, gold),
};
