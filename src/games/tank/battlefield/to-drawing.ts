import type { TankPoint } from "../../../contracts/tank-battle";

/** Where a pointer is in a drawing's own units; nowhere while the drawing is not on the screen. */
export function toDrawing(
  drawing: SVGSVGElement,
  pointer: { clientX: number; clientY: number },
): TankPoint | undefined {
  const toScreen = drawing.getScreenCTM();
  if (!toScreen) return undefined;
  return new DOMPoint(pointer.clientX, pointer.clientY).matrixTransform(toScreen.inverse());
}
