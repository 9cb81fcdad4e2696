import { type Dispatch, type SetStateAction, useState } from "react";
import { flushSync } from "react-dom";

/**
 * Takes in whoever was typed into a field. Its text goes at once, so that neither a second press nor the answer reaches
 * whoever is typed next; it comes back when they could not be added, and the next one takes its place.
 */
export function useAdding(text: string, setText: Dispatch<SetStateAction<string>>) {
  const [underWay, setUnderWay] = useState(0);
  return {
    isAdding: underWay > 0,
    async add(request: () => Promise<boolean>): Promise<void> {
      flushSync(() => setText(""));
      setUnderWay((count) => count + 1);
      const isDone = await request();
      setUnderWay((count) => count - 1);
      if (isDone) return;
      const field = document.activeElement;
      const isEmpty = field instanceof HTMLInputElement && field.value === "";
      flushSync(() => setText((now) => now || text));
      if (isEmpty && field.value === text) field.select();
    },
  };
}
