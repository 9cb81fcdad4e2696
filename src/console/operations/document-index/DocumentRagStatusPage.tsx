/*
 * Shows how far the attached documents have got in being indexed, from one status answer that is
 * fetched every 30 seconds and on demand. The page works out the figures of the pipeline itself
 * and hands the same answer to the parts for health, totals, file types and failures, so that they
 * all describe one moment. After a retry of failed documents the failure list calls back, and the
 * status is read again. A later fetch that fails does not clear the page: its reason is passed
 * down to the failure list, while the last answer stays in view.
 */
import { useState } from "react";
import { getAdminDocumentRagStatus } from "../../../api/console/document-index";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { ActionButton } from "../../../ui/ActionButton";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { formatConsoleDateTime } from "../../frame/console-texts";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { IndexFailures } from "./IndexFailures";
import { IndexFigures } from "./IndexFigures";
import { IndexHealth } from "./IndexHealth";
import { IndexTypes } from "./IndexTypes";
import { formatAgeSeconds } from "./index-texts";

/** How far the attached documents have come on their way into the search. */
export function DocumentRagStatusPage() {
  const t = useTranslate();
  const language = useLanguage();
  // Tells a renewal asked for with the button from the regular ones, which leave the button alone.
  const [isRenewing, setRenewing] = useState(false);
  // `finally` runs after a refused request as well, so the button does not stay busy when the
  // renewal fails, and the result or the error still passes through to the hook. A regular fetch
  // that ends in the meantime also clears the flag.
  const status = useFollowedAnswer(
    "document-rag",
    () => getAdminDocumentRagStatus().finally(() => setRenewing(false)),
    { everyMs: 30_000 },
  );
  // Sets the flag before the fetch starts, because the end of that fetch is what clears it.
  const renew = () => {
    setRenewing(true);
    status.reload();
  };
  // Used twice: for a first load that fails, and as the fallback wording when a later one does.
  const loadFailure = t("문서 RAG 현황을 불러오지 못했습니다.");
  const { answer } = status;
  // Applies to the first load. Once there is an answer, a failed renewal goes to `IndexFailures`
  // as `loadError` instead.
  if (!answer) {
    return <ConsoleLoading of={status} loading={t("문서 RAG 현황을 불러오는 중…")} failed={loadFailure} />;
  }
  const { indexDeliveries: deliveries, lastCompletedAt } = answer;
  // Index updates that are still to come, including failed ones, which are counted as waiting.
  // With 4 pending, 1 leased and 2 failed the figure is 7. Those in `dead` are left out and have a
  // figure of their own.
  const waiting = deliveries.pending + deliveries.leased + deliveries.failed;
  // The failure list gets `status.reload` itself and not `renew`, so a retry there reads the
  // status again without making the refresh button busy.
  return (
    <SystemConsolePageFrame
      section="document-rag"
      wide
      description={t("첨부 문서 추출부터 검색 색인 반영까지의 운영 상태를 확인합니다.")}
      headerEnd={
        <ActionButton icon="refresh" busy={isRenewing} busyLabel={t("조회 중…")} onClick={renew}>
          {t("새로고침")}
        </ActionButton>
      }
    >
      <IndexHealth status={answer} />
      <IndexFigures status={answer} />
      <ConsoleCard
        title={t("파이프라인 상태")}
        description={t("지연과 전달 실패를 기준으로 실제 검색 가능 상태를 판단합니다.")}
      >
        <ConsoleFigures
          figures={[
            [t("추출 워커"), formatAgeSeconds(t, answer.workerHeartbeatAgeSeconds)],
            [t("가장 오래된 처리 대기"), formatAgeSeconds(t, answer.oldestPendingAgeSeconds)],
            [t("검색 반영 대기"), waiting.toLocaleString()],
            [t("가장 오래된 검색 반영"), formatAgeSeconds(t, answer.oldestIndexDeliveryAgeSeconds)],
            [t("검색 반영 영구 실패"), deliveries.dead.toLocaleString()],
            [
              t("마지막 문서 완료"),
              lastCompletedAt ? formatConsoleDateTime(t, lastCompletedAt, language) : t("없음"),
            ],
          ]}
        />
      </ConsoleCard>
      <IndexTypes types={answer.types} />
      <IndexFailures
        status={answer}
        loadError={status.failure && describeRefusal(status.failure.error, loadFailure)}
        onRequeued={status.reload}
      />
    </SystemConsolePageFrame>
  );
}
