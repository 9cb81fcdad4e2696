/*
 * Paints strokes on a canvas of fixed size and lays the countdown over it while seconds remain.
 */
import "./QuizCanvas.css";
import { type ComponentProps, useEffect, useRef } from "react";
import type { DrawingStroke } from "../../contracts/drawing-quiz";
import { useTranslate } from "../../language/useTranslate";
import { canvasHeight, canvasWidth, renderStrokes } from "./canvas";

/**
 * Other canvas props, such as pointer handlers, pass through, but size, role and label are set
 * after them and win.
 */
interface QuizCanvasProps extends ComponentProps<"canvas"> {
  strokes: readonly DrawingStroke[];
  /** 0 once the drawing has begun. */
  secondsToStart: number;
}

/** The paper that everybody sees, covered until the quiz begins. */
export function QuizCanvas({ strokes, secondsToStart, ...canvas }: QuizCanvasProps) {
  const t = useTranslate();
  const element = useRef<HTMLCanvasElement>(null);

  useEffect(() => {
    const context = element.current?.getContext("2d");
    // Repainted only when the array itself is another one; strokes pushed into the same array
    // would not appear.
    if (context) renderStrokes(context, strokes);
  }, [strokes]);

  useEffect(() => {
    // A finger on the paper pulls nothing else along.
    const keep = (event: TouchEvent) => event.stopPropagation();
    const paper = element.current;
    // A native listener stops the touch at the canvas, before the listeners of its ancestors;
    // passive, since it does not prevent the default.
    paper?.addEventListener("touchstart", keep, { passive: true });
    return () => paper?.removeEventListener("touchstart", keep);
  }, []);

  return (
    <div className="drawing-quiz-paper">
      <canvas
        {...canvas}
        ref={element}
        width={canvasWidth}
        height={canvasHeight}
        role="img"
        aria-label={t("그림판")}
      />
      {secondsToStart > 0 && (
        <div className="drawing-quiz-countdown">
          <strong>{secondsToStart}</strong>
          <p>{t("초 뒤 그림이 시작됩니다.")}</p>
        </div>
      )}
    </div>
  );
}
