import type { TankId } from "../../../contracts/tank-battle";
import { tankKinds } from "../engine/tank-kinds";

/** Where a tank's picture lies about the point on which its barrel turns. */
export const pictureBox = { x: -42, y: -48, width: 84, height: 72 };

const margin = 0.6;
/** Of red, green and blue together: a mean of a sixteenth of full brightness. */
const leastBrightness = (3 * 255) / 16;

const cutOuts = new Map<TankId, Promise<string>>();

/** The address of a tank's picture without the nearly black background that it is painted on. */
export function cutOutTank(kind: TankId): Promise<string> {
  const known = cutOuts.get(kind);
  if (known) return known;
  const cutOut = cutOutPicture(`/games/kerrow2/${tankKinds[kind].asset}.jpg`);
  cutOuts.set(kind, cutOut);
  // What failed once may be there the next time.
  cutOut.catch(() => cutOuts.delete(kind));
  return cutOut;
}

async function cutOutPicture(address: string): Promise<string> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  const { width, height } = picture;

  const silhouette = createCanvas(width, height);
  silhouette.drawImage(picture, 0, 0);
  const pixels = silhouette.getImageData(0, 0, width, height);
  const { data } = pixels;
  for (let pixel = 0; pixel < data.length; pixel += 4) {
    const brightness = (data[pixel] ?? 0) + (data[pixel + 1] ?? 0) + (data[pixel + 2] ?? 0);
    if (brightness < leastBrightness) data[pixel + 3] = 0;
  }
  silhouette.putImageData(pixels, 0, 0);

  // Drawn all around its place, the silhouette grows by the margin; within it the picture then shows again.
  const result = createCanvas(width, height);
  const reach = margin * Math.max(width / pictureBox.width, height / pictureBox.height);
  for (let turn = 0; turn < 2 * Math.PI; turn += Math.PI / 8) {
    result.drawImage(silhouette.canvas, Math.cos(turn) * reach, Math.sin(turn) * reach);
  }
  result.globalCompositeOperation = "source-in";
  result.drawImage(picture, 0, 0);
  return URL.createObjectURL(await result.canvas.convertToBlob());
}

function createCanvas(width: number, height: number): OffscreenCanvasRenderingContext2D {
  const context = new OffscreenCanvas(width, height).getContext("2d", { willReadFrequently: true });
  if (!context) throw new Error("No canvas to cut the picture out on");
  return context;
}
