/*
 * Builds SVG portraits from short lists of colours and hair shapes. The number seeds a Chance,
 * which picks one entry from each list, and the picks are set into a fixed drawing that is
 * returned as encoded bytes with its content type.
 */
import type { FileContent } from "../core/files";
import { Chance } from "./chance";

const skins = ["#f3d2b3", "#f0c9a6", "#f7dcc4", "#e8bd97"];
const hairs = ["#2b2320", "#4a342a", "#1d1b22", "#5e4130", "#33302f"];
const shirts = ["#3f7d68", "#2f6ea8", "#c7683f", "#7a4b8f", "#a04553", "#2e7c8c", "#d0a03a"];
const walls = ["#dfe9f5", "#f6e3d5", "#e0f0e6", "#ece3f4", "#f7ecc9"];
const cuts = [
  "M29 50C24 20 76 20 71 50C66 36 58 34 50 34C42 34 34 36 29 50Z",
  "M27 66C18 18 82 18 73 66C72 46 64 36 50 35C36 36 28 46 27 66Z",
  "M30 46C30 20 70 20 71 46L66 38C56 40 44 36 38 34C36 40 32 42 30 46Z",
];

/** Draws a small portrait; the same number always draws the same one. */
export function drawAvatar(number: number): FileContent {
  const chance = new Chance(number);
  // The order of the lists is the order of the draws. Reordering them, or changing the length of
  // one, gives existing numbers other portraits.
  const [wall, shirt, skin, cut, hair] = [walls, shirts, skins, cuts, hairs].map((items) =>
    chance.pick(items),
  );
  // Later shapes cover earlier ones, so the hair has to follow the face.
  const markup = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="${wall}"/><path d="M14 100C16 76 34 72 50 72S84 76 86 100Z" fill="${shirt}"/><path d="M42 60h16v14c0 8-16 8-16 0Z" fill="${skin}"/><ellipse cx="50" cy="49" rx="19" ry="22" fill="${skin}"/><path d="${cut}" fill="${hair}"/><g fill="#2a2530"><circle cx="43" cy="50" r="2"/><circle cx="57" cy="50" r="2"/></g><path d="M44 59q6 5 12 0" fill="none" stroke="#8d4a3f" stroke-width="2" stroke-linecap="round"/></svg>`;
  return { contentType: "image/svg+xml", bytes: new TextEncoder().encode(markup) };
}
