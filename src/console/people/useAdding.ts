import { type Dispatch, type SetStateAction, useState } from "react";

/**
 * Takes in whoever a search has found. Its text goes at once, so that neither a second press nor the answer reaches
 * whoever is looked for next; it comes back when they could not be added.
 */
export function useAdding(text: string, setText: Dispatch<SetStateAction<string>>) {
  const [underWay, setUnderWay] = useState(0);
  return {
    isAdding: underWay > 0,
    async add(request: () => Promise<boolean>): Promise<void> {
      setText("");
      setUnderWay((count) => count + 1);
      if (!(await request())) setText((now) => now || text);
      setUnderWay((count) => count - 1);
    },
  };
}
