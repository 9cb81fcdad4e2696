import "./ResizeHandle.css";
import { useRef } from "react";

interface ResizeHandleProps {
  className: string;
  label: string;
  title: string;
  /** The id of the pane whose width it is. */
  paneId?: string;
  width: number;
  min: number;
  max: number;
  defaultWidth: number;
  /** The pane grows when the handle is dragged there. */
  grows: "left" | "right";
  /** The widths that keys lead to. */
  widthsByKey: Readonly<Record<string, number | undefined>>;
  /** Gets the wished width; whoever owns the width keeps it within its bounds. */
  onResize: (width: number) => void;
}

/** The edge of a pane: drag it, press its keys, or double-click for the default width. */
export function ResizeHandle({
  className,
  label,
  title,
  paneId,
  width,
  min,
  max,
  defaultWidth,
  grows,
  widthsByKey,
  onResize,
}: ResizeHandleProps) {
  const drag = useRef<{ pointerId: number; startX: number; startWidth: number }>(undefined);
  const endDrag = () => {
    drag.current = undefined;
  };
  return (
    <hr
      className={`resize-handle ${className}`}
      tabIndex={0}
      aria-orientation="vertical"
      aria-label={label}
      aria-controls={paneId}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={width}
      title={title}
      onPointerDown={(event) => {
        if (event.button !== 0) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        drag.current = { pointerId: event.pointerId, startX: event.clientX, startWidth: width };
      }}
      onPointerMove={(event) => {
        const { current } = drag;
        if (current?.pointerId !== event.pointerId) return;
        const moved = event.clientX - current.startX;
        onResize(current.startWidth + (grows === "right" ? moved : -moved));
      }}
      onPointerUp={endDrag}
      onPointerCancel={endDrag}
      onLostPointerCapture={endDrag}
      onDoubleClick={() => onResize(defaultWidth)}
      onKeyDown={(event) => {
        const next = widthsByKey[event.key];
        if (next === undefined) return;
        event.preventDefault();
        onResize(next);
      }}
    />
  );
}
