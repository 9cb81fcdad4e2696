import { createContext } from "react";

/** How many elements a text may still put into the page. One text of thousands would hold up everybody's. */
export interface ElementBudget {
  left: number;
}

const whole = 2000;
/** More than anybody sees of a folded text. */
const folded = 800;
/** From here on a text is sure to be folded. */
const foldedLength = 6000;

/** Whether most of a long text is folded away. */
export const FoldedAway = createContext(false);

export function createElementBudget(text: string, isFoldedAway: boolean): ElementBudget {
  return { left: isFoldedAway && text.length >= foldedLength ? folded : whole };
}

/** Pays for something with elements; where too few are left, only its words are drawn. */
export function spendElements(budget: ElementBudget, elements = 1): boolean {
  budget.left -= elements;
  return budget.left >= 0;
}
