/*
 * Holds the draft of an invitation, that is the chosen people and their role, and sends it when
 * the form is submitted. Received invitations come from the shared state and are answered in the
 * same dialog. Sending, accepting and declining go through one action, so they share the busy
 * flag, the error text and the refresh after a failure. Inviting is offered once the settings have
 * arrived and allow it, whereas the received invitations show regardless of them.
 */
import "./TeamInvitationDialog.css";
import { useState } from "react";
import { HttpError } from "../../api/request";
import { getTeamInvitationSettings } from "../../api/teams";
import type { InvitationCandidate, InvitedRole, TeamInvitation } from "../../contracts/teams";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { showAnsweredInvitation } from "../../core/team/follow-teams";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { mayPageGo } from "../../lib/leave-page";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { Dialog } from "../../ui/Dialog";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { SelectField } from "../../ui/SelectField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { InvitationCandidates } from "./InvitationCandidates";
import { acceptInvitation, declineInvitation, invite } from "./invitations";
import { ReceivedInvitations } from "./ReceivedInvitations";
import { teamRoleLabels } from "./team-roles";

/**
 * The options of the role field, which is shown if the settings say canManage; without it the role
 * stays at its initial "member".
 */
const invitedRoles: InvitedRole[] = ["member", "workspace_admin"];

/** Invites people into the team, and answers invitations into others. */
export function TeamInvitationDialog() {
  const t = useTranslate();
  const core = useCore();
  const invitations = useSlice(({ team }) => team.invitations);
  const serviceName = useSlice(({ site }) => site.branding.serviceName);
  const { answer: settings, failure, reload } = useAnswer("settings", getTeamInvitationSettings);
  const [chosen, setChosen] = useState<readonly InvitationCandidate[]>([]);
  const [role, setRole] = useState<InvitedRole>("member");
  // Passed down as the search scope, so it must change after each successful sending.
  const [sentCount, setSentCount] = useState(0);
  const [isSent, setIsSent] = useState(false);
  // Each call of run brings its own request and its own failure text. The first function merely
  // starts the request; the second turns a failure into the text to show.
  const { run, busy, running, error } = useAction(
    // Named "create", or by the id of the invitation that it answers.
    (_name: string, request: () => Promise<unknown>, _otherwise: KnownText) => request(),
    (failure, _name, _request, otherwise) => {
      // An invitation may have been taken back meanwhile, or answered on another device.
      core.services.refreshTeamsAndInvitations();
      // This one code gets its own message whichever request failed; other failures show the text
      // that came with the call.
      const isFull = failure instanceof HttpError && failure.code === "TEAM_MEMBER_LIMIT_REACHED";
      return t(isFull ? "팀 사용자 상한에 도달했습니다." : otherwise);
    },
  );
  // The first argument of run. "create" marks the send button as busy, an invitation's id marks
  // its row, and either one disables the answer buttons of all rows.
  const runningName = running?.[0];

  // Works with the people and the role as they were at submitting. If the request fails, the await
  // throws and the lines after it are skipped, so the draft stays for another attempt.
  async function send() {
    await invite(
      chosen.map(({ userId }) => userId),
      role,
    );
    // The next ones may be chosen already.
    setChosen((now) => now.filter((one) => !chosen.includes(one)));
    // Returns to "member" unless the role was changed during the sending. If "workspace_admin" was
    // sent and still stands, it is reset; if "member" was sent and "workspace_admin" picked
    // meanwhile, that pick is kept.
    setRole((now) => (now === role ? "member" : now));
    setIsSent(true);
    setSentCount(sentCount + 1);
  }

  function submit() {
    // Nothing is sent while another request runs or while nobody is chosen. As sendings therefore
    // do not overlap, sentCount + 1 counts from the current value.
    if (busy || chosen.length === 0) return;
    // Takes away the success message of the previous sending, which would otherwise stand beside
    // an error of this one.
    setIsSent(false);
    void run("create", send, "팀 초대를 보내지 못했습니다.");
  }

  const accept = (invitation: TeamInvitation) => {
    // The page is left, or the lists are refreshed, only after the acceptance has succeeded; a
    // failure skips both and shows the text given to run.
    const join = async () => {
      const accepted = await acceptInvitation(invitation);
      // The person belongs to one more team: everything starts anew, or only the list of teams where a call goes on.
      if (mayPageGo()) location.assign("/");
      else {
        showAnsweredInvitation(core, accepted);
        core.services.refreshTeamsAndInvitations();
      }
    };
    void run(invitation.id, join, "팀 초대를 수락하지 못했습니다.");
  };
  // Needs no new start of the page, since declining leaves the person's teams as they are: the
  // answered invitation is handed to the shared state.
  const decline = (invitation: TeamInvitation) =>
    void run(
      invitation.id,
      async () => showAnsweredInvitation(core, await declineInvitation(invitation)),
      "팀 초대를 거절하지 못했습니다.",
    );

  return (
    <Dialog
      busy={busy}
      eyebrow={serviceName}
      title={t("팀 초대")}
      description={t("현재 팀에 사용자를 초대하거나 내가 받은 초대를 관리합니다.")}
      error={error}
      onSubmit={submit}
      onClose={useDialogClose()}
      footer={
        settings?.canInvite && (
          <ActionButton
            type="submit"
            kind="primary"
            busy={runningName === "create"}
            busyLabel={t("전송 중…")}
            disabled={busy || chosen.length === 0}
            // Whoever was searching looks for the next ones.
            onMouseDown={(event) => event.preventDefault()}
          >
            {`${t("초대 보내기")} (${chosen.length})`}
          </ActionButton>
        )
      }
    >
      <div className="team-invitation" data-unsaved={chosen.length > 1 || undefined}>
        <LoadFailure of={{ failure, reload }}>
          {t("사용자를 초대할 수 있는지 확인하지 못했습니다.")}
        </LoadFailure>
        {!settings && !failure && <Loading text={t("불러오는 중…")} />}
        {settings?.canInvite && (
          <section className="team-invitation-section">
            <h3>{t("현재 팀으로 사용자 초대")}</h3>
            <InvitationCandidates sentCount={sentCount} chosen={chosen} onChange={setChosen} />
            {settings.canManage && (
              <SelectField
                label={t("초대 역할")}
                options={invitedRoles.map((value) => ({ value, label: t(teamRoleLabels[value]) }))}
                value={role}
                onChange={setRole}
              />
            )}
            {isSent && <Callout kind="success">{t("초대를 보냈습니다.")}</Callout>}
          </section>
        )}
        <section className="team-invitation-section">
          <h3>{t("받은 팀 초대")}</h3>
          <ReceivedInvitations
            invitations={invitations.filter(({ status }) => status === "pending")}
            busy={runningName}
            onAccept={accept}
            onDecline={decline}
          />
        </section>
      </div>
    </Dialog>
  );
}
