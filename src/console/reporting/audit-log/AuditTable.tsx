/*
 * Renders audit entries as a table in which one entry at a time can be unfolded. AuditTable keeps
 * the id of the open entry and draws its details as an extra row below it, while AuditRow holds no
 * state and only reports clicks through onToggle. The row turns codes into words with the helpers
 * for labels and names. Button and detail row are tied together by the id "audit-detail-" plus the
 * entry id, so both must build it alike.
 */
import { Fragment, useState } from "react";
import type { AuditLogEntry } from "../../../contracts/console/audit";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { Button } from "../../../ui/Button";
import { Tag } from "../../../ui/Tag";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { AuditDetails } from "./AuditDetails";
import { describeEventType, describeReason, describeTargetType } from "./audit-labels";
import { nameActor, nameTeam, outcomeNames } from "./audit-names";

/**
 * Picks the look of the outcome tag; "as const" keeps the literal types, so a kind is not widened
 * to string.
 */
const outcomeKinds = { success: "success", failure: "plain", blocked: "danger" } as const;

export function AuditTable({ entries }: { entries: readonly AuditLogEntry[] }) {
  const t = useTranslate();
  // One id rather than a set, so opening a row closes the one before. Undefined means that all are
  // closed.
  const [openId, setOpenId] = useState<string>();
  return (
    <ConsoleTable
      label={t("감사 기록")}
      columns={[t("일시"), t("작업자 / 팀"), t("작업 / 대상"), t("결과"), t("접속 IP"), t("상세")]}
      empty={t("조건에 맞는 감사 기록이 없습니다.")}
    >
      {entries.map((entry) => (
        <Fragment key={entry.id}>
          <AuditRow
            entry={entry}
            isOpen={entry.id === openId}
            onToggle={() => setOpenId(entry.id === openId ? undefined : entry.id)}
          />
          {entry.id === openId && (
            <tr id={`audit-detail-${entry.id}`}>
              <td colSpan={6}>
                <AuditDetails entry={entry} />
              </td>
            </tr>
          )}
        </Fragment>
      ))}
    </ConsoleTable>
  );
}

interface AuditRowProps {
  entry: AuditLogEntry;
  /**
   * Comes from the table's openId and drives both aria-expanded and the button text.
   */
  isOpen: boolean;
  onToggle: () => void;
}

function AuditRow({ entry, isOpen, onToggle }: AuditRowProps) {
  const t = useTranslate();
  const language = useLanguage();
  const locale = localeOf(language);
  // Date and time are shown in the viewer's own time zone: 23:30 UTC on 31 December reads
  // 2027-01-01 08:30:00 in Seoul if the year was 2026. The dateTime attribute keeps the stored
  // string.
  const moment = new Date(entry.createdAt);
  const targetType = describeTargetType(entry.targetType, language);
  // Undefined for a code without a label, and then the line for the reason is left out.
  const reason = describeReason(entry.reasonCode, language);
  return (
    <tr>
      <td className="audit-time">
        <time dateTime={entry.createdAt}>
          {moment.toLocaleDateString("sv-SE")}
          <small>
            {moment.toLocaleTimeString(locale, {
              hour: "2-digit",
              minute: "2-digit",
              second: "2-digit",
              hourCycle: "h23",
            })}
          </small>
        </time>
      </td>
      <td>
        {nameActor(t, entry)}
        <small>{nameTeam(t, entry)}</small>
      </td>
      <td>
        {describeEventType(entry.eventType, language)}
        <small>
          {t("대상")}: {entry.targetDisplayName ? `${entry.targetDisplayName} · ${targetType}` : targetType}
        </small>
        {reason && <small>{reason}</small>}
      </td>
      <td>
        <Tag kind={outcomeKinds[entry.outcome]}>{t(outcomeNames[entry.outcome])}</Tag>
      </td>
      <td>{entry.sourceIp || "—"}</td>
      <td>
        <Button
          small
          aria-expanded={isOpen}
          aria-controls={`audit-detail-${entry.id}`}
          aria-label={`${t("감사 기록 상세")}: ${nameActor(t, entry)} ${moment.toLocaleString(locale)}`}
          onClick={onToggle}
        >
          {t(isOpen ? "닫기" : "상세")}
        </Button>
      </td>
    </tr>
  );
}
