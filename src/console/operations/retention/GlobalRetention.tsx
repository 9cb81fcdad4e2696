/*
 * Draws the card for the global message and file rules. It keeps no state: values come from the
 * draft, and each control calls onEdit with an object that has just the changed field, so a new
 * period of 30 days goes up as { messageRetentionDays: 30 }. Switching a rule off disables its
 * number field but leaves the days in the draft, so they are still there when it is switched on
 * again.
 */
import { maxRetentionDays } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { CheckRow } from "../../../ui/CheckRow";
import { SwitchRow } from "../../../ui/SwitchRow";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { NumberField } from "../../frame/NumberField";
import type { RetentionDraft } from "./DataRetentionPage";

/**
 * The draft is read only here: a change goes up as a partial draft, and the owner of the form
 * merges it.
 */
export interface RetentionRulesProps {
  draft: RetentionDraft;
  onEdit: (change: Partial<RetentionDraft>) => void;
}

/** What holds for all messages and files that no other policy is about. */
export function GlobalRetention({ draft, onEdit }: RetentionRulesProps) {
  const t = useTranslate();
  // Both periods are in days, from 1 to maxRetentionDays. The box for pinned messages stays usable
  // while message retention is off, and its handler negates the draft's value instead of taking a
  // new one.
  return (
    <ConsoleCard
      title={t("전역 메시지 및 파일 정책")}
      description={t("다이렉트 메시지는 전역 정책만 적용되며, 보관된 채널도 정책 범위에 포함됩니다.")}
    >
      <SwitchRow
        title={t("메시지 보존 정책")}
        description={t("기간이 지난 메시지 본문과 연결된 파생 데이터를 삭제합니다.")}
        checked={draft.messageRetentionEnabled}
        onChange={(messageRetentionEnabled) => onEdit({ messageRetentionEnabled })}
      />
      <NumberField
        label={t("메시지 보존 기간")}
        unit={t("일")}
        min={1}
        max={maxRetentionDays}
        disabled={!draft.messageRetentionEnabled}
        value={draft.messageRetentionDays}
        onChange={(messageRetentionDays) => onEdit({ messageRetentionDays })}
      />
      <CheckRow
        title={t("고정된 메시지 본문은 보존")}
        checked={draft.preservePinnedMessages}
        onToggle={() => onEdit({ preservePinnedMessages: !draft.preservePinnedMessages })}
      />
      <SwitchRow
        title={t("첨부 파일 보존 정책")}
        description={t("메시지와 별도로 파일 생성 시점을 기준으로 실제 저장 객체까지 삭제합니다.")}
        checked={draft.fileRetentionEnabled}
        onChange={(fileRetentionEnabled) => onEdit({ fileRetentionEnabled })}
      />
      <NumberField
        label={t("첨부 파일 보존 기간")}
        unit={t("일")}
        min={1}
        max={maxRetentionDays}
        disabled={!draft.fileRetentionEnabled}
        value={draft.fileRetentionDays}
        onChange={(fileRetentionDays) => onEdit({ fileRetentionDays })}
      />
    </ConsoleCard>
  );
}
