/*
 * Builds the typing line from names in the order given: the first is always named, the second only
 * when there are exactly two, and more become a number.
 */
import type { Language } from "../../../language/translate";

function withHonorific(name: string): string {
  // All results end in "님", so the particles 이 and 과 below fit whatever the name itself ends with.
  return name.endsWith("님") ? name : `${name}님`;
}

/** Says who is writing, in one line whatever their number; nothing when nobody is. */
export function formatTypingText(names: readonly string[], language: Language): string {
  const [first, second] = names;
  if (first === undefined) return "";
  // Counts everyone but the first: three names give 2, and the second is then no longer named.
  const others = names.length - 1;
  if (language === "en") {
    if (second === undefined) return `${first} is typing…`;
    if (others === 1) return `${first} and ${second} are typing…`;
    return `${first} and ${others} others are typing…`;
  }
  if (second === undefined) return `${withHonorific(first)}이 메시지를 작성 중입니다…`;
  if (others === 1) return `${withHonorific(first)}과 ${withHonorific(second)}이 메시지를 작성 중입니다…`;
  return `${withHonorific(first)} 외 ${others}명이 메시지를 작성 중입니다…`;
}
