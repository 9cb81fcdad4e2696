/*
 * Draws a focusable separator that turns pointer drags, arrow keys and a double click into wished
 * widths for the panel. It stores no width itself: the parent passes the current one in and
 * receives each new one through onResize. A drag remembers where it began, and each move is
 * measured from there, not from the previous move.
 */
import "./RightPanelResizer.css";
import { useRef } from "react";
import { translate } from "../../language/translate";
import { isNarrowScreen } from "../../lib/screen";
import { useWorkspaceLanguage } from "../core/context";
import { defaultRightPanelWidth, maxRightPanelWidth, minRightPanelWidth } from "./right-panel-width";

const keyStep = 24;

interface RightPanelResizerProps {
  width: number;
  onResize: (width: number) => void;
}

/** The edge between the conversation and the panel beside it: to the left the panel grows. */
export function RightPanelResizer({ width, onResize }: RightPanelResizerProps) {
  const language = useWorkspaceLanguage();
  // Undefined means that no drag is going on. The start width is fixed at pointer down, since the
  // width prop changes during the drag.
  const drag = useRef<{ pointerId: number; startX: number; startWidth: number }>(undefined);
  const endDrag = () => {
    drag.current = undefined;
  };
  return (
    <hr
      className="right-panel-resizer"
      tabIndex={0}
      aria-orientation="vertical"
      aria-label={translate(language, "우측 패널 너비 조절")}
      aria-valuemin={minRightPanelWidth}
      aria-valuemax={maxRightPanelWidth}
      aria-valuenow={width}
      title={translate(language, "드래그하여 패널 너비 조절")}
      onPointerDown={(event) => {
        if (isNarrowScreen()) return;
        event.preventDefault();
        event.currentTarget.setPointerCapture(event.pointerId);
        drag.current = { pointerId: event.pointerId, startX: event.clientX, startWidth: width };
      }}
      onPointerMove={(event) => {
        const { current } = drag;
        // Also ends here when no drag is active, or when a second finger moves.
        if (current?.pointerId !== event.pointerId) return;
        // Started at width 410 and x 1000, a pointer now at 950 gives 410 + 1000 - 950 = 460. The
        // result may lie outside the announced minimum and maximum.
        onResize(current.startWidth + current.startX - event.clientX);
      }}
      onPointerUp={endDrag}
      onPointerCancel={endDrag}
      onLostPointerCapture={endDrag}
      onDoubleClick={() => onResize(defaultRightPanelWidth)}
      onKeyDown={(event) => {
        if (event.key !== "ArrowLeft" && event.key !== "ArrowRight") return;
        event.preventDefault();
        onResize(width + (event.key === "ArrowLeft" ? keyStep : -keyStep));
      }}
    />
  );
}
