/*
 * Checks how avatar addresses are built and that a name leads to a fixed palette colour.
 */
import { expect, test } from "vitest";
import { avatarPalette, buildAvatarUrl, pickAvatarColor } from "./avatars";

// An address that is given wins even for a hook, and the size joins an existing query with `&`. A
// slash in a user id is encoded, so it cannot split the path.
test.each([
  ["u/1", null, "/api/v1/users/u%2F1/avatar?revision=2&size=small"],
  ["u1", "/pictures/1", "/pictures/1?size=small"],
  ["u1", "/pictures/1?v=3", "/pictures/1?v=3&size=small"],
  ["bot-7", undefined, null],
  ["hook-7", null, null],
  ["hook-7", "/pictures/7", "/pictures/7?size=small"],
  ["u1", "", null],
  ["", null, null],
])("the picture of %j with the address %j", (userId, avatarUrl, expected) => {
  expect(buildAvatarUrl(userId, avatarUrl, "small")).toBe(expected);
});

test.each([
  ["", 0],
  // 97 × 31 + 98 = 3105, and 3105 mod 8 is 1.
  ["ab", 1],
])("the name %j has the colour number %i", (name, expected) => {
  expect(pickAvatarColor(name)).toBe(avatarPalette[expected]);
});
