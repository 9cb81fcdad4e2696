/*
 * Draws one account as a table row: who it is, its status, its dates, its teams and its menu. The
 * row holds no data of its own; it binds the account to the page's handlers, so that the menu can
 * call them without arguments. The team summary is a second way into the teams view that the menu
 * also opens.
 */
import { serverNow } from "../../../api/server-clock";
import type { AdminAccount } from "../../../contracts/console/users";
import { countOf } from "../../../language/count-of";
import type { KnownText } from "../../../language/texts";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { teamRoleLabels } from "../../../panels/teams/team-roles";
import { Tag } from "../../../ui/Tag";
import { formatConsoleDateTime } from "../../frame/console-texts";
import { MailAddress } from "../../frame/MailAddress";
import { findHighestRole, listTeamMemberships } from "./memberships";
import { UserActionMenu } from "./UserActionMenu";
import type { UserManagementMode } from "./UserManagementDialog";

const sourceNames: Record<AdminAccount["authSource"], KnownText> = {
  local: "로컬 계정",
  sso: "SSO 계정",
  ldap: "LDAP 계정",
};

/**
 * One day in milliseconds, 24 × 60 × 60 × 1000.
 */
const dayMs = 86_400_000;

interface UserRowProps {
  user: AdminAccount;
  busy: boolean;
  onToggleStatus: (user: AdminAccount) => void;
  onResetPassword: (user: AdminAccount) => void;
  onManage: (mode: UserManagementMode) => void;
}

export function UserRow({ user, busy, onToggleStatus, onResetPassword, onManage }: UserRowProps) {
  const t = useTranslate();
  const language = useLanguage();
  // Takes null as well, for moments that have not come yet, such as the first login of a new
  // account.
  const format = (moment: string | null) => formatConsoleDateTime(t, moment, language);
  // Whole days since the account was created, by the server's clock: 36 hours give 1.5 and count
  // as 1. A creation time slightly ahead of that clock would round down to -1, which the lower
  // bound turns into 0.
  const days = Math.max(0, Math.floor((serverNow() - Date.parse(user.createdAt)) / dayMs));
  return (
    <tr>
      <td className="users-name">
        {user.displayName} <Tag>{t(sourceNames[user.authSource])}</Tag>
        <small>
          <MailAddress>{user.email}</MailAddress>
        </small>
      </td>
      <td>{t(user.status === "active" ? "활성" : "비활성")}</td>
      <td className="users-time">
        {format(user.createdAt)}&nbsp;<small>({t(`${days.toLocaleString()}일`, countOf(days, "day"))})</small>
      </td>
      <td className="users-time">{format(user.firstLoginAt)}</td>
      <td className="users-time">{format(user.lastLoginAt)}</td>
      <td className="users-time">{format(user.lastActiveAt)}</td>
      <td>
        <UserMembershipSummary user={user} onOpen={() => onManage("teams")} />
      </td>
      <td>
        <UserActionMenu
          user={user}
          busy={busy}
          onToggleStatus={() => onToggleStatus(user)}
          onResetPassword={() => onResetPassword(user)}
          onManage={onManage}
        />
      </td>
    </tr>
  );
}

/**
 * Sums up the memberships in one button, as a count and the highest role. The hidden text names
 * the person, since the visible words alone would sound alike in every row to a screen reader.
 */
function UserMembershipSummary({ user, onOpen }: { user: AdminAccount; onOpen: () => void }) {
  const t = useTranslate();
  const teams = listTeamMemberships(user.memberships);
  // Zero is handled apart in both texts below, so `findHighestRole` is called only with at least
  // one membership.
  const count = teams.length;
  return (
    <button type="button" className="users-teams" onClick={onOpen}>
      <span className="visually-hidden">
        {user.displayName} {t("팀 소속 관리")}
      </span>
      {count === 0 ? t("소속 팀 없음") : t(`${count}개 팀`, countOf(count, "team"))}{" "}
      <span>{t("보기·관리")}</span>
      <small>
        {count === 0
          ? t("온보딩 공간만 참여 중")
          : `${t("최고 권한")} · ${t(teamRoleLabels[findHighestRole(teams)])}`}
      </small>
    </button>
  );
}
