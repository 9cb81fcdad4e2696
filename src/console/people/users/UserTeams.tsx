import { useState } from "react";
import { addAdminTeamMember, removeAdminTeamMember } from "../../../api/console/teams";
import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import type { WorkspaceRole } from "../../../contracts/people";
import { useTranslate } from "../../../language/useTranslate";
import { teamRoleLabels } from "../../../panels/teams/team-roles";
import { ActionButton } from "../../../ui/ActionButton";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleAdder } from "../../frame/ConsoleAdder";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { listAllTeams } from "../list-all-teams";
import { listTeamMemberships } from "./memberships";
import { TeamRoleSelect } from "./TeamRoleSelect";

interface UserTeamsProps {
  user: AdminAccount;
  action: ConsoleAction;
  onAdd: (membership: AccountMembership) => void;
  onRemove: (userId: string) => void;
}

/** The teams of an account, and the way into others. */
export function UserTeams({ user, action: { run, busy, isBusy }, onAdd, onRemove }: UserTeamsProps) {
  const t = useTranslate();
  const teams = useAnswer("teams", listAllTeams);
  const [chosenId, setChosenId] = useState("");
  const [role, setRole] = useState<WorkspaceRole>("member");
  const memberships = listTeamMemberships(user.memberships);
  const offered = (teams.answer ?? []).filter(
    ({ organization }) => !user.memberships.some((one) => one.organization.id === organization.id),
  );
  const chosen = offered.find(({ organization }) => organization.id === chosenId) ?? offered[0];

  const remove = ({ organization, userId }: AccountMembership) => {
    const warning = t(
      "이 사용자를 팀에서 제거하면 해당 팀의 채널과 대화에 더 이상 접근할 수 없습니다. 계속할까요?",
    );
    if (!confirm(`${organization.name}\n\n${warning}`)) return;
    void run(
      async () => {
        await removeAdminTeamMember(organization.id, userId);
        onRemove(userId);
      },
      {
        codes: {
          SYSTEM_ADMIN_REQUIRED:
            "마지막 슈퍼 관리자는 팀에서 제거할 수 없습니다. 다른 슈퍼 관리자를 먼저 지정해 주세요.",
        },
        otherwise: "사용자를 팀에서 제거하지 못했습니다.",
      },
      userId,
    );
  };

  const add = () => {
    if (!chosen) return;
    const { organization } = chosen;
    void run(
      async () => {
        const added = await addAdminTeamMember(organization.id, user.accountId, role);
        onAdd({
          userId: added.id,
          organization,
          status: added.status,
          role: added.role,
          joinedAt: added.createdAt,
        });
      },
      {
        codes: { TEAM_MEMBER_EXISTS: "이미 해당 팀에 속한 사용자입니다." },
        otherwise: "사용자를 팀에 추가하지 못했습니다.",
      },
      "add",
    );
  };

  return (
    <div className="dialog-fields">
      <ul className="users-memberships">
        {memberships.map((membership) => (
          <li key={membership.userId}>
            <span>
              {membership.organization.name}
              <small>{t(teamRoleLabels[membership.role])}</small>
            </span>
            <ActionButton
              small
              busy={isBusy(membership.userId)}
              busyLabel={t("제거 중…")}
              disabled={busy}
              onClick={() => remove(membership)}
            >
              {t("팀에서 제거")}
            </ActionButton>
          </li>
        ))}
      </ul>
      <ConsoleAdder label={t("새 팀에 추가")} onAdd={add}>
        <h3>{t("새 팀에 추가")}</h3>
        {chosen ? (
          <>
            <select
              aria-label={t("추가할 팀")}
              value={chosen.organization.id}
              onChange={(event) => setChosenId(event.target.value)}
            >
              {offered.map(({ organization: { id, name } }) => (
                <option key={id} value={id}>
                  {name}
                </option>
              ))}
            </select>
            <TeamRoleSelect label={t("팀 권한")} value={role} onChange={setRole} />
            <ActionButton type="submit" busy={isBusy("add")} busyLabel={t("추가 중…")} disabled={busy}>
              {t("팀에 추가")}
            </ActionButton>
          </>
        ) : (
          <p>
            {t(
              teams.isPending
                ? "팀 목록을 불러오는 중…"
                : teams.failure
                  ? "팀 목록을 불러오지 못했습니다."
                  : "추가할 수 있는 팀이 없습니다.",
            )}
          </p>
        )}
      </ConsoleAdder>
    </div>
  );
}
