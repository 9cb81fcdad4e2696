/*
 * Lists an account's teams with a role select for each. A choice goes through the `change` that
 * the dialog passes in, which gets the request, a test of whether the role already stands, and the
 * failure texts. The updated membership then goes up through `onChange`, and the new role comes
 * back down with `user`.
 */
import { updateAdminTeamMember } from "../../../api/console/teams";
import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import type { Organization, WorkspaceRole } from "../../../contracts/people";
import { useTranslate } from "../../../language/useTranslate";
import { type ChangeMembership, listTeamMemberships } from "./memberships";
import { TeamRoleSelect } from "./TeamRoleSelect";

interface UserRolesProps {
  user: AdminAccount;
  nameOf: (team: Organization) => string;
  isBusy: (userId: string) => boolean;
  change: ChangeMembership;
  onChange: (membership: AccountMembership) => void;
}

export function UserRoles({ user, nameOf, isBusy, change, onChange }: UserRolesProps) {
  const t = useTranslate();
  const memberships = listTeamMemberships(user.memberships);
  if (memberships.length === 0) return <p>{t("소속된 팀이 없습니다.")}</p>;
  const changeRole = (membership: AccountMembership, wanted: WorkspaceRole) => {
    const { organization, userId } = membership;
    // The `userId` belongs to one membership, not to the account, so only this team's select is
    // disabled while the request runs.
    void change(
      userId,
      async () => {
        const { status, role } = await updateAdminTeamMember(organization.id, userId, { role: wanted });
        // Status and role come from the server's answer, while the organization is kept from the
        // old record. The wanted role is not shown ahead of that answer.
        onChange({ ...membership, status, role });
      },
      (newest) => newest.some((one) => one.userId === userId && one.role === wanted),
      {
        of: nameOf(organization),
        codes: { SYSTEM_ADMIN_REQUIRED: "각 팀에는 활성 슈퍼 관리자가 최소 1명 필요합니다." },
        otherwise: "팀 소속 또는 권한을 변경하지 못했습니다.",
      },
    );
  };
  return (
    <ul className="users-memberships">
      {memberships.map((membership) => (
        <li key={membership.userId}>
          <span>
            {nameOf(membership.organization)}
            <small>{t(membership.status === "active" ? "활성" : "비활성")}</small>
          </span>
          <TeamRoleSelect
            label={`${nameOf(membership.organization)} ${t("팀 권한")}`}
            value={membership.role}
            disabled={isBusy(membership.userId)}
            onChange={(role) => changeRole(membership, role)}
          />
        </li>
      ))}
    </ul>
  );
}
