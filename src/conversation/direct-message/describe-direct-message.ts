import type { Translate } from "../../language/translate";

/** Says whether a direct message is between two people or in a group. */
export function describeDirectMessage(people: number, t: Translate): string {
  return people > 2
    ? t(`${people}명 그룹 다이렉트 메시지`, `${people}-person group direct message`)
    : t("1:1 다이렉트 메시지");
}
