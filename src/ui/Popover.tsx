import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { FloatingLayer } from "./FloatingLayer";
import { placeBeside } from "./place-beside";
import { spendTap } from "./spend-tap";
import { useKeyLayer } from "./useKeyLayer";

interface PopoverProps {
  /** The control that opened it: it stands beside it and gives the focus back to it. */
  anchor: RefObject<HTMLElement | null>;
  onClose: () => void;
  /** The edge in line with the anchor's. */
  align?: "start" | "end";
  id?: string;
  role?: "menu" | "dialog" | "listbox";
  label: string;
  className?: string;
  children: ReactNode;
}

/**
 * Floats beside its anchor above everything else on the page. A press outside, Escape, and the focus moving
 * elsewhere close it.
 */
export function Popover({
  anchor,
  onClose,
  align = "end",
  id,
  role = "dialog",
  label,
  className,
  children,
}: PopoverProps) {
  const popover = useRef<HTMLDivElement>(null);
  const isOutside = (target: EventTarget | null) =>
    target instanceof Node && !popover.current?.contains(target) && !anchor.current?.contains(target);
  const closeFromOutside = useEffectEvent((target: EventTarget | null) => {
    if (!isOutside(target)) return false;
    onClose();
    return true;
  });

  useKeyLayer(() => {
    anchor.current?.focus();
    onClose();
  });

  useEffect(() => {
    const listener = (event: PointerEvent) => {
      if (closeFromOutside(event.target)) spendTap(event);
    };
    // A press in a frame is heard only by the frame; the page loses the focus to it.
    const leave = () => {
      if (document.activeElement instanceof HTMLIFrameElement) closeFromOutside(document.activeElement);
    };
    document.addEventListener("pointerdown", listener, true);
    window.addEventListener("blur", leave);
    return () => {
      document.removeEventListener("pointerdown", listener, true);
      window.removeEventListener("blur", leave);
    };
  }, []);

  return (
    <FloatingLayer
      ref={popover}
      role="none"
      place={(layer) => {
        if (anchor.current) placeBeside(layer, anchor.current, align);
      }}
      onBlur={(event) => {
        if (isOutside(event.relatedTarget)) onClose();
      }}
    >
      <div id={id} className={className} {...{ role, "aria-label": label }}>
        {children}
      </div>
    </FloatingLayer>
  );
}
