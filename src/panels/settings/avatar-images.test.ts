/*
 * Tests prepareAvatarImages with stubs in place of the browser's image decoding and canvas. The
 * stubbed encoder makes its output as large as the quality asked for, so `bytesPerPercent` decides
 * which quality fits first.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { prepareAvatarImages } from "./avatar-images";

/**
 * 10 × 1024 × 1024, the largest size accepted; one byte more is refused.
 */
const maxBytes = 10_485_760;
const close = vi.fn();
const drawImage = vi.fn();
/** How many bytes a JPEG takes for each hundredth of quality. */
let bytesPerPercent: number;

/**
 * The file is really empty and only claims its size, so no test has to allocate megabytes.
 */
function aPicture(size: number, type = "image/png"): File {
  return Object.defineProperty(new File([], "picture", { type }), "size", { value: size });
}

beforeEach(() => {
  bytesPerPercent = 100;
  vi.stubGlobal("createImageBitmap", async () => ({ width: 3000, height: 2000, close }));
  vi.stubGlobal(
    "OffscreenCanvas",
    class {
      getContext = () => ({ fillRect() {}, drawImage });
      /**
       * Quality 0.88 at 100 bytes per percent gives 8,800 bytes.
       */
      convertToBlob = async ({ type, quality }: { type: string; quality: number }) =>
        new Blob([new Uint8Array(Math.round(quality * 100 * bytesPerPercent))], { type });
    },
  );
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

// The GIF is too large as well, yet the type is what gets reported, so the type has to be checked
// first.
it.each([
  ["a type that the server refuses, whatever its size", aPicture(maxBytes + 1, "image/gif"), /JPEG, PNG/],
  ["a file that is too large", aPicture(maxBytes + 1), /10MB/],
])("refuses %s", async (_, file, message) => {
  await expect(prepareAvatarImages(file)).rejects.toThrow(message);
});

// From 3000 × 2000 the square has a side of 2000 and starts at (3000 − 2000) / 2 = 500.
it("cuts the middle out of the largest picture allowed, and keeps the original", async () => {
  const file = aPicture(maxBytes);
  const { original, medium, small } = await prepareAvatarImages(file);
  expect(original).toBe(file);
  expect([medium.type, medium.size, small.size]).toEqual(["image/jpeg", 8800, 8800]);
  expect(drawImage.mock.calls.map((call) => call.slice(1))).toEqual([
    [500, 0, 2000, 2000, 0, 0, 256, 256],
    [500, 0, 2000, 2000, 0, 0, 64, 64],
  ]);
  // Each of the two sizes decodes a bitmap of its own and has to release it.
  expect(close).toHaveBeenCalledTimes(2);
});

it("lowers the quality until the picture fits, and gives up where none does", async () => {
  // 0.88 gives 70,400 bytes, over the 64,000 allowed for the small picture; 0.78 gives 62,400 and
  // fits.
  bytesPerPercent = 800;
  expect((await prepareAvatarImages(aPicture(1))).small.size).toBe(62_400);
  // Even 0.68 now gives 68,000 bytes, so the small picture fails while the medium one still fits.
  bytesPerPercent = 1000;
  await expect(prepareAvatarImages(aPicture(1))).rejects.toThrow("64px");
  // Two from each call: the bitmaps are released even when the encoding fails.
  expect(close).toHaveBeenCalledTimes(4);
});
