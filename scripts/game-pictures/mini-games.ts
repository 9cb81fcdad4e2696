/*
 * Draws the mini-games as strings of SVG elements, without the svg element around them. The
 * helpers for shapes return markup, and a picture joins their strings, so what comes later covers
 * what came before. Elements without a stroke of their own inherit it from the element that will
 * hold them, which is where the outline of `shape` and `disc` comes from. The battle borrows a
 * finished tank, drawn around its own origin, and moves it into place.
 */
import {
  cream,
  dark,
  disc,
  dot,
  gold,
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
  turned,
  wood,
} from "./shapes";
import { tanks } from "./tanks";

const [yellow, rose, blue, green, violet, orange] = [
  "#f7c95c",
  "#e87979",
  "#79b8e8",
  "#66c5a5",
  "#b798e5",
  "#f19e64",
];

/** The wall behind things, with a round light on it and the table that they stand on. */
function room(colour: string, table = 92): string {
  // The wall fills the whole square, so a room has to be the first part of its picture. `table` is
  // where the table's upper edge lies: 92 leaves a strip 20 high, 100 one of 12.
  return (
    tone("M0 0H112V112H0Z", light(colour, 62)) +
    dot(56, 50, 44, light(colour, 80)) +
    tone(`M0 ${table}H112V112H0Z`, light(colour, 25))
  );
}

function star(x: number, y: number, radius: number, fill: string): string {
  const corners = Array.from({ length: 10 }, (_, index) => {
    // The ten corners are 36 degrees apart and start at the top, as y grows downwards: a star at
    // (17, 40) with radius 12 begins at 17.0 28.0.
    const turn = (index / 5 - 0.5) * Math.PI;
    // Points and notches take turns: at radius 12 the second corner reaches only 5.64 and lies at
    // 20.3 35.4.
    const reach = index % 2 === 0 ? radius : radius * 0.47;
    return `${(x + reach * Math.cos(turn)).toFixed(1)} ${(y + reach * Math.sin(turn)).toFixed(1)}`;
  });
  return shape(`M${corners.join("L")}Z`, fill);
}

/**
 * (x, y) is the middle of the foot, so a pawn stands on a block when y is the block's upper edge,
 * as at (56, 54) on the block that starts at 54. The body is 24 wide, and the head reaches up to y
 * - 34. The head follows the body, as it covers its top.
 */
function pawn(x: number, y: number, colour: string): string {
  return (
    shape(`M${x - 12} ${y}Q${x - 12} ${y - 20} ${x} ${y - 20}Q${x + 12} ${y - 20} ${x + 12} ${y}Z`, colour) +
    tone(
      `M${x + 3} ${y - 18.6}Q${x + 11} ${y - 17} ${x + 11.2} ${y - 0.8}H${x + 5}Q${x + 6} ${y - 12} ${x + 3} ${y - 18.6}Z`,
      dark(colour),
    ) +
    disc(x, y - 25, 9, "#f3d2b3") +
    tone(
      `M${x - 8.2} ${y - 26}A8.3 8.3 0 0 1 ${x + 8.2} ${y - 26}Q${x} ${y - 31} ${x - 8.2} ${y - 26}Z`,
      "#4a342a",
    ) +
    dot(x - 3, y - 23.5, 1.1, ink) +
    dot(x + 3, y - 23.5, 1.1, ink)
  );
}

/**
 * Draws one of `count` equal parts of a round, clockwise from the top. The arc's flags ask for the
 * shorter way round, so a part can't be more than half of it.
 */
function slice(x: number, y: number, radius: number, index: number, count: number, fill: string): string {
  const corner = (share: number) => {
    // Taking off a quarter of a turn starts at the top. With six parts around (56, 52) and radius
    // 36, index 0 runs from 56.0 16.0 to 87.2 34.0, where index 1 begins.
    const turn = (share / count - 0.25) * 2 * Math.PI;
    return `${(x + radius * Math.cos(turn)).toFixed(1)} ${(y + radius * Math.sin(turn)).toFixed(1)}`;
  };
  return tone(`M${x} ${y}L${corner(index)}A${radius} ${radius} 0 0 1 ${corner(index + 1)}Z`, fill);
}

/**
 * x is the middle of the text and y its baseline. The text goes into the markup as it is, so it
 * can't hold an ampersand or an angle bracket.
 */
function numeral(x: number, y: number, text: string, size: number): string {
  return `<text x="${x}" y="${y}" text-anchor="middle" font-family="Pretendard, sans-serif" font-weight="800" font-size="${size}" fill="${ink}" stroke="none">${text}</text>`;
}

