import type { ComponentType, ReactNode } from "react";

/** Finds the person's own mail; without it the search offers none. */
export type MailResults = ComponentType<{
  query: string;
  author: string;
  after: Date | undefined;
  /** Gets the path that leads to a mail. */
  onOpen: (path: string) => void;
  renderHighlighted: (text: string) => ReactNode;
}>;
