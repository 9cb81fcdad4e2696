/*
 * Names outcomes, actors and teams, telling a missing name from a missing id.
 */
import type { AuditLogEntry, AuditOutcome } from "../../../contracts/console/audit";
import type { KnownText } from "../../../language/texts";
import type { Translate } from "../../../language/translate";

export const outcomeNames: Record<AuditOutcome, KnownText> = {
  success: "성공",
  failure: "실패",
  blocked: "차단",
};

/**
 * An id without a name means the name is unavailable; with neither, the system or somebody
 * unauthenticated acted.
 */
export function nameActor(t: Translate, { actorDisplayName, actorUserId }: AuditLogEntry): string {
  return actorDisplayName ?? t(actorUserId ? "이름 확인 불가" : "시스템 / 미인증");
}

export function nameTeam(t: Translate, { organizationName, organizationId }: AuditLogEntry): string {
  return organizationName ?? t(organizationId ? "팀 이름 확인 불가" : "팀 미지정");
}
