/*
 * Lists invitations with the team, the inviter, the offered role and the expiry, each with a
 * button to decline and one to accept. It keeps no state: a click hands the whole invitation to
 * the caller, who reports the running request back through busy. Which invitations still wait is
 * decided by the caller too, as nothing is filtered here.
 */
import "./ReceivedInvitations.css";
import type { TeamInvitation } from "../../contracts/teams";
import { usePreferences } from "../../core/context";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { mediumDateTimeFormat } from "../../lib/format";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { EmptyState } from "../../ui/EmptyState";
import { TeamMark } from "./TeamMark";
import { teamRoleLabels } from "./team-roles";

interface ReceivedInvitationsProps {
  /**
   * Shown in the given order; an empty array brings up the empty state instead of a list.
   */
  invitations: TeamInvitation[];
  /** The id of the one that is being answered, or anything else that is under way. */
  busy: string | undefined;
  onAccept: (invitation: TeamInvitation) => void;
  onDecline: (invitation: TeamInvitation) => void;
}

/** The invitations that wait for the person's answer. */
export function ReceivedInvitations({ invitations, busy, onAccept, onDecline }: ReceivedInvitationsProps) {
  const t = useTranslate();
  // Built once per render and shared by the rows, so expiry times follow the person's language and
  // time zone.
  const times = mediumDateTimeFormat(useLanguage(), usePreferences().timeZone);
  if (invitations.length === 0) {
    return <EmptyState icon="person-plus" title={t("대기 중인 팀 초대가 없습니다.")} />;
  }
  return (
    <ul className="received-invitations">
      {invitations.map((invitation) => {
        // The id is both the list key and what busy is compared with: a matching id shows the
        // progress label in this row, while any defined value, such as "create", disables the
        // buttons of every row.
        const { id, organization, inviter, role, expiresAt } = invitation;
        return (
          <li key={id} className="received-invitation">
            <TeamMark name={organization.name} />
            <div className="received-invitation-text">
              <strong>{organization.name}</strong>
              <p>{`${inviter.displayName} · ${t(teamRoleLabels[role])}`}</p>
              <p>{`${t("만료")}: ${times.format(Date.parse(expiresAt))}`}</p>
            </div>
            <Button small disabled={busy !== undefined} onClick={() => onDecline(invitation)}>
              {t("거절")}
            </Button>
            <ActionButton
              small
              kind="primary"
              busy={busy === id}
              busyLabel={t("처리 중…")}
              disabled={busy !== undefined}
              onClick={() => onAccept(invitation)}
            >
              {t("수락")}
            </ActionButton>
          </li>
        );
      })}
    </ul>
  );
}
