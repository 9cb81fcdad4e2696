import "./TooltipLayer.css";
import { useEffect, useRef } from "react";
import { placeTooltip } from "./place-beside";

const delayMs = 400;

/** Shows every element's `title` in the client's own look, sooner than the platform would. Mounted once. */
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
    const target = event.target.closest<HTMLElement>("[title], [data-resting-title]") ?? undefined;
    if (target === owner) return;
    leave();
    // An element that nothing but its title names must keep it.
    if (!target?.title || !(target.ariaLabel || target.textContent)) return;
    const text = target.title;
    owner = target;
    target.dataset.restingTitle = text;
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

function show(layer: HTMLElement, text: string, target: HTMLElement): void {
  layer.textContent = text;
  layer.showPopover();
  placeTooltip(layer, target);
}
