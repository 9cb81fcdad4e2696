import { cropSquareImage, imageTypes, refuseImage } from "../../../ui/square-image";

const maxBrandImageBytes = 2_097_152;
const maxFaviconBytes = 128_000;

/** Refuses what cannot be a brand image; the others go to the server as they are. */
export function validateBrandImage(file: File): File {
  if (!imageTypes.includes(file.type)) throw refuseImage("JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다.");
  if (file.size > maxBrandImageBytes) throw refuseImage("브랜드 이미지는 2MB 이하여야 합니다.");
  return file;
}

/** Makes the icon of the browser's tab of the middle of a picture. */
export async function convertFaviconImage(file: File): Promise<Blob> {
  const icon = await (await cropSquareImage(file, 64)).convertToBlob({ type: "image/png" });
  if (icon.type === "image/png" && icon.size <= maxFaviconBytes) return icon;
  throw refuseImage("파비콘을 128KB 이하 PNG로 변환하지 못했습니다.");
}
