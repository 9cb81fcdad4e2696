import { type RefObject, useEffect, useState } from "react";

const restMs = 120;

/** The sequences of the first and the last message that a reader sees. */
export interface MessageRange {
  first: number;
  last: number;
}

function isSeen(element: Element, { top, bottom }: DOMRect): boolean {
  const box = element.getBoundingClientRect();
  return box.bottom > top && box.top < bottom;
}

const findScroller = (rows: Element) => rows.closest(".message-scroll, .side-panel-body");

function findVisibleRange(rows: Element): MessageRange | undefined {
  const frame = findScroller(rows)?.getBoundingClientRect();
  if (frame === undefined) return undefined;
  // Asking for the place of a message in a block that nobody sees would have it laid out.
  const blocks = [...rows.children].filter(
    (child) => child.matches(".message-block") && isSeen(child, frame),
  );
  const sequences = (blocks.length === 0 ? [rows] : blocks)
    .flatMap((block) => [...block.querySelectorAll<HTMLElement>("[data-message-sequence]")])
    .filter((row) => isSeen(row, frame))
    .map((row) => Number(row.dataset.messageSequence));
  const [first] = sequences;
  const last = sequences.at(-1);
  return first === undefined || last === undefined ? undefined : { first, last };
}

/**
 * Which messages can be acted upon: those in sight, once the list has come to rest. A thousand action bars would
 * slow everything down, while a pointer alone would leave out whoever works by keyboard.
 */
export function useVisibleMessages(
  list: RefObject<HTMLElement | null>,
  ...changes: readonly unknown[]
): MessageRange | undefined {
  const [range, setRange] = useState<MessageRange>();
  useEffect(() => {
    const rows = list.current;
    if (rows === null) return;
    let timer: ReturnType<typeof setTimeout>;
    const measure = () => {
      const next = findVisibleRange(rows);
      setRange((known) => (known?.first === next?.first && known?.last === next?.last ? known : next));
    };
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(measure, restMs);
    };
    wait();
    const scroller = findScroller(rows);
    scroller?.addEventListener("scroll", wait, { passive: true });
    return () => {
      clearTimeout(timer);
      scroller?.removeEventListener("scroll", wait);
    };
  }, [list, ...changes]);
  return range;
}
