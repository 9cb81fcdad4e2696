/*
 * Puts the state of a list of reactors into one text: loading, failed, nobody, or the names.
 */
import type { ReactionUserList } from "../../contracts/reactions";
import type { Translate } from "../../language/translate";

/** Says who reacted; before that is known it says so. */
export function describeReactors(reactors: ReactionUserList | "failed" | undefined, t: Translate): string {
  if (reactors === undefined) return t("반응한 사용자를 불러오는 중…");
  if (reactors === "failed") return t("반응한 사용자를 불러오지 못했습니다.");
  const { users, total } = reactors;
  if (total === 0) return t("반응한 사용자가 없습니다.");
  const names = users.map(({ displayName }) => displayName).join(", ");
  // The list may name fewer people than have reacted: two names with a total of 5 end in "and 3
  // more".
  const others = total - users.length;
  if (others <= 0) return names;
  return t(`${names} 외 ${others}명`, `${names} and ${others} more`);
}
