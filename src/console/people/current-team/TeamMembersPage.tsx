/*
 * Loads the members, the invitation settings and the invitations of the current team as one
 * answer, and shows them as cards. Successful changes are written into that answer with
 * `team.update`, so the cards follow without loading everything again. One `action` is shared by
 * this page, the frame, the invitation form and the member table, and it has the reload of the
 * answer as its `refresh`.
 */
import {
  deleteTeamInvitation,
  getTeamInvitationSettings,
  listTeamInvitations,
  listTeamMembers,
  updateTeamInvitationSettings,
} from "../../../api/teams";
import { removeOnce } from "../../../api/unanswered";
import type { WorkspaceRole } from "../../../contracts/people";
import type { InvitationPolicy, TeamInvitation } from "../../../contracts/teams";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { LoadState } from "../../../ui/LoadState";
import { SelectField } from "../../../ui/SelectField";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { InvitationForm } from "./InvitationForm";
import { MemberTable } from "./MemberTable";

/** Who is in the open team, and the way in. No section leads here: whoever shows it says what the person may do. */
export function TeamMembersPage({ adminRole }: { adminRole: WorkspaceRole }) {
  const t = useTranslate();
  // The three requests run side by side and stand or fall together: if one fails there is no
  // partial answer, and the page shows a single error with a single retry.
  const team = useAnswer("team", async () => {
    const [members, settings, invitations] = await Promise.all([
      listTeamMembers(),
      getTeamInvitationSettings(),
      listTeamInvitations(),
    ]);
    return { members, settings, invitations };
  });
  const action = useConsoleAction({ refresh: team.reload });
  const { run } = action;
  // The answer may hold invitations of any status, and only the open ones are listed. Before the
  // first answer the list is empty.
  const pending = team.answer?.invitations.filter(({ status }) => status === "pending") ?? [];

  const choosePolicy = (policy: InvitationPolicy) =>
    void run(
      async () => {
        // The settings are taken from the server's reply instead of just putting in the picked
        // policy, as they hold more than the policy, such as `canManage`.
        const settings = await updateTeamInvitationSettings(policy);
        team.update((now) => ({ ...now, settings }));
      },
      { otherwise: "팀 초대 권한 정책을 변경하지 못했습니다." },
    );
  const revoke = (revoked: TeamInvitation) =>
    void run(
      async () => {
        // The second function looks up whether the invitation is gone: it counts as gone when the
        // list no longer has it, or has it with a status other than pending.
        await removeOnce(
          () => deleteTeamInvitation(revoked.id),
          async () =>
            !(await listTeamInvitations()).some(
              ({ id, status }) => id === revoked.id && status === "pending",
            ),
        );
        // Works on `now`, the answer at the time of the update, and not on the one that was drawn
        // when the button was clicked. Changes that arrived while the request was under way are
        // kept that way.
        team.update((now) => ({
          ...now,
          invitations: now.invitations.filter(({ id }) => id !== revoked.id),
        }));
      },
      { otherwise: "초대를 취소하지 못했습니다." },
    );

  // The policy card shows only to those who can manage it, and the card of pending invitations
  // only while there are some. A new invitation goes to the front of the list. A changed member
  // takes the place of the one with the same id, so the order of the table holds: in [A, B], a new
  // role for B changes the second row and leaves A alone.
  return (
    <SystemConsolePageFrame
      wide
      section={{ group: "사용자 관리", title: "팀 구성원 및 권한" }}
      action={action}
      description={t("현재 팀에 사용자를 추가하고 팀 관리자 또는 슈퍼 관리자 권한을 설정합니다.")}
    >
      <LoadState
        data={team.answer}
        error={team.failure && t("팀 구성원을 불러오지 못했습니다.")}
        onRetry={team.reload}
        loading={t("팀 구성원을 불러오는 중…")}
      >
        {({ members, settings }) => (
          <>
            {settings.canManage && (
              <ConsoleCard>
                <SelectField
                  label={t("팀 초대를 보낼 수 있는 사람")}
                  help={t("이 정책은 현재 팀에만 적용됩니다.")}
                  options={[
                    { value: "admins_only", label: t("팀 관리자만") },
                    { value: "admins_and_channel_managers", label: t("팀 관리자 및 채널 관리자") },
                    { value: "everyone", label: t("모든 팀 구성원") },
                  ]}
                  value={settings.policy}
                  onChange={choosePolicy}
                />
              </ConsoleCard>
            )}
            <ConsoleCard title={t("팀 초대")}>
              <InvitationForm
                action={action}
                onInvited={(invitation) =>
                  team.update((now) => ({ ...now, invitations: [invitation, ...now.invitations] }))
                }
              />
            </ConsoleCard>
            {pending.length > 0 && (
              <ConsoleCard title={t("대기 중인 초대")}>
                {pending.map((invitation) => (
                  <div key={invitation.id} className="console-buttons">
                    <span>
                      {invitation.invitee.displayName} ·{" "}
                      {invitation.invitee.email ?? t("관리자 정책에 따라 숨김")} ·{" "}
                      {t(invitation.role === "workspace_admin" ? "팀 관리자" : "팀 구성원")}
                    </span>
                    <Button small onClick={() => revoke(invitation)}>
                      {t("초대 취소")}
                    </Button>
                  </div>
                ))}
              </ConsoleCard>
            )}
            <ConsoleCard>
              <MemberTable
                members={members}
                adminRole={adminRole}
                action={action}
                onChange={(changed) =>
                  team.update((now) => ({
                    ...now,
                    members: now.members.map((one) => (one.id === changed.id ? changed : one)),
                  }))
                }
              />
            </ConsoleCard>
          </>
        )}
      </LoadState>
    </SystemConsolePageFrame>
  );
}
