import { cropSquareImage, encodeWithin, refuseImage } from "../../../ui/square-image";

const maxLogoBytes = 256_000;
const qualities = [0.9, 0.8, 0.7];

/** Makes a team's logo of the middle of a picture. */
export async function convertTeamLogo(file: File): Promise<Blob> {
  const logo = await encodeWithin(await cropSquareImage(file, 256), "image/webp", qualities, maxLogoBytes);
  if (logo !== undefined) return logo;
  throw refuseImage("팀 이미지를 256KB 이하로 변환하지 못했습니다.");
}
