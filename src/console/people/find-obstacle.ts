import type { KnownText } from "../../language/texts";
import type { useRemoteSearch } from "../../ui/useRemoteSearch";

type Search = Pick<ReturnType<typeof useRemoteSearch>, "searchable" | "loading" | "failure">;

/** Says why nobody is chosen yet among the people whom a search has found. */
export function findObstacle({ searchable, loading, failure }: Search, foundCount: number): KnownText {
  if (foundCount > 0) return "추가할 사용자를 선택하세요.";
  if (!searchable) return "이름 또는 이메일을 두 글자 이상 입력하세요.";
  if (loading) return "검색 중…";
  return failure ? "사용자 검색 결과를 불러오지 못했습니다." : "검색 결과 없음";
}
