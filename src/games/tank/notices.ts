import { type Language, translateMessage } from "../../language/translate";

const victory = " 승리!";

/** What the rules tell of a battle, in the reader's language; names stay as they are. */
export function translateNotice(language: Language, notice: string): string {
  if (language === "en" && notice.endsWith(victory)) {
    return `${translateMessage(language, notice.slice(0, -victory.length))} won!`;
  }
  return translateMessage(language, notice)
    .split(" · ")
    .map((part) => translateMessage(language, part))
    .join(" · ");
}
