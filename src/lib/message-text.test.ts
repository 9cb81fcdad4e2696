/*
 * An emoji takes two UTF-16 units, so cutting at 3 would halve it.
 */
import { expect, it } from "vitest";
import { truncateText } from "./message-text";

it("cuts before a character that would be halved", () => {
  expect(truncateText("ab🚀", 3)).toBe("ab");
  expect(truncateText("ab🚀", 4)).toBe("ab🚀");
});
