/*
 * Searches the audit log and pages through the result. The filters and a stack of cursors
 * determine the request, and `useAnswer` is keyed by them, so that changing the state is what
 * loads a page. The form reports a search, which starts again at the first page; the buttons below
 * push or pop a cursor. The page number is not stored but follows from the height of the stack.
 */
import "./AuditLogPage.css";
import { useState } from "react";
import { listAuditLog } from "../../../api/console/audit";
import type { AuditLogCursor } from "../../../contracts/console/audit";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { Loading } from "../../../ui/Loading";
import { useAnswer } from "../../../ui/useAnswer";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { AuditFilterForm } from "./AuditFilterForm";
import { AuditTable } from "./AuditTable";
import { buildAuditLogQuery, emptyAuditFilters } from "./audit-filters";

/** Who has done what, newest first. */
export function AuditLogPage() {
  const t = useTranslate();
  // The filters last searched with, not what is being typed in the form.
  const [filters, setFilters] = useState(emptyAuditFilters);
  /** Where the pages before this one ended. */
  const [cursors, setCursors] = useState<readonly AuditLogCursor[]>([]);
  // Makes the key below differ for each search, so asking again with unchanged filters on the
  // first page still fetches anew.
  const [searches, setSearches] = useState(0);
  // The last cursor is where this page begins; on the first page there is none and `at(-1)` gives
  // undefined. On page 3 the stack is [c1, c2] and the request uses c2; going back leaves [c1],
  // which is page 2. The stack's height is enough for the key, as turning a page changes it by
  // one.
  const page = useAnswer(JSON.stringify([searches, filters, cursors.length]), (signal) =>
    listAuditLog(buildAuditLogQuery(filters, cursors.at(-1)), signal),
  );
  const { answer } = page;
  // Whoever turns the pages by keyboard goes on from the button that they pressed.
  useKeptFocus(page.isPending);
  return (
    <SystemConsolePageFrame
      wide
      section="audit-log"
      description={t("전체 팀의 인증·관리 작업을 검색하고 작업자, 대상, 결과와 요청 정보를 확인합니다.")}
    >
      <AuditFilterForm
        busy={page.isPending}
        onSearch={(wanted) => {
          setFilters(wanted);
          // Cursors belong to the result of the former filters, so they must go together with
          // them; otherwise the new search would begin somewhere in the middle.
          setCursors([]);
          setSearches((count) => count + 1);
        }}
      />
      <p className="audit-summary">
        <span>{t("전체 팀 · 최신순 · 50건씩")}</span>
        <span>
          {t("표시 시간대")}: {Intl.DateTimeFormat().resolvedOptions().timeZone}
        </span>
      </p>
      {page.failure && (
        <Callout kind="danger" onRetry={page.reload}>
          {t("감사 기록을 불러오지 못했습니다. 다시 조회해 주세요.")}
        </Callout>
      )}
      {page.isPending && <Loading text={t("감사 기록을 불러오는 중…")} />}
      {!page.isPending && !page.failure && answer && <AuditTable entries={answer.events} />}
      {!page.failure && (
        <nav className="audit-paging" aria-label={t("감사 로그 페이지")}>
          <p role="status">
            {answer &&
              t(
                `${cursors.length + 1}페이지 · ${answer.events.length}건`,
                `Page ${cursors.length + 1} · ${countOf(answer.events.length, "record")}`,
              )}
          </p>
          <Button
            disabled={page.isPending || cursors.length === 0}
            onClick={() => setCursors(cursors.slice(0, -1))}
          >
            {t("이전")}
          </Button>
          <Button
            disabled={!answer?.nextCursor}
            onClick={() => answer?.nextCursor && setCursors([...cursors, answer.nextCursor])}
          >
            {t("다음")}
          </Button>
        </nav>
      )}
      <p className="audit-note">
        {t(
          "저장된 로그인·인증, 관리자 설정 및 권한·구성원 변경 기록을 조회합니다. 시스템 관리자만 볼 수 있습니다.",
        )}
      </p>
    </SystemConsolePageFrame>
  );
}
