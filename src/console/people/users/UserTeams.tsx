/*
 * Lists the teams an account belongs to, each with a button to remove it, and offers the remaining
 * teams in a small form. Removing and adding both go through `change`, which gets a key for the
 * busy state, the request, a test of the newest memberships and the texts for failures. When a
 * request succeeds, it reports to the parent through `onRemove` or `onAdd`; this component keeps
 * only the chosen team and role, and derives both lists from `user.memberships` on each render.
 */
import { useState } from "react";
import { addAdminTeamMember, removeAdminTeamMember } from "../../../api/console/teams";
import { isGone } from "../../../api/unanswered";
import type { AdminTeam } from "../../../contracts/console/teams";
import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import type { Organization, WorkspaceRole } from "../../../contracts/people";
import { useTranslate } from "../../../language/useTranslate";
import { teamRoleLabels } from "../../../panels/teams/team-roles";
import { ActionButton } from "../../../ui/ActionButton";
import { LoadFailure } from "../../../ui/LoadFailure";
import type { useAnswer } from "../../../ui/useAnswer";
import { ConsoleAdder } from "../../frame/ConsoleAdder";
import { type ChangeMembership, listTeamMemberships } from "./memberships";
import { TeamRoleSelect } from "./TeamRoleSelect";

interface UserTeamsProps {
  user: AdminAccount;
  /** All that there are. */
  teams: ReturnType<typeof useAnswer<AdminTeam[]>>;
  nameOf: (team: Organization) => string;
  /**
   * Asked with two kinds of key: the membership's `userId` for a removal and the organization's id
   * for an addition. They must match what is passed to `change` as its first argument.
   */
  isBusy: (userId: string) => boolean;
  change: ChangeMembership;
  onAdd: (membership: AccountMembership) => void;
  /**
   * Takes the `userId` of the membership, which names the account within one team, not the
   * `accountId`.
   */
  onRemove: (userId: string) => void;
}

