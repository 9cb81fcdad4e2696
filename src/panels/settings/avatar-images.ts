import type { KnownText } from "../../language/texts";

const maxOriginalBytes = 10_485_760;
const qualities = [0.88, 0.78, 0.68];

/** What the server takes as a picture, for the file chooser too. */
export const avatarTypes = ["image/jpeg", "image/png", "image/webp"];

export interface AvatarImages {
  original: File;
  medium: File;
  small: File;
}

/** Makes the three sizes in which a picture is stored; a failure says in Korean what is wrong with the file. */
export async function prepareAvatarImages(original: File): Promise<AvatarImages> {
  if (!avatarTypes.includes(original.type)) {
    throw new Error("JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다." satisfies KnownText);
  }
  if (original.size > maxOriginalBytes)
    throw new Error("원본 이미지는 10MB 이하여야 합니다." satisfies KnownText);
  const bitmap = await createImageBitmap(original);
  try {
    const [medium, small] = await Promise.all([
      renderAvatarJpeg(bitmap, 256, 256_000, "이미지를 256px 크기로 변환하지 못했습니다."),
      renderAvatarJpeg(bitmap, 64, 64_000, "이미지를 64px 크기로 변환하지 못했습니다."),
    ]);
    return { original, medium, small };
  } finally {
    bitmap.close();
  }
}

/** The middle of a picture as a square JPEG of that size, in the best quality that keeps within the limit. */
async function renderAvatarJpeg(
  bitmap: ImageBitmap,
  size: number,
  maxBytes: number,
  failure: KnownText,
): Promise<File> {
  const canvas = document.createElement("canvas");
  canvas.width = size;
  canvas.height = size;
  const context = canvas.getContext("2d");
  if (context === null) throw new Error("브라우저에서 이미지를 처리할 수 없습니다." satisfies KnownText);

  // A JPEG has no transparency and would show it as black.
  context.fillStyle = "white";
  context.fillRect(0, 0, size, size);
  const side = Math.min(bitmap.width, bitmap.height);
  const left = (bitmap.width - side) / 2;
  const top = (bitmap.height - side) / 2;
  context.imageSmoothingQuality = "high";
  context.drawImage(bitmap, left, top, side, side, 0, 0, size, size);

  for (const quality of qualities) {
    const jpeg = await encodeCanvasJpeg(canvas, quality);
    if (jpeg.size <= maxBytes) return jpeg;
  }
  throw new Error(failure);
}

async function encodeCanvasJpeg(canvas: HTMLCanvasElement, quality: number): Promise<File> {
  const type = "image/jpeg";
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality));
  if (blob === null) throw new Error("이미지를 변환하지 못했습니다." satisfies KnownText);
  return new File([blob], "avatar.jpg", { type });
}
