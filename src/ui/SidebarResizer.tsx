import { useEffect, useState } from "react";
import { useTranslate } from "../language/useTranslate";
import { maxPanelWidth, minPanelWidth } from "./panel-width";
import { ResizeHandle } from "./ResizeHandle";

interface SidebarResizerProps {
  /** The element whose width it follows. */
  sidebarId: string;
  label: string;
  className: string;
  defaultWidth: number;
  /** Gets the wished width; whoever owns the width keeps it within its bounds. */
  onResize: (width: number) => void;
}

const keyStep = 16;

/** The handle at the edge of a sidebar, which stands at its left. */
export function SidebarResizer({ sidebarId, className, defaultWidth, ...handle }: SidebarResizerProps) {
  const t = useTranslate();
  const [width, setWidth] = useState(defaultWidth);
  useEffect(() => {
    const sidebar = document.getElementById(sidebarId);
    if (!sidebar) return;
    const observer = new ResizeObserver(() => setWidth(Math.round(sidebar.getBoundingClientRect().width)));
    observer.observe(sidebar);
    return () => observer.disconnect();
  }, [sidebarId]);
  return (
    <ResizeHandle
      {...handle}
      className={`sidebar-resizer ${className}`}
      title={t("드래그하여 너비 조절 · 두 번 클릭하면 기본 너비")}
      paneId={sidebarId}
      width={width}
      min={minPanelWidth}
      max={maxPanelWidth}
      defaultWidth={defaultWidth}
      grows="right"
      widthsByKey={{
        ArrowLeft: width - keyStep,
        ArrowRight: width + keyStep,
        Home: minPanelWidth,
        End: maxPanelWidth,
      }}
    />
  );
}
