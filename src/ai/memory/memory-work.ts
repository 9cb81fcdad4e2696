import type { ReactNode } from "react";

/** What is done in the view: at one place after the other, however quickly they are pressed. */
export interface MemoryWork {
  readonly isBusy: (place: string) => boolean;
  /** It may end with something to tell, which stands at the same place as its failure. */
  readonly run: (place: string, perform: () => Promise<string | undefined>) => void;
  readonly describe: (place: string) => ReactNode;
}

/** Where memories come in and are reviewed. */
export const importPlace = "import";
