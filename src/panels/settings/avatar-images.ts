import type { KnownText } from "../../language/texts";
import { cropSquareImage, encodeWithin, refuseImage } from "../../ui/square-image";

const qualities = [0.88, 0.78, 0.68];

export interface AvatarImages {
  original: File;
  medium: File;
  small: File;
}

/** Makes the three sizes in which a picture is stored; a failure says in Korean what is wrong with the file. */
export async function prepareAvatarImages(original: File): Promise<AvatarImages> {
  const [medium, small] = await Promise.all([
    renderAvatarJpeg(original, 256, 256_000, "이미지를 256px 크기로 변환하지 못했습니다."),
    renderAvatarJpeg(original, 64, 64_000, "이미지를 64px 크기로 변환하지 못했습니다."),
  ]);
  return { original, medium, small };
}

async function renderAvatarJpeg(
  original: File,
  size: number,
  maxBytes: number,
  failure: KnownText,
): Promise<File> {
  const type = "image/jpeg";
  const jpeg = await encodeWithin(await cropSquareImage(original, size, "white"), type, qualities, maxBytes);
  if (jpeg === undefined) throw refuseImage(failure);
  return new File([jpeg], "avatar.jpg", { type });
}
