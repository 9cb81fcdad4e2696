/*
 * Lays out one audit entry as a list of names and values. Known codes are put into words by the
 * label helpers, while ids, the event code and the time are shown as recorded.
 */
import type { AuditLogEntry } from "../../../contracts/console/audit";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { describeTargetType } from "./audit-labels";
import { nameActor, outcomeNames } from "./audit-names";

/** Everything that is on record of one event. */
export function AuditDetails({ entry }: { entry: AuditLogEntry }) {
  const t = useTranslate();
  const language = useLanguage();
  // Values may be null; the list below shows a text for those and for empty strings alike. The
  // names also serve as React keys, so no two may be the same in any language. The target type is
  // given as a label with its raw code in brackets, which keeps the recorded value visible.
  const facts: readonly (readonly [string, string | null])[] = [
    [t("기록 ID"), entry.id],
    [t("정확한 시각 (UTC)"), entry.createdAt],
    [t("작업자"), nameActor(t, entry)],
    [t("작업자 ID"), entry.actorUserId],
    [t("기록 소속 팀"), entry.organizationName],
    [t("팀 ID"), entry.organizationId],
    [t("작업 코드"), entry.eventType],
    [t("결과"), t(outcomeNames[entry.outcome])],
    [t("사유 코드"), entry.reasonCode],
    [t("대상 종류"), `${describeTargetType(entry.targetType, language)} (${entry.targetType})`],
    [t("대상 이름"), entry.targetDisplayName],
    [t("대상 ID"), entry.targetId],
    [t("접속 IP"), entry.sourceIp],
    [t("요청 ID"), entry.requestId],
  ];
  return (
    <div className="audit-details">
      <dl>
        {facts.map(([name, value]) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd>{value || t("기록 없음", "Not recorded")}</dd>
          </div>
        ))}
      </dl>
      <p className="audit-note">
        {t(
          "이름은 현재 등록 정보입니다. 원본 ID·코드·시각은 기록 당시 값을 표시합니다. 기존 기록에는 설정 변경 전후 값이 저장되어 있지 않습니다.",
        )}
      </p>
    </div>
  );
}
