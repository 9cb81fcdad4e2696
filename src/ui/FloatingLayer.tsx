import "./FloatingLayer.css";
import type { ComponentProps, RefObject } from "react";
import { useFloating } from "./useFloating";

interface FloatingLayerProps extends ComponentProps<"div"> {
  ref: RefObject<HTMLDivElement | null>;
  /** Sets its position; see `placeBeside`. */
  place: (layer: HTMLElement) => void;
}

/** A sheet above everything else on the page. It is shown for as long as it is mounted: its owner closes it. */
export function FloatingLayer({ ref, place, className, children, ...element }: FloatingLayerProps) {
  useFloating(ref, place);
  return (
    <div
      {...element}
      ref={ref}
      popover="manual"
      className={className ? `floating-layer ${className}` : "floating-layer"}
    >
      {/* Whatever comes and goes inside, its size is followed. */}
      <div role="none">{children}</div>
    </div>
  );
}
