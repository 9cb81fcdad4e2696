import { useState } from "react";

/**
 * What has failed on a page, by what was pressed. Whoever presses one entry after the other has read nothing yet when the next
 * press begins, so a failure stays until the same is tried again or the person takes it away.
 */
export function useFailures() {
  const [failures, setFailures] = useState<ReadonlyMap<string, string>>(new Map());
  return {
    /** All of them, in words. */
    text: failures.size > 0 ? [...new Set(failures.values())].join(" ") : undefined,
    note(id: string, text: string, of?: string): string {
      const named = of === undefined ? text : `${of}: ${text}`;
      setFailures((now) => new Map(now).set(id, named));
      return named;
    },
    forget: (id: string) => setFailures((now) => new Map([...now].filter(([failed]) => failed !== id))),
    dismiss: () => setFailures(new Map()),
  };
}
