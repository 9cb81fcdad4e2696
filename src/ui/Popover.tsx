import "./Popover.css";
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { computeMenuPlacement } from "./menu-placement";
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
  const closeFromOutside = useEffectEvent((event: PointerEvent) => {
    if (isOutside(event.target)) onClose();
  });

  useKeyLayer(() => {
    onClose();
    anchor.current?.focus();
  });

  useLayoutEffect(() => {
    const element = popover.current;
    if (!element) return;
    element.showPopover();
    const place = () => {
      if (anchor.current) placeBeside(element, anchor.current, align);
    };
    place();
    const placeOnScroll = (event: Event) => {
      if (!(event.target instanceof Node && element.contains(event.target))) place();
    };
    const sizes = new ResizeObserver(place);
    for (const child of element.children) sizes.observe(child);
    window.addEventListener("resize", place);
    document.addEventListener("scroll", placeOnScroll, true);
    return () => {
      sizes.disconnect();
      window.removeEventListener("resize", place);
      document.removeEventListener("scroll", placeOnScroll, true);
    };
  }, [anchor, align]);

  useEffect(() => {
    const listener = (event: PointerEvent) => closeFromOutside(event);
    document.addEventListener("pointerdown", listener, true);
    return () => document.removeEventListener("pointerdown", listener, true);
  }, []);

  return (
    <div
      ref={popover}
      popover="manual"
      className="popover"
      role="none"
      onBlur={(event) => {
        if (isOutside(event.relatedTarget)) onClose();
      }}
    >
      <div id={id} className={className} {...{ role, "aria-label": label }}>
        {children}
      </div>
    </div>
  );
}

function placeBeside(element: HTMLElement, anchor: HTMLElement, align: "start" | "end"): void {
  element.style.maxHeight = "";
  element.style.maxWidth = "";
  const width = element.offsetWidth;
  const height = element.scrollHeight + element.offsetHeight - element.clientHeight;
  const { top, right, bottom, left } = anchor.getBoundingClientRect();
  const placement = computeMenuPlacement(
    { top, right: align === "end" ? right : left + width, bottom, left },
    { top: 0, right: window.innerWidth, bottom: window.innerHeight, left: 0 },
    width,
    height,
  );
  element.style.top = `${placement.top}px`;
  element.style.left = `${placement.left}px`;
  element.style.maxHeight = `${placement.maxHeight}px`;
  element.style.maxWidth = `${placement.maxWidth}px`;
}
