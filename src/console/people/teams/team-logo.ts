import { cropSquareImage, imageTypes, refuseImage } from "../../frame/square-image";

const maxLogoBytes = 256_000;
const qualities = [0.9, 0.8, 0.7];

/** Makes a team's logo of the middle of a picture. */
export async function convertTeamLogo(file: File): Promise<Blob> {
  const canvas = await cropSquareImage(file, 256);
  for (const quality of qualities) {
    const logo = await canvas.convertToBlob({ type: "image/webp", quality });
    if (logo.size <= maxLogoBytes && imageTypes.includes(logo.type)) return logo;
  }
  throw refuseImage("팀 이미지를 256KB 이하로 변환하지 못했습니다.");
}
