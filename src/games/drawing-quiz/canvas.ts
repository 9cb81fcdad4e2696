import type { DrawingPoint, DrawingStroke } from "../../contracts/drawing-quiz";

/** The canvas in its own pixels; strokes keep their places relative to it. */
export const canvasWidth = 800;
export const canvasHeight = 450;

export const penColors = ["#17211f", "#d64545", "#1976d2", "#16835d", "#f59e0b"] as const;
export const penWidths = [3, 7, 13] as const;

export interface Pen {
  readonly color: string;
  readonly width: number;
}

export const firstPen: Pen = { color: penColors[0], width: penWidths[1] };

const clamp = (share: number) => Math.min(1, Math.max(0, share));

/** Where a pointer stands on the canvas as it is displayed. */
export function toPoint(
  { clientX, clientY }: Pick<PointerEvent, "clientX" | "clientY">,
  { left, top, width, height }: Pick<DOMRect, "left" | "top" | "width" | "height">,
): DrawingPoint {
  return { x: clamp((clientX - left) / width), y: clamp((clientY - top) / height) };
}

/** Draws all strokes anew on white paper. */
export function renderStrokes(canvas: CanvasRenderingContext2D, strokes: readonly DrawingStroke[]): void {
  canvas.fillStyle = "#ffffff";
  canvas.fillRect(0, 0, canvasWidth, canvasHeight);
  canvas.lineCap = "round";
  canvas.lineJoin = "round";
  for (const { color, width, points } of strokes) {
    canvas.strokeStyle = color;
    canvas.lineWidth = width;
    canvas.beginPath();
    for (const { x, y } of points) canvas.lineTo(x * canvasWidth, y * canvasHeight);
    const [first, second] = points;
    // A tap is a dot, but a line without length shows nothing.
    if (first && !second) canvas.lineTo(first.x * canvasWidth + 0.1, first.y * canvasHeight + 0.1);
    canvas.stroke();
  }
}
