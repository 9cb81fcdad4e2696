import type { KnownText } from "../../../language/texts";

const maxOriginalBytes = 10_485_760;
const maxLogoBytes = 256_000;
const side = 256;
const qualities = [0.9, 0.8, 0.7];

export const logoTypes = ["image/jpeg", "image/png", "image/webp"];

const refuse = (reason: KnownText) => new Error(reason);

/** Makes a team's logo of the middle of a picture; a failure says in Korean what is wrong with the file. */
export async function convertTeamLogo(file: File): Promise<Blob> {
  if (!logoTypes.includes(file.type)) throw refuse("JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다.");
  if (file.size > maxOriginalBytes) throw refuse("원본 이미지는 10MB 이하여야 합니다.");
  const bitmap = await createImageBitmap(file);
  try {
    const canvas = new OffscreenCanvas(side, side);
    const context = canvas.getContext("2d");
    if (context === null) throw refuse("브라우저에서 이미지를 처리할 수 없습니다.");
    const square = Math.min(bitmap.width, bitmap.height);
    const [left, top] = [(bitmap.width - square) / 2, (bitmap.height - square) / 2];
    context.imageSmoothingQuality = "high";
    context.drawImage(bitmap, left, top, square, square, 0, 0, side, side);
    for (const quality of qualities) {
      const logo = await canvas.convertToBlob({ type: "image/webp", quality });
      if (logo.size <= maxLogoBytes && logoTypes.includes(logo.type)) return logo;
    }
    throw refuse("팀 이미지를 256KB 이하로 변환하지 못했습니다.");
  } finally {
    bitmap.close();
  }
}
