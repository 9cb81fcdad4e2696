import { countOf } from "../../language/count-of";
import type { Translate } from "../../language/translate";

/** How many replies a message has got. */
export function describeReplies(count: number, t: Translate): string {
  return t(`${count} 개의 답글`, countOf(count, "reply", "replies"));
}
