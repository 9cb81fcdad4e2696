/*
 * Lets the presenter draw: pointer events feed a Drawing, which keeps the strokes and hands them
 * to saveCanvas. Strokes that come back with the game are passed to the Drawing through hear, and
 * the canvas shows its own strokes while it has some, else those of the game.
 */
import { useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import type { DrawingQuiz } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { usePolling } from "../../ui/usePolling";
import { firstPen, toPoint } from "./canvas";
import { DrawingTools } from "./DrawingTools";
import { Drawing } from "./drawing";
import { drawingQuiz, lateDrawing, refuseStroke, saveCanvas } from "./drawing-quiz";
import { keepPaperStill } from "./keep-paper-still";
import { QuizCanvas } from "./QuizCanvas";

interface PresenterCanvasProps {
  game: DrawingQuiz;
  secondsToStart: number;
}

/** The paper for the one who draws. */
export function PresenterCanvas({ game, secondsToStart }: PresenterCanvasProps) {
  const core = useCore();
  const [pen, setPen] = useState(firstPen);
  // Made once per mount, so saving stays bound to the first game; another quiz needs a new mount,
  // which the key in DrawingQuiz brings about.
  const [drawing] = useState(() => new Drawing(game.strokes, (strokes) => saveCanvas(core, game, strokes)));
  const own = useStore(drawing.store, (state) => state.own);
  useEffect(() => drawing.hear(game.strokes), [drawing, game.strokes]);
  // Nobody could guess a drawing whose last strokes were lost on their way.
  const isLate = useFeatureState(drawingQuiz, ({ error }) => error === lateDrawing);
  usePolling(() => drawing.saveLeft(), { everyMs: 3000, isActive: isLate });
  const letPaperGo = useRef<() => void>(undefined);
  // Reads the ref only on unmounting, because the paper is held from the first press on.
  useEffect(() => () => letPaperGo.current?.(), []);

  // Stands below the hooks, which must run in the same order on each render.
  if (secondsToStart > 0) return <QuizCanvas strokes={game.strokes} secondsToStart={secondsToStart} />;
  return (
    <>
      <QuizCanvas
        id={`drawing-quiz-${game.id}`}
        className="drawing-quiz-drawable"
        strokes={own ?? game.strokes}
        secondsToStart={0}
        onPointerDown={(event) => {
          const { currentTarget: canvas, pointerId, button } = event;
          // Button 0 is the main mouse button, a touch or the pen's tip.
          if (button !== 0) return;
          letPaperGo.current ??= keepPaperStill(core, canvas);
          if (drawing.begin(pen, toPoint(event, canvas.getBoundingClientRect()))) {
            // Captured, the pointer keeps reporting here even when it leaves the canvas, so the
            // lift is not missed.
            canvas.setPointerCapture(pointerId);
          } else refuseStroke(core, game);
        }}
        onPointerMove={(event) => {
          const point = toPoint(event, event.currentTarget.getBoundingClientRect());
          if (!drawing.extend(point)) refuseStroke(core, game);
        }}
        onPointerUp={() => drawing.lift()}
        onPointerCancel={() => drawing.lift()}
      />
      <DrawingTools pen={pen} onPenChange={setPen} onClear={() => drawing.clear()} />
    </>
  );
}
