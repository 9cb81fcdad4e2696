/*
 * Renders the messages that accompany the search results. The start error is independent of the
 * people's status, so both notices can stand together.
 */
import { type Language, translate } from "../../language/translate";
import { Loading } from "../../ui/Loading";
import { Notice } from "../../ui/Notice";

interface FilterStatusProps {
  people: "idle" | "loading" | "ready" | "failed";
  isEmpty: boolean;
  startError: string | undefined;
  language: Language;
}

/** What there is to say besides the results: nothing found, still looking, failed. */
export function FilterStatus({ people, isEmpty, startError, language }: FilterStatusProps) {
  const t = (text: string) => translate(language, text);
  // An empty result means "nothing found" just when no people are outstanding; while they load or
  // after they failed, a match could still be missing from it.
  const isSettled = people === "idle" || people === "ready";
  return (
    <div className="filter-status">
      {isEmpty && isSettled && <p>{t("검색 결과가 없습니다.")}</p>}
      {people === "loading" && <Loading text={t("사용자를 불러오는 중…")} />}
      {people === "failed" && <Notice kind="danger">{t("사용자 검색 범위를 불러오지 못했습니다.")}</Notice>}
      {startError && <Notice kind="danger">{startError}</Notice>}
    </div>
  );
}
