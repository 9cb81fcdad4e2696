/*
 * Turns the tank data into JSON, picks out each quoted text with Korean letters and expects it as
 * a key of the English texts; a failure lists those that are absent.
 */
import { expect, test } from "vitest";
import { english } from "../english";
import { tankItems } from "./engine/tank-items";
import { resistanceLabels, tankKinds } from "./engine/tank-kinds";
import { tankMaps } from "./engine/tank-maps";

test("all content can be read in English", () => {
  const content = JSON.stringify([tankKinds, resistanceLabels, tankItems, tankMaps]);
  const texts = [...content.matchAll(/"([^"]*[가-힣][^"]*)"/g)].map(([, text]) => text ?? "");
  expect(texts.filter((text) => !(text in english))).toEqual([]);
});
