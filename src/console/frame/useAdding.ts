import { type Dispatch, type SetStateAction, useState } from "react";
import { flushSync } from "react-dom";
import { useGiven } from "../../ui/useAction";
import { bringBack } from "./begin-next-entry";

/**
 * Takes in whoever was typed into a field. Its text goes at once, so that neither a second press nor the answer reaches
 * whoever is typed next; it comes back when they could not be added, and the next one takes its place.
 */
export function useAdding(text: string, setText: Dispatch<SetStateAction<string>>) {
  const [underWay, setUnderWay] = useState(0);
  const { given: field } = useGiven({});
  return {
    isAdding: underWay > 0,
    async add(request: () => Promise<boolean>): Promise<void> {
      flushSync(() => setText(""));
      setUnderWay((count) => count + 1);
      const isDone = await request();
      setUnderWay((count) => count - 1);
      // Another entry may have taken the place of the one that they were to join, and goes on with the same text.
      if (!isDone && field.current.isShown) bringBack(() => setText((now) => now || text));
    },
  };
}
