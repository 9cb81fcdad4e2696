import { createStore } from "zustand/vanilla";
import {
  type DrawingPoint,
  type DrawingStroke,
  maxCanvasPoints,
  maxStrokePoints,
  maxStrokes,
} from "../../contracts/drawing-quiz";
import { createUuidV4 } from "../../lib/uuid";
import type { Pen } from "./canvas";

const saveEveryMs = 250;

type Strokes = readonly DrawingStroke[];

const countPoints = (strokes: Strokes) => strokes.reduce((count, { points }) => count + points.length, 0);

/** Strokes keep their ids and only ever grow. */
function isSameDrawing(one: Strokes, other: Strokes): boolean {
  return (
    one.length === other.length &&
    one.every(({ id, points }, index) => {
      const stroke = other[index];
      return stroke?.id === id && stroke.points.length === points.length;
    })
  );
}

/**
 * What the presenter draws, on its way to everybody. Until the server tells of the very same drawing, whatever it
 * tells is older: taken over, it would be saved again with the next stroke, and what was drawn since would be lost.
 */
export class Drawing {
  /** The presenter's own strokes, as long as they are ahead of the server's. */
  readonly store = createStore<{ own: Strokes | undefined }>(() => ({ own: undefined }));
  #told: Strokes;
  #isPenDown = false;
  #savedAt = Number.NEGATIVE_INFINITY;
  #isSaving = false;
  #hasMore = false;

  constructor(
    told: Strokes,
    /** Brings the whole drawing to the server and never fails; one that has not arrived goes with the next, or `saveLeft`. */
    private readonly save: (strokes: Strokes) => Promise<void>,
  ) {
    this.#told = told;
  }

  get #strokes(): Strokes {
    return this.store.getState().own ?? this.#told;
  }

  /** Begins a stroke, unless the paper is full. */
  begin(pen: Pen, point: DrawingPoint): boolean {
    this.#isPenDown = this.#add(pen, point);
    return this.#isPenDown;
  }

  /** Leads the pen on: a line that is too long for one stroke goes on in the next. False once the paper is full. */
  extend(point: DrawingPoint): boolean {
    const stroke = this.#strokes.at(-1);
    if (!this.#isPenDown || stroke === undefined) return true;
    const end = stroke.points.at(-1);
    if (stroke.points.length < maxStrokePoints && countPoints(this.#strokes) < maxCanvasPoints) {
      this.#draw(this.#strokes.with(-1, { ...stroke, points: [...stroke.points, point] }));
    } else if (end === undefined || !this.#add(stroke, end, point)) return false;
    if (performance.now() - this.#savedAt >= saveEveryMs) void this.#send();
    return true;
  }

  #add({ color, width }: Pen, ...points: DrawingPoint[]): boolean {
    const strokes = this.#strokes;
    if (strokes.length >= maxStrokes || countPoints(strokes) + points.length > maxCanvasPoints) return false;
    this.#draw([...strokes, { id: createUuidV4(), color, width, points }]);
    return true;
  }

  lift(): void {
    if (!this.#isPenDown) return;
    this.#isPenDown = false;
    void this.#send();
  }

  clear(): void {
    this.#draw([]);
    void this.#send();
  }

  /** Saves what the server lacks, once more. */
  async saveLeft(): Promise<void> {
    if (this.store.getState().own !== undefined) await this.#send();
  }

  /** Hears what the server has. */
  hear(strokes: Strokes): void {
    this.#told = strokes;
    this.#settle();
  }

  #draw(own: Strokes): void {
    this.store.setState({ own });
  }

  /** One save at a time; what is drawn meanwhile goes with the next one. */
  async #send(): Promise<void> {
    this.#savedAt = performance.now();
    if (this.#isSaving) {
      this.#hasMore = true;
      return;
    }
    this.#isSaving = true;
    do {
      this.#hasMore = false;
      await this.save(this.#strokes);
    } while (this.#hasMore);
    this.#isSaving = false;
    this.#settle();
  }

  #settle(): void {
    if (this.#isPenDown || this.#isSaving) return;
    if (isSameDrawing(this.#strokes, this.#told)) this.store.setState({ own: undefined });
  }
}
