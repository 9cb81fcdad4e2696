/*
 * Lets the person set the time span that the next question covers, and says what limits apply to
 * it. Mode and dates are written straight into the shared questionSettings; usePeriod and
 * usePeriodFault give back the resulting period and what is wrong with it. The two date fields
 * appear only in the "custom" mode, while the status line stands below in each mode. The clock
 * comes from panelState, so "today" here is the same day as elsewhere in the panel.
 */
import "./PeriodSettings.css";
import { useEffect, useRef } from "react";
import { assistantMaxRangeDays } from "../../contracts/ai/assistant";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isDirectMessage } from "../../core/navigation/view";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatFileSize, numberFormat } from "../../lib/format";
import { Disclosure } from "../../ui/Disclosure";
import { Field } from "../../ui/Field";
import { SelectField } from "../../ui/SelectField";
import { useTimeZone } from "../dates/time-zone";
import { formatZonedDate } from "../dates/zoned-dates";
import { panelState } from "../panel/panel-state";
import { useAssistantScope } from "../scope";
import { listScopes } from "./scope-texts";
import { questionSettings, usePeriod } from "./settings";
import { usePeriodFault } from "./usePeriodFault";

/** The time that the next question is about. */
export function PeriodSettings({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useFeatureState(questionSettings, (state) => state.isPeriodOpen);
  const periodMode = useFeatureState(questionSettings, (state) => state.periodMode);
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const scope = useAssistantScope();
  // May find nothing for the current scope. The label and the description are then left out, but
  // the period can still be set.
  const texts = listScopes(isDirect ? "direct" : "channel").find((one) => one.scope === scope);
  // The two answer different questions: without a period the summary asks for one, while isValid
  // decides on the warning class and the small text beside it.
  const { period, isValid } = usePeriod();
  return (
    <Disclosure
      className={isValid ? "ai-assistant-range" : "ai-assistant-range ai-range-invalid"}
      isOpen={isOpen}
      onToggle={(next) => questionSettings.patch(core, { isPeriodOpen: next })}
      summary={
        <span className="ai-settings-value">
          {texts && t(texts.label)} · {period ? t(...period.label) : t("조회 기간 선택 필요")}
          <small>{isValid ? t("클릭하여 설정") : t("기간 확인")}</small>
        </span>
      }
    >
      <div className="ai-settings-choices">
        <p className="ai-settings-note">{texts && t(texts.description)}</p>
        <SelectField
          label={t("조회 기간", "Period")}
          options={[
            { value: "auto", label: t("질문에서 자동 인식") },
            { value: "today", label: t("오늘") },
            { value: "7d", label: t("최근 7일", "Last 7 days") },
            { value: "30d", label: t("최근 30일", "Last 30 days") },
            { value: "custom", label: t("직접 설정", "Custom dates") },
          ]}
          value={periodMode}
          disabled={isBusy}
          onChange={(next) => questionSettings.patch(core, { periodMode: next })}
        />
        {periodMode === "custom" && <ChosenDates isBusy={isBusy} />}
        <PeriodStatus />
      </div>
    </Disclosure>
  );
}

/**
 * Two date fields that bound each other. With the 10th as the last day, the first can be picked up
 * to the 10th; with the 4th as the first day, the last can be picked from the 4th to today. The
 * dates are kept in questionSettings, so they are still there after a switch to another mode and
 * back.
 */
function ChosenDates({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const firstDate = useFeatureState(questionSettings, (state) => state.firstDate);
  const lastDate = useFeatureState(questionSettings, (state) => state.lastDate);
  const now = useFeatureState(panelState, (state) => state.now);
  // The day depends on the time zone: the same moment can be the 4th in one and the 5th in
  // another. As the panel's clock is renewed by polling, the bound moves on after midnight while
  // the panel stays open. It is also what bounds the first date as long as the last one is empty.
  const today = formatZonedDate(now, useTimeZone());
  return (
    <div className="ai-range-dates">
      <Field label={t("시작", "From")}>
        {(control) => (
          <input
            {...control}
            type="date"
            max={lastDate || today}
            disabled={isBusy}
            value={firstDate}
            onChange={(event) => questionSettings.patch(core, { firstDate: event.target.value })}
          />
        )}
      </Field>
      <Field label={t("종료", "To")}>
        {(control) => (
          <input
            {...control}
            type="date"
            min={firstDate}
            max={today}
            disabled={isBusy}
            value={lastDate}
            onChange={(event) => questionSettings.patch(core, { lastDate: event.target.value })}
          />
        )}
      </Field>
    </div>
  );
}

/** What the scope allows, and what is wrong with the period. */
function PeriodStatus() {
  const t = useTranslate();
  const language = useLanguage();
  // The fallback serves only settings that are null or undefined; a limit of 0 would be shown as
  // 0.
  const messages = useSlice(({ team }) => team.aiSettings?.maxContextMessages ?? 1000);
  // The fallback is 1024 × 1024 bytes, which is one mebibyte.
  const bytes = useSlice(({ team }) => team.aiSettings?.maxContextBytes ?? 1_048_576);
  // The longest span is looked up by scope, so the limit shown here changes when the scope does.
  const days = assistantMaxRangeDays[useAssistantScope()];
  const fault = usePeriodFault();
  const count = numberFormat(language).format(messages);
  const size = formatFileSize(bytes, language);
  const status = useRef<HTMLParagraphElement>(null);
  // Runs when the fault changes, not on each render, so the panel doesn't jump while the same
  // fault stands. "nearest" scrolls no further than needed, and not at all if the line is already
  // in view.
  useEffect(() => {
    // With the dates above it, which the settings have little room for.
    if (fault) status.current?.scrollIntoView({ block: "nearest" });
  }, [fault]);
  return (
    <p ref={status} className="ai-settings-note" role="status">
      {t(
        `최대 ${days}일 · 관련 메시지 ${count}개 / ${size}`,
        `Limit ${days} days · Up to ${count} relevant messages / ${size}`,
      )}
      {fault && <strong className="ai-range-fault">{fault}</strong>}
    </p>
  );
}