/** The pictures of the mini-games, 112 on each side. */
export const miniGames: Readonly<Record<string, string>> = {
  tank_battle:
    tone("M0 0H112V112H0Z", light(blue, 45)) +
    dot(88, 24, 11, "#fff3c4") +
    tone("M0 78Q24 46 50 66T112 54V112H0Z", light(green, 45)) +
    tone("M0 92Q40 80 112 90V112H0Z", dark(green, 12)) +
    tone("M0 92Q40 80 112 90V94Q40 84 0 96Z", light(green, 35)) +
    `<path d="M18 34Q46 4 72 44" fill="none" stroke="#fff" stroke-width="3" stroke-dasharray="0.1 7"/>` +
    star(17, 40, 12, orange) +
    dot(17, 40.5, 3.6, "#fff3c4") +
    `<g transform="translate(64 78) scale(0.98)">${tanks.missile(green)}</g>`,

  drawing_quiz:
    room(violet) +
    turned(
      -5,
      50,
      54,
      shape("M-34 -34H34V34H-34Z", "#fffdf6") +
        line("M-18 -12L-15 4M18 -12L15 4M-18 -12L-8 -4M18 -12L8 -4", rose, 4) +
        line("M0 -6C12 -6 18 2 18 10C18 19 10 24 0 24S-18 19 -18 10C-18 2 -12 -6 0 -6Z", rose, 4) +
        line("M-7 7V8.5M7 7V8.5", ink, 4) +
        line("M-4 14Q-2 17 0 14Q2 17 4 14", ink, 2) +
        line("M-26 -27H-14M-26 -20H-19", blue, 3.4),
    ) +
    turned(
      38,
      80,
      64,
      shape("M-7 -34H7V22L0 38L-7 22Z", gold) +
        tone("M1.6 -33.3H6.3V21.5H1.6Z", dark(gold, 22)) +
        shape("M-7 22H7L0 38Z", paleWood) +
        tone("M-2.4 32H2.4L0 37.4Z", ink) +
        shape("M-7 -42H7V-32H-7Z", rose) +
        tone("M-6.3 -34.4H6.3V-32.6H-6.3Z", paleIron),
    ),

  ladder:
    room(blue, 100) +
    [22, 45, 68, 91].map((x) => rod(`M${x} 18V86`, paleWood, 4)).join("") +
    rod("M22 34H45M68 30H91M45 48H68M22 64H45M68 68H91", paleWood, 4) +
    rod("M45 18V34M45 34H22M22 34V64M22 64H45M45 64V86", rose, 4.4) +
    disc(45, 15, 9, "#f3d2b3") +
    tone("M36.8 14A8.3 8.3 0 0 1 53.2 14Q45 9 36.8 14Z", "#4a342a") +
    dot(42.4, 16.4, 1.1, ink) +
    dot(47.6, 16.4, 1.1, ink) +
    star(45, 94, 11, gold),

  winner_picker:
    room(yellow) +
    turned(
      -12,
      62,
      36,
      shape("M-15 -22H15V22H-15Z", "#fffdf6") + star(0, -5, 11, rose) + line("M-8 12H8", paleIron, 3),
    ) +
    shape("M22 50H90V94H22Z", rose) +
    tone("M70 50.8H89.2V93.2H70Z", dark(rose)) +
    tone("M49 50.8H61V93.2H49Z", cream) +
    shape("M17 46H95V60H17Z", light(rose, 18)) +
    tone("M74 46.8H94.2V59.2H74Z", rose) +
    tone("M48 46.8H62V59.2H48Z", cream) +
    tone("M36 48.6H76V52.4H36Z", ink),

  wheel:
    room(orange) +
    shape("M44 84H68L76 102H36Z", wood) +
    tone("M56 84.8H67.4L74.8 101.2H60Z", dark(wood)) +
    disc(56, 52, 39, ink) +
    [yellow, rose, blue, green, violet, orange]
      .map((colour, index) => slice(56, 52, 36, index, 6, colour))
      .join("") +
    dot(56, 52, 9, cream) +
    `<circle cx="56" cy="52" r="9" fill="none"/>` +
    [0, 1, 2, 3, 4, 5]
      .map((index) => {
        // The six studs are 60 degrees apart from the top on, so they sit where two parts of the
        // wheel meet. 37.5 is the middle of the dark ring that the disc of 39 leaves around the
        // parts of 36.
        const turn = (index / 3) * Math.PI - Math.PI / 2;
        return dot(56 + 37.5 * Math.cos(turn), 52 + 37.5 * Math.sin(turn), 1.9, gold);
      })
      .join("") +
    shape("M46 6H66L56 25Z", red),

  team_split:
    room(green, 100) +
    tone("M0 0H56V112H0Z", light(blue, 55)) +
    tone("M56 0H112V112H56Z", light(rose, 55)) +
    tone("M0 98H56V112H0Z", light(blue, 15)) +
    tone("M56 98H112V112H56Z", light(rose, 15)) +
    pawn(17, 66, blue) +
    pawn(41, 66, blue) +
    pawn(71, 66, rose) +
    pawn(95, 66, rose) +
    pawn(29, 100, blue) +
    pawn(83, 100, rose) +
    `<path d="M56 10V104" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="7 8"/>`,

  order_picker:
    room(rose, 100) +
    pawn(56, 54, gold) +
    pawn(24, 68, blue) +
    pawn(88, 76, green) +
    shape("M8 68H40V100H8Z", light(blue, 25)) +
    shape("M72 76H104V100H72Z", light(green, 25)) +
    shape("M40 54H72V100H40Z", gold) +
    tone("M64 54.8H71.2V99.2H64Z", dark(gold, 18)) +
    numeral(55, 84, "1", 24) +
    numeral(24, 91, "2", 19) +
    numeral(88, 95, "3", 17),

  fortune_cookie:
    room(green) +
    turned(-14, 62, 40, shape("M-30 -9H34V9H-30Z", "#fffdf6") + line("M-2 -3H26M-2 3H18", iron, 2.2)) +
    shape(
      "M14 70C12 44 34 30 58 34C82 37 98 54 96 76C95 90 84 98 76 96C66 95 62 84 57 77C53 84 47 96 33 96C22 97 15 86 14 70Z",
      "#eab567",
    ) +
    tone(
      "M57 77C62 84 66 95 76 96C84 98 95 90 96 76C96.600 68 94.600 61 91 55.400C92 72 86 84 77 84C69 84 63 78 57 77Z",
      "#cf9145",
    ) +
    tone("M20 68C20 52 36 41 54 40C38 46 28 56 27 70C27 76 21 76 20 68Z", "#f7d69a") +
    line("M57 77C54 62 46 54 34 49", "#b67a36", 2.6),
};
