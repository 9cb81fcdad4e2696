import "./SidebarResizer.css";
import { useEffect, useRef, useState } from "react";
import { maxPanelWidth, minPanelWidth } from "./panel-width";

interface SidebarResizerProps {
  /** The element whose width it follows. */
  sidebarId: string;
  label: string;
  className?: string;
  defaultWidth: number;
  /** Gets the wished width; whoever owns the width keeps it within its bounds. */
  onResize: (width: number) => void;
}

const keyStep = 16;

/** The handle at the edge of a side pane: drag it, press the arrow keys, or double-click for the default width. */
export function SidebarResizer({ sidebarId, label, className, defaultWidth, onResize }: SidebarResizerProps) {
  const [width, setWidth] = useState(defaultWidth);
  const drag = useRef<{ pointerId: number; startX: number; startWidth: number }>(undefined);

  useEffect(() => {
    const sidebar = document.getElementById(sidebarId);
    if (!sidebar) return;
    const observer = new ResizeObserver(() => setWidth(Math.round(sidebar.getBoundingClientRect().width)));
    observer.observe(sidebar);
    return () => observer.disconnect();
  }, [sidebarId]);

  const endDrag = () => {
    drag.current = undefined;
  };
  const widthsByKey: Record<string, number | undefined> = {
    ArrowLeft: width - keyStep,
    ArrowRight: width + keyStep,
    Home: minPanelWidth,
    End: maxPanelWidth,
  };

  return (
    <hr
      className={className ? `sidebar-resizer ${className}` : "sidebar-resizer"}
      tabIndex={0}
      aria-orientation="vertical"
      aria-label={label}
      aria-controls={sidebarId}
      aria-valuemin={minPanelWidth}
      aria-valuemax={maxPanelWidth}
      aria-valuenow={width}
      title="드래그하여 너비 조절 · 두 번 클릭하면 기본 너비"
      onPointerDown={(event) => {
        if (event.button !== 0) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        drag.current = { pointerId: event.pointerId, startX: event.clientX, startWidth: width };
      }}
      onPointerMove={(event) => {
        const { current } = drag;
        if (current?.pointerId !== event.pointerId) return;
        onResize(current.startWidth + event.clientX - current.startX);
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
