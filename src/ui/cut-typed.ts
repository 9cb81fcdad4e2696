import { truncateText } from "../lib/message-text";

type TypedText = Pick<HTMLInputElement | HTMLTextAreaElement, "value" | "selectionEnd">;

/**
 * What a field holds, within its limit. Browsers let an input method write beyond that, also in the middle of a text: then what
 * has just been written is cut, and not the end that stood there before.
 */
export function cutTyped({ value, selectionEnd }: TypedText, maxLength = Number.POSITIVE_INFINITY): string {
  const caret = selectionEnd ?? value.length;
  const excess = Math.max(0, value.length - maxLength);
  return truncateText(truncateText(value, Math.max(0, caret - excess)) + value.slice(caret), maxLength);
}
