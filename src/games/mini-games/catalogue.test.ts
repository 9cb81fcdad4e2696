/*
 * Checks that each game in the catalogue has its picture file, relative to the working directory.
 */
import { existsSync } from "node:fs";
import { expect, test } from "vitest";
import { quickGames, sharedGames } from "./catalogue";

test.each([...sharedGames, ...quickGames])("$kind has its picture", ({ kind }) => {
  expect(existsSync(`public/games/mini-games/${kind}.webp`)).toBe(true);
});
