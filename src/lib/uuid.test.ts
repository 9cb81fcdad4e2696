/*
 * Checks the formatting with fixed bytes, then the path that draws its own random ones.
 */
import { afterEach, expect, it, vi } from "vitest";
import { createUuidV4, formatUuidV4 } from "./uuid";

afterEach(() => vi.unstubAllGlobals());

it("marks version and variant and leaves the given bytes alone", () => {
  const bytes = new Uint8Array(16).fill(255);
  expect(formatUuidV4(new Uint8Array(16))).toBe("00000000-0000-4000-8000-000000000000");
  // Byte 6 turns from ff into 4f and byte 8 into bf; the other fourteen stay.
  expect(formatUuidV4(bytes)).toBe("ffffffff-ffff-4fff-bfff-ffffffffffff");
  expect(bytes.every((byte) => byte === 255)).toBe(true);
  expect(() => formatUuidV4(new Uint8Array(15))).toThrow("UUID v4 requires exactly 16 bytes");
});

it("makes UUIDs without the browser's own generator", () => {
  // Without randomUUID the fallback runs; 18 is hex 12, so bytes 6 and 8 become 42 and 92.
  vi.stubGlobal("crypto", { getRandomValues: (bytes: Uint8Array) => bytes.fill(18) });
  expect(createUuidV4()).toBe("12121212-1212-4212-9212-121212121212");
});
