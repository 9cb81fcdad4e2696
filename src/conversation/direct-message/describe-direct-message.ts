import { type Language, translate } from "../../language/translate";

/** Says whether a direct message is between two people or in a group. */
export function describeDirectMessage(people: number, language: Language): string {
  return people > 2
    ? `${people}${translate(language, "명 그룹 다이렉트 메시지")}`
    : translate(language, "1:1 다이렉트 메시지");
}
