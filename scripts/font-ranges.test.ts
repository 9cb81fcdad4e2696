/*
 * Checks on the real stylesheet that shortening the ranges changes no character's face. Both texts
 * are read into a map from character to face, and the two maps must agree.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { shortenRanges } from "./font-ranges";

/** Which face the browser takes for each character: the last one that names it. */
function listFaces(css: string): Map<number, number> {
  const faces = new Map<number, number>();
  for (const [face, [, ranges = ""]] of [...css.matchAll(/unicode-range:\s*([^;]+)/g)].entries()) {
    for (const range of ranges.split(",")) {
      // "U+AC00-AC01" gives 0xAC00 and 0xAC01; a lone "U+20" has no second part, so it ends where
      // it starts.
      const [first = 0, last = first] = range
        .trim()
        .slice(2)
        .split("-")
        .map((text) => Number.parseInt(text, 16));
      for (let character = first; character <= last; character++) faces.set(character, face);
    }
  }
  return faces;
}

test("every character keeps its face, with much less text", () => {
  const css = readFileSync(
    "node_modules/pretendard/dist/web/variable/pretendardvariable-dynamic-subset.css",
    "utf8",
  );
  const short = shortenRanges(css);
  expect(short.length).toBeLessThan(css.length * 0.75);
  expect(listFaces(short)).toEqual(listFaces(css));
});
