import type { Message } from "../../contracts/messages";

/** The messages that somebody has selected, by the first and the last. */
export interface MessageSelectionRange {
  readonly startMessageId: string;
  readonly endMessageId: string;
  readonly messageCount: number;
}

export function findSelectedMessageRange(
  messages: readonly Pick<Message, "id" | "sequence" | "systemEvent">[],
  selectedIds: ReadonlySet<string>,
): MessageSelectionRange | undefined {
  const selected = messages
    .filter(({ id, systemEvent }) => systemEvent === undefined && selectedIds.has(id))
    .toSorted((one, other) => one.sequence - other.sequence);
  const [first] = selected;
  const last = selected.at(-1);
  if (first === undefined || last === undefined) return undefined;
  return { startMessageId: first.id, endMessageId: last.id, messageCount: selected.length };
}

/** Whether the range takes in any words of the element: a triple click ends before the first word of the next one. */
function holdsWords(range: Range, element: Element): boolean {
  const part = document.createRange();
  part.selectNodeContents(element);
  if (range.compareBoundaryPoints(Range.START_TO_START, part) > 0) {
    part.setStart(range.startContainer, range.startOffset);
  }
  if (range.compareBoundaryPoints(Range.END_TO_END, part) < 0) {
    part.setEnd(range.endContainer, range.endOffset);
  }
  return part.toString().trim() !== "";
}

/** The ids of the messages in the timeline that the page's selection touches, if it lies within the timeline. */
export function readSelectedIds(): ReadonlySet<string> {
  const selection = getSelection();
  const timeline = document.querySelector(".message-scroll");
  if (!selection || !timeline || selection.isCollapsed || selection.rangeCount !== 1) return new Set();
  const { anchorNode, focusNode } = selection;
  const isInside = timeline.contains(anchorNode) && timeline.contains(focusNode);
  if (!isInside || selection.toString().trim() === "") return new Set();
  const range = selection.getRangeAt(0);
  const touched = [...timeline.querySelectorAll<HTMLElement>("[data-summary-selectable]")].filter((message) =>
    range.intersectsNode(message),
  );
  while (touched[0] && !holdsWords(range, touched[0])) touched.shift();
  for (let last = touched.at(-1); last && !holdsWords(range, last); last = touched.at(-1)) touched.pop();
  return new Set(touched.flatMap(({ dataset }) => dataset.messageId ?? []));
}
