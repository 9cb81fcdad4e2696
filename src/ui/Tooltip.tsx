import "./TooltipLayer.css";
import { type ReactNode, type RefObject, useRef } from "react";
import { placeTooltip } from "./place-beside";
import { useFloating } from "./useFloating";

interface TooltipProps {
  /** What it is about; its `aria-describedby` names the tooltip. */
  anchor: RefObject<HTMLElement | null>;
  id: string;
  children: ReactNode;
}

/** A tooltip whose text takes time to arrive, shown for as long as it is mounted. Others are a `title`. */
export function Tooltip({ anchor, id, children }: TooltipProps) {
  const tooltip = useRef<HTMLDivElement>(null);
  useFloating(tooltip, (layer) => {
    if (anchor.current) placeTooltip(layer, anchor.current);
  });
  return (
    <div ref={tooltip} id={id} popover="manual" role="tooltip" className="tooltip-layer">
      {/* Its size is followed, the layer's own is not. */}
      <div>{children}</div>
    </div>
  );
}
