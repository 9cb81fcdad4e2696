import type { KnownText } from "../language/texts";

const maxOriginalBytes = 10_485_760;

/** What the server takes as a picture, for file choosers, too. */
export const imageTypes = ["image/jpeg", "image/png", "image/webp"];

/** An error whose words the screen shows, in the reader's language. */
export const refuseImage = (reason: KnownText) => new Error(reason);

/**
 * Draws the middle of a picture as a square of that size, ready to be encoded. A format without transparency needs a
 * background, or it shows what was transparent as black.
 */
export async function cropSquareImage(
  file: File,
  side: number,
  background = "transparent",
): Promise<OffscreenCanvas> {
  if (!imageTypes.includes(file.type)) throw refuseImage("JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다.");
  if (file.size > maxOriginalBytes) throw refuseImage("원본 이미지는 10MB 이하여야 합니다.");
  const bitmap = await createImageBitmap(file);
  try {
    const canvas = new OffscreenCanvas(side, side);
    const context = canvas.getContext("2d");
    if (context === null) throw refuseImage("브라우저에서 이미지를 처리할 수 없습니다.");
    context.fillStyle = background;
    context.fillRect(0, 0, side, side);
    const square = Math.min(bitmap.width, bitmap.height);
    const [left, top] = [(bitmap.width - square) / 2, (bitmap.height - square) / 2];
    context.imageSmoothingQuality = "high";
    context.drawImage(bitmap, left, top, square, square, 0, 0, side, side);
    return canvas;
  } finally {
    bitmap.close();
  }
}

/** The picture in the best of these qualities that keeps within the limit; nothing where none does. */
export async function encodeWithin(
  canvas: OffscreenCanvas,
  type: string,
  qualities: readonly number[],
  maxBytes: number,
): Promise<Blob | undefined> {
  for (const quality of qualities) {
    const image = await canvas.convertToBlob({ type, quality }).catch(() => {
      throw refuseImage("이미지를 변환하지 못했습니다.");
    });
    if (image.size <= maxBytes) return image;
  }
  return undefined;
}