/** The teams of an account, and the way into others. */
export function UserTeams({ user, teams, nameOf, isBusy, change, onAdd, onRemove }: UserTeamsProps) {
  const t = useTranslate();
  /** The first one until somebody has chosen; once a team was added, only what is chosen anew. */
  const [chosenId, setChosenId] = useState<string>();
  const [role, setRole] = useState<WorkspaceRole>("member");
  // Only for display. The filter below looks at all memberships, so a space left out of this list
  // is still not offered as a new team if the account is in it.
  const memberships = listTeamMemberships(user.memberships);
  // While the teams have not arrived this is empty, and the form shows the loading, failure or
  // "none left" text in place of the fields.
  const offered = (teams.answer ?? []).filter(
    ({ organization }) => !user.memberships.some((one) => one.organization.id === organization.id),
  );
  // An empty `chosenId` matches no team, so nothing is chosen, whereas undefined falls back to the
  // first offer. A chosen team that drops out of the offers also ends up as undefined here.
  const chosen =
    chosenId === undefined ? offered[0] : offered.find(({ organization }) => organization.id === chosenId);

  const remove = ({ organization, userId }: AccountMembership) => {
    const warning = t(
      "이 사용자를 팀에서 제거하면 해당 팀의 채널과 대화에 더 이상 접근할 수 없습니다. 계속할까요?",
    );
    // Declining ends it here, before any request is made or anything is marked as busy.
    if (!confirm(`${nameOf(organization)} · ${user.displayName}\n\n${warning}`)) return;
    void change(
      userId,
      async () => {
        // A membership that is already gone counts as removed, so `onRemove` below still runs and
        // the row can go. Other failures are thrown on to `change`.
        await removeAdminTeamMember(organization.id, userId).catch((failure) => {
          // Somebody else was first.
          if (!isGone(failure)) throw failure;
        });
        onRemove(userId);
      },
      (newest) => newest.every((one) => one.userId !== userId),
      {
        of: nameOf(organization),
        codes: {
          SYSTEM_ADMIN_REQUIRED:
            "마지막 슈퍼 관리자는 팀에서 제거할 수 없습니다. 다른 슈퍼 관리자를 먼저 지정해 주세요.",
        },
        otherwise: "사용자를 팀에서 제거하지 못했습니다.",
      },
    );
  };

  const add = () => {
    // `chosen` is undefined once the offers are empty or the choice was cleared; without this
    // check the next line would fail.
    if (!chosen) return;
    const { organization } = chosen;
    // Clears the choice before the request starts, so the same team cannot be submitted twice in a
    // row. The team stays in the offers until `onAdd` has changed the memberships. The select
    // shows its placeholder meanwhile, and another team can be picked while the first is still
    // being added.
    setChosenId("");
    void change(
      organization.id,
      async () => {
        // Adding goes by `accountId`, as there is no membership yet. The answer's `id` is the new
        // `userId` within the team, which a later removal needs.
        const added = await addAdminTeamMember(organization.id, user.accountId, role);
        // Role and status are taken from the answer, so the list shows what the server has stored
        // and not what was selected here.
        onAdd({
          userId: added.id,
          organization,
          status: added.status,
          role: added.role,
          joinedAt: added.createdAt,
        });
      },
      (newest) => newest.some((one) => one.organization.id === organization.id && one.role === role),
      {
        of: nameOf(organization),
        codes: {
          TEAM_MEMBER_EXISTS: "이미 해당 팀에 속한 사용자입니다.",
          TEAM_MEMBER_LIMIT_REACHED: "팀 사용자 상한에 도달했습니다.",
        },
        otherwise: "사용자를 팀에 추가하지 못했습니다.",
      },
    );
  };
  // True while one of the offered teams is being added. The button shows this only as long as no
  // other team is chosen, so a running request does not block the next one.
  const isAdding = offered.some(({ organization }) => isBusy(organization.id));

  return (
    <div className="dialog-fields">
      <ul className="users-memberships">
        {memberships.map((membership) => (
          <li key={membership.userId}>
            <span>
              {nameOf(membership.organization)}
              <small>{t(teamRoleLabels[membership.role])}</small>
            </span>
            <ActionButton
              small
              kind="danger"
              aria-label={`${nameOf(membership.organization)} · ${t("팀에서 제거")}`}
              busy={isBusy(membership.userId)}
              busyLabel={t("제거 중…")}
              onClick={() => remove(membership)}
            >
              {t("팀에서 제거")}
            </ActionButton>
          </li>
        ))}
      </ul>
      <ConsoleAdder label={t("새 팀에 추가")} onAdd={add}>
        <h3>{t("새 팀에 추가")}</h3>
        {offered.length > 0 ? (
          <>
            <select
              aria-label={t("추가할 팀")}
              value={chosen?.organization.id ?? ""}
              onChange={(event) => setChosenId(event.target.value)}
            >
              {!chosen && <option value="">{t("추가할 팀을 선택하세요.")}</option>}
              {offered.map(({ organization }) => (
                <option key={organization.id} value={organization.id}>
                  {nameOf(organization)}
                </option>
              ))}
            </select>
            <TeamRoleSelect label={t("팀 권한")} value={role} onChange={setRole} />
            <ActionButton
              type="submit"
              data-subject={chosen?.organization.id}
              busy={isAdding && !chosen}
              busyLabel={t("추가 중…")}
              disabled={!chosen}
            >
              {t("팀에 추가")}
            </ActionButton>
          </>
        ) : (
          <>
            <LoadFailure of={teams}>{t("팀 목록을 불러오지 못했습니다.")}</LoadFailure>
            {!teams.failure && (
              <p>{t(teams.isPending ? "팀 목록을 불러오는 중…" : "추가할 수 있는 팀이 없습니다.")}</p>
            )}
          </>
        )}
      </ConsoleAdder>
    </div>
  );
}
