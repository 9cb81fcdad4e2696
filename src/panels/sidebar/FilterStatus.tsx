import "./FilterStatus.css";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { Loading } from "../../ui/Loading";

interface FilterStatusProps {
  /** The people are still being looked for. */
  isPending: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  isEmpty: boolean;
  startError: string | undefined;
}

/** What there is to say besides the results: nothing found, still looking, failed. */
export function FilterStatus({ isPending, hasFailed, onRetry, isEmpty, startError }: FilterStatusProps) {
  const t = useTranslate();
  return (
    <div className="filter-status">
      {isEmpty && !isPending && !hasFailed && <p>{t("검색 결과가 없습니다.")}</p>}
      {isPending && <Loading text={t("사용자를 불러오는 중…")} />}
      {hasFailed && (
        <Callout kind="danger" onRetry={onRetry}>
          {t("사용자 검색 범위를 불러오지 못했습니다.")}
        </Callout>
      )}
      {startError && <Callout kind="danger">{startError}</Callout>}
    </div>
  );
}
