/*
 * Checks that particles follow the name's last sound: "1" is read with a final ㄹ, which takes 을
 * and 은 but keeps 로.
 */
import { expect, it } from "vitest";
import { nameProduct } from "./product-name";

it.each([
  ["메아리", "메아리를 메아리는 메아리로 메아리에서 메아리"],
  ["마을", "마을을 마을은 마을로 마을에서 마을"],
  ["해온톡", "해온톡을 해온톡은 해온톡으로 해온톡에서 해온톡"],
  ["Northwind", "Northwind를 Northwind는 Northwind로 Northwind에서 Northwind"],
  ["Team 1", "Team 1을 Team 1은 Team 1로 Team 1에서 Team 1"],
])("fits the particles to %s", (name, text) => {
  expect(nameProduct("Pellora를 Pellora는 Pellora로 Pellora에서 Pellora", name)).toBe(text);
});
