/*
 * Collects the filters for the audit log and hands them over when the form is submitted or reset.
 * What is typed stays in a draft of its own, apart from the filters the parent searches with, so
 * editing does not change the shown results. While `busy`, both buttons are disabled; as browsers
 * do not submit on Enter when the submit button is disabled, the form gets `submitAtEnter` as its
 * key handler for that time.
 */
import { useState } from "react";
import { type AuditOutcome, maxAuditSearchLength } from "../../../contracts/console/audit";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { Button } from "../../../ui/Button";
import { DateField } from "../../../ui/DateField";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import { submitAtEnter } from "../../frame/submit-at-enter";
import { type AuditLogFilters, emptyAuditFilters } from "./audit-filters";
import { auditEventTypeLabels, describeEventChoice } from "./audit-labels";
import { outcomeNames } from "./audit-names";

interface AuditFilterFormProps {
  busy: boolean;
  /**
   * Gets a complete set of filters, not just the changed part.
   */
  onSearch: (filters: AuditLogFilters) => void;
}

/** What to look for. Nothing happens before the person asks; the browser refuses days in the wrong order. */
export function AuditFilterForm({ busy, onSearch }: AuditFilterFormProps) {
  const t = useTranslate();
  const language = useLanguage();
  // The draft starts out empty and is not set from outside, so a parent that changes its filters
  // by itself would not be reflected here.
  const [filters, setFilters] = useState(emptyAuditFilters);
  // Merges into the latest draft and not the one of this render, so that two changes in quick
  // succession do not undo each other.
  const change = (part: Partial<AuditLogFilters>) => setFilters((now) => ({ ...now, ...part }));
  return (
    <search>
      <form
        className="audit-filters"
        onSubmit={(event) => {
          // Without this the browser would send the form itself and load the page anew.
          event.preventDefault();
          // Trims only the copy that is handed over; the field keeps what was typed, spaces
          // included.
          onSearch({ ...filters, q: filters.q.trim() });
        }}
        onKeyDown={busy ? submitAtEnter : undefined}
      >
        <TextField
          type="search"
          label={t("검색")}
          maxLength={maxAuditSearchLength}
          placeholder={t("이름 · 팀 · ID · IP · 이벤트 코드")}
          value={filters.q}
          onChange={(q) => change({ q })}
        />
        <SelectField
          label={t("작업", "Action")}
          options={[
            { value: "", label: t("모든 작업") },
            ...keysOf(auditEventTypeLabels).map((value) => {
              // The value is the event code that the search uses, and the label is its description
              // in the current language. An empty value, as in the entry above, stands for no
              // restriction.
              return { value, label: describeEventChoice(t, value, language) };
            }),
          ]}
          value={filters.eventType}
          onChange={(eventType) => change({ eventType })}
        />
        <SelectField<AuditOutcome | "">
          label={t("결과")}
          options={[
            { value: "", label: t("모든 결과") },
            ...keysOf(outcomeNames).map((value) => ({ value, label: t(outcomeNames[value]) })),
          ]}
          value={filters.outcome}
          onChange={(outcome) => change({ outcome })}
        />
        <DateField
          type="date"
          label={t("시작일")}
          max={filters.to || undefined}
          value={filters.from}
          onChange={(from) => change({ from })}
        />
        <DateField
          type="date"
          label={t("종료일")}
          min={filters.from || undefined}
          value={filters.to}
          onChange={(to) => change({ to })}
        />
        <Button type="submit" kind="primary" disabled={busy}>
          {t("조회")}
        </Button>
        <Button
          disabled={busy}
          onClick={() => {
            setFilters(emptyAuditFilters);
            // Passes the constant and not `filters`, which still holds the old draft until the
            // next render. A reset thus searches at once, without a further submit.
            onSearch(emptyAuditFilters);
          }}
        >
          {t("초기화")}
        </Button>
      </form>
    </search>
  );
}
