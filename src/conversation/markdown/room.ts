import { createContext } from "react";

/** How many elements a text may still put into the page. One text of thousands would hold up everybody's. */
export interface Room {
  elements: number;
}

const whole = 2000;
/** More than anybody sees of a folded text. */
const folded = 800;
/** From here on a text is sure to be folded. */
const foldedLength = 6000;

/** Whether most of a long text is folded away. */
export const FoldedAway = createContext(false);

export function createRoom(text: string, isFoldedAway: boolean): Room {
  return { elements: isFoldedAway && text.length >= foldedLength ? folded : whole };
}

/** Takes room for something; without enough of it only its words are drawn. */
export function takeRoom(room: Room, elements = 1): boolean {
  room.elements -= elements;
  return room.elements >= 0;
}
