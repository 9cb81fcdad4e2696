/*
 * Offers a button for each color and width and one for clearing, and holds no state of its own.
 * The pen comes from the parent, and a choice goes back through onPenChange. Each width button
 * shows a dot of that width in pixels.
 */
import "./DrawingTools.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { type Pen, penColors, penWidths } from "./canvas";

interface DrawingToolsProps {
  pen: Pen;
  /**
   * Receives a complete new pen: choosing a color copies the current width, and the other way
   * round. The given pen is not altered, so the parent must store the new one for the pressed
   * button to change.
   */
  onPenChange: (pen: Pen) => void;
  onClear: () => void;
}

/** Pens, and the way to begin anew. */
export function DrawingTools({ pen, onPenChange, onClear }: DrawingToolsProps) {
  const t = useTranslate();
  return (
    <div className="drawing-quiz-tools" role="toolbar" aria-label={t("그림 도구")}>
      <div className="drawing-quiz-pens">
        {penColors.map((color) => (
          <button
            key={color}
            type="button"
            aria-label={`${t("색상")} ${color}`}
            aria-pressed={pen.color === color}
            onClick={() => onPenChange({ ...pen, color })}
          >
            <span style={{ background: color }} />
          </button>
        ))}
      </div>
      <div className="drawing-quiz-pens">
        {penWidths.map((width) => (
          <button
            key={width}
            type="button"
            aria-label={`${t("선 굵기")} ${width}`}
            aria-pressed={pen.width === width}
            onClick={() => onPenChange({ ...pen, width })}
          >
            <span style={{ width, height: width }} />
          </button>
        ))}
      </div>
      <Button small kind="quiet" icon="trash" onClick={onClear}>
        {t("지우기")}
      </Button>
    </div>
  );
}
