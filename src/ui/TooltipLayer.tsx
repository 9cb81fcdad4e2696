import "./TooltipLayer.css";
import { useEffect, useRef } from "react";
import { placeTooltip } from "./place-beside";

const delayMs = 400;
const titled = '[title]:not([title=""]), [data-resting-title]';

/**
 * Shows every element's `title` in the client's own look, sooner than the platform would, and in full whatever text
 * ends in an ellipsis. Mounted once.
 */
export function TooltipLayer() {
  const layer = useRef<HTMLDivElement>(null);
  useEffect(() => (layer.current ? followTitles(layer.current) : undefined), []);
  return <div ref={layer} popover="manual" className="tooltip-layer" aria-hidden="true" />;
}

function followTitles(layer: HTMLElement): () => void {
  let owner: HTMLElement | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function close() {
    if (layer.matches(":popover-open")) layer.hidePopover();
  }

  function hide() {
    clearTimeout(timer);
    close();
  }

  function leave() {
    hide();
    // A title that changed meanwhile stays as it is.
    if (owner && !owner.title) owner.title = owner.dataset.restingTitle ?? "";
    delete owner?.dataset.restingTitle;
    owner = undefined;
  }

  function enter(event: PointerEvent) {
    if (event.pointerType === "touch" || !(event.target instanceof Element)) return;
    const target = event.target.closest<HTMLElement>(titled) ?? findCutText(event.target);
    if (target === owner) return;
    leave();
    // An element that nothing but its title names must keep it.
    if (!target || !(target.ariaLabel || target.textContent)) return;
    const text = target.title || target.textContent;
    owner = target;
    target.dataset.restingTitle = target.title;
    // Else the platform shows its own box, too.
    target.title = "";
    timer = setTimeout(() => {
      if (target.isConnected) show(layer, text, target);
    }, delayMs);
  }

  const cleanup = new AbortController();
  const { signal } = cleanup;
  document.addEventListener("pointerover", enter, { signal });
  document.addEventListener("pointerdown", hide, { capture: true, signal });
  document.addEventListener("keydown", hide, { capture: true, signal });
  document.addEventListener("scroll", close, { capture: true, signal });
  return () => {
    leave();
    cleanup.abort();
  };
}

function findCutText(element: Element): HTMLElement | undefined {
  const isCut =
    element instanceof HTMLElement &&
    element.scrollWidth > element.clientWidth &&
    getComputedStyle(element).textOverflow === "ellipsis";
  return isCut ? element : undefined;
}

function show(layer: HTMLElement, text: string, target: HTMLElement): void {
  layer.textContent = text;
  layer.showPopover();
  placeTooltip(layer, target);
}
