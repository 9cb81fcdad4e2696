import type { SyntheticEvent } from "react";
import { useTypingAhead } from "./useTypingAhead";

/**
 * Nobody who types a name and Enter waits for the list in between: the key, and all that is typed behind it, counts when the
 * text has found what it finds. The returned function keeps the key where it has to wait, and tells whether it does.
 */
export function useEarlyEnter(isPending: boolean): (event: SyntheticEvent) => boolean {
  const typeAhead = useTypingAhead(isPending);
  return (event) => {
    if (!isPending) return false;
    event.preventDefault();
    typeAhead("\n");
    return true;
  };
}
