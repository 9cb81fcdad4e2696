import { pause } from "../../lib/pause";

const nextLetterMs = 600;

/**
 * Await this before words that were submitted go back into the field: whoever writes on has begun by then, and the next
 * message is not glued to them, however fast the answer was.
 */
export const letWriteOn = () => pause(nextLetterMs);
