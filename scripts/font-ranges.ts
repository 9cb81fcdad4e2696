import type { Plugin } from "vite";

type Range = readonly [first: number, last: number];

const declaration = /unicode-range:\s*([^;]+)/g;

function readRanges(text: string): Range[] {
  return text.split(",").map((range) => {
    const [first = "", last = first] = range.trim().slice("U+".length).split("-");
    return [Number.parseInt(first, 16), Number.parseInt(last, 16)];
  });
}

const write = (character: number) => character.toString(16).toUpperCase();

/**
 * Shortens which characters each of a font's many faces is for. Browsers take the last face that names a character,
 * so a face may name those of later faces, too, and many short ranges become one.
 */
export function shortenRanges(css: string): string {
  const faces = [...css.matchAll(declaration)].map(([, text = ""]) => readRanges(text));
  const faceOf = new Map<number, number>();
  for (const [face, ranges] of faces.entries()) {
    for (const [first, last] of ranges) for (let one = first; one <= last; one++) faceOf.set(one, face);
  }
  const isOfLaterFaces = (face: number, from: number, to: number) => {
    for (let one = from; one < to; one++) if ((faceOf.get(one) ?? -1) <= face) return false;
    return true;
  };
  let face = -1;
  return css.replace(declaration, () => {
    face++;
    const joined: Range[] = [];
    for (const [first, last] of faces[face] ?? []) {
      const before = joined.at(-1);
      if (before && isOfLaterFaces(face, before[1] + 1, first)) joined.splice(-1, 1, [before[0], last]);
      else joined.push([first, last]);
    }
    const texts = joined.map(([first, last]) => `U+${write(first)}${last > first ? `-${write(last)}` : ""}`);
    return `unicode-range: ${texts.join(",")}`;
  });
}

/** Shortens the stylesheet of the interface's font, which would else be the heaviest of the first download. */
export function shortFontRanges(): Plugin {
  return {
    name: "short-font-ranges",
    transform: {
      filter: { id: /\.css$/, code: /unicode-range/ },
      handler: shortenRanges,
    },
  };
}
