import { type RefObject, useLayoutEffect, useState } from "react";

/**
 * Gives the focus of a floating layer back when it closes: to the sentence that its button was pressed in the middle of, or
 * else to that button. Returns what does so before.
 */
export function useFocusReturn(
  layer: RefObject<HTMLElement | null>,
  button: RefObject<HTMLElement | null>,
): () => void {
  const [written] = useState(findWrittenField);
  useLayoutEffect(() => {
    const closing = layer.current;
    const target = written ?? button.current;
    return () => {
      if (closing?.contains(document.activeElement)) target?.focus({ preventScroll: true });
    };
  }, [layer, button, written]);
  return () => (written ?? button.current)?.focus({ preventScroll: true });
}

function findWrittenField(): HTMLElement | undefined {
  const { activeElement } = document;
  const isWritten = activeElement instanceof HTMLElement && activeElement.matches(".message-composer-field");
  return isWritten ? activeElement : undefined;
}
