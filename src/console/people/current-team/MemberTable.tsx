/*
 * Shows the members of a team in a table that is filtered in the browser, and lets roles and, for
 * super administrators, account statuses be changed. The members belong to the caller: a change
 * sends its request through the shared `action`, hands the returned member to `onChange`, and
 * shows once `members` comes back updated. What can be edited follows from `adminRole`, and
 * refusals by the server get texts of their own.
 */
import { useState } from "react";
import { updateAdminUser } from "../../../api/console/users";
import { updateTeamMemberRole } from "../../../api/teams";
import type { TeamMember, UserStatus, WorkspaceRole } from "../../../contracts/people";
import { countOf } from "../../../language/count-of";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { teamRoleLabels } from "../../../panels/teams/team-roles";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";
import { SearchField } from "../../../ui/SearchField";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { type FailureTexts, formatConsoleDateTime } from "../../frame/console-texts";
import { MailAddress } from "../../frame/MailAddress";
import type { ConsoleAction } from "../../frame/useConsoleAction";

interface MemberTableProps {
  members: readonly TeamMember[];
  /** What the person is in this team. */
  adminRole: WorkspaceRole;
  action: ConsoleAction;
  onChange: (member: TeamMember) => void;
}

const statusLabels = { active: "활성", disabled: "비활성" } as const;
/**
 * Used twice: as the title of a locked role select and as the message when the server answers 403.
 */
const superAdminsOnly = "슈퍼 관리자 권한은 슈퍼 관리자만 변경할 수 있습니다.";

export function MemberTable({ members, adminRole, action, onChange }: MemberTableProps) {
  const t = useTranslate();
  const language = useLanguage();
  const [query, setQuery] = useState("");
  // Both sides are compared in lower case, so "SEO" finds "Seoyeon". An empty search shows
  // everybody, because any string includes the empty one. A hidden mail address counts as empty
  // text; otherwise a search for "null" would find its owner.
  const wanted = query.trim().toLowerCase();
  const shown = members.filter(({ displayName, email }) =>
    `${displayName} ${email ?? ""}`.toLowerCase().includes(wanted),
  );
  const isSuperAdmin = adminRole === "system_admin";

  // The member's id is the busy key, so both selects of that row lock while the other rows stay
  // usable. The caller gets the member as the server returned it, not the value that was picked,
  // and gets it only after the request has succeeded.
  const change = (member: TeamMember, request: () => Promise<TeamMember>, texts: FailureTexts) =>
    action.run(async () => onChange(await request()), texts, member.id);

  // Changes the user's account, whereas `changeRole` changes what the person is in the team.
  const changeStatus = (member: TeamMember, status: UserStatus) =>
    void change(member, () => updateAdminUser(member.id, { status }), {
      otherwise: "계정 상태를 변경하지 못했습니다. 마지막 슈퍼 관리자는 비활성화할 수 없습니다.",
    });

  // One error code and the status 403 have texts that say what is in the way; other failures get
  // the general one.
  const changeRole = (member: TeamMember, role: WorkspaceRole) =>
    void change(member, () => updateTeamMemberRole(member.id, role), {
      codes: {
        TEAM_REQUIRES_SUPER_ADMIN:
          "마지막 슈퍼 관리자는 강등할 수 없습니다. 다른 슈퍼 관리자를 먼저 지정해 주세요.",
      },
      statuses: { 403: superAdminsOnly },
      otherwise: "팀 권한을 변경하지 못했습니다.",
    });

  return (
    <>
      <SearchField
        label={t("팀 구성원 검색")}
        placeholder={t("이름 또는 이메일 검색")}
        value={query}
        onChange={setQuery}
        found={shown.length}
      />
      <p>{t(`${shown.length.toLocaleString()} 명`, countOf(shown.length, "user"))}</p>
      <ConsoleTable
        label={t("팀 구성원 및 권한")}
        columns={[t("사용자"), t("최근 활동"), t("계정 상태"), t("팀 권한")]}
        empty={t("검색 결과 없음")}
      >
        {shown.map((member) => {
          const { id, displayName, email, lastActiveAt, status, role } = member;
          // Somebody who is not a super administrator can see a super administrator's role but not
          // change it.
          const isLocked = role === "system_admin" && !isSuperAdmin;
          // The highest role is offered to super administrators only. It also stays in the list of
          // a member who already has it, since the select needs an option for its current value. A
          // team administrator thus sees it, locked, on a super administrator's row and not at all
          // on the others.
          const roles = keysOf(teamRoleLabels).filter(
            (one) => one !== "system_admin" || isSuperAdmin || role === one,
          );
          // Without super administrator rights the status is plain text. Both selects report a
          // string that is narrowed before it is sent: a status other than "active" counts as
          // "disabled", and a role that is not among those offered falls back to the present one.
          return (
            <tr key={id}>
              <td>
                {displayName}
                <small>{email ? <MailAddress>{email}</MailAddress> : t("관리자 정책에 따라 숨김")}</small>
              </td>
              <td>{formatConsoleDateTime(t, lastActiveAt, language)}</td>
              <td>
                {isSuperAdmin ? (
                  <ChoiceSelect
                    aria-label={`${displayName} ${t("계정 상태")}`}
                    value={status}
                    disabled={action.isBusy(id)}
                    onChoose={(chosen) => changeStatus(member, chosen === "active" ? "active" : "disabled")}
                  >
                    {keysOf(statusLabels).map((one) => (
                      <option key={one} value={one}>
                        {t(statusLabels[one])}
                      </option>
                    ))}
                  </ChoiceSelect>
                ) : (
                  t(statusLabels[status])
                )}
              </td>
              <td>
                <ChoiceSelect
                  aria-label={`${displayName} ${t("팀 권한")}`}
                  title={isLocked ? t(superAdminsOnly) : undefined}
                  value={role}
                  disabled={action.isBusy(id) || isLocked}
                  onChoose={(chosen) => changeRole(member, roles.find((one) => one === chosen) ?? role)}
                >
                  {roles.map((one) => (
                    <option key={one} value={one}>
                      {t(teamRoleLabels[one])}
                    </option>
                  ))}
                </ChoiceSelect>
              </td>
            </tr>
          );
        })}
      </ConsoleTable>
    </>
  );
}
