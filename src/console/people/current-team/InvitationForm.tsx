/*
 * Looks up people by the typed text, lets one be chosen together with a role, and sends the
 * invitation. The person is either picked in the select or worked out from the text, and
 * submitting passes their id to `invite`. A finished invitation goes to the caller through
 * `onInvited`, while requests and their failures run through the shared `action`.
 */
import { useState } from "react";
import { createTeamInvitation, listTeamInvitationCandidates, listTeamInvitations } from "../../../api/teams";
import { isJustMade, makeOnce } from "../../../api/unanswered";
import type { InvitedRole, TeamInvitation } from "../../../contracts/teams";
import { useTranslate } from "../../../language/useTranslate";
import { findMeant } from "../../../lib/find-meant";
import { ActionButton } from "../../../ui/ActionButton";
import { SearchField } from "../../../ui/SearchField";
import { SelectField } from "../../../ui/SelectField";
import { useRemoteSearch } from "../../../ui/useRemoteSearch";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { findObstacle } from "../find-obstacle";

interface InvitationFormProps {
  action: ConsoleAction;
  onInvited: (invitation: TeamInvitation) => void;
}

/** Finds somebody who is in no team yet and invites them. */
export function InvitationForm({ action: { run, busy }, onInvited }: InvitationFormProps) {
  const t = useTranslate();
  const [query, setQuery] = useState("");
  const [chosenId, setChosenId] = useState("");
  const [role, setRole] = useState<InvitedRole>("member");
  // The candidates come as a bare array and are wrapped into the `rows` that the search hook works
  // with.
  const found = useRemoteSearch(query, async (text) => ({ rows: await listTeamInvitationCandidates(text) }));
  const { rows = [], loading } = found;
  // A pick in the select wins. Without one, or when the picked id is not among the current rows,
  // the typed text is matched against the display names, so typing a name can be enough.
  const chosen =
    rows.find(({ userId }) => userId === chosenId) ??
    findMeant(rows, query, ({ displayName }) => displayName);

  async function invite(userId: string): Promise<void> {
    // Tells the invitation made by this request from others in the team's list. Without
    // `isJustMade`, an older pending one for the same person and role would pass for it.
    const isMade = (one: TeamInvitation) =>
      one.invitee.userId === userId && one.role === role && one.status === "pending" && isJustMade(one);
    const create = () =>
      makeOnce(
        () => createTeamInvitation(userId, role),
        async () => (await listTeamInvitations()).find(isMade),
      );
    // `onInvited` is called inside the run and after the creation, so the caller hears only of
    // invitations that were really made.
    const isDone = await run(async () => onInvited(await create()), {
      codes: {
        TEAM_MEMBER_EXISTS: "이미 이 팀에 참여 중인 사용자입니다.",
        TEAM_INVITATION_EXISTS: "이미 이 사용자에게 보낸 대기 중 초대가 있습니다.",
      },
      otherwise: "팀 초대를 보내지 못했습니다.",
    });
    // After a failure the text and the role stay as they are for another try.
    if (!isDone) return;
    // Somebody else may be looked for by now.
    setQuery((now) => (now === query ? "" : now));
    // Back to the plain role, so that administrator rights meant for one person are not carried
    // over to the next.
    setRole("member");
  }

  return (
    <form
      className="console-card-form"
      onSubmit={(event) => {
        event.preventDefault();
        // While a search is loading, the rows may still be those of the earlier text, so nobody is
        // invited until it is done. The button is disabled under the same conditions.
        if (chosen && !loading) void invite(chosen.userId);
      }}
    >
      <SearchField
        label={t("온보딩 사용자 검색")}
        placeholder={t("이름 또는 이메일을 2자 이상 입력")}
        value={query}
        onChange={(text) => {
          // A new text also drops the earlier pick, which would otherwise win over the newly typed
          // name for as long as it is among the rows.
          setQuery(text);
          setChosenId("");
        }}
        isPending={loading === "first"}
      />
      <SelectField
        label={t("초대할 사용자")}
        options={[
          ...(chosen ? [] : [{ value: "", label: t(findObstacle(found, rows.length)) }]),
          ...rows.map(({ userId, displayName, email }) => ({
            value: userId,
            label: email ? `${displayName} · ${email}` : displayName,
          })),
        ]}
        value={chosen?.userId ?? ""}
        disabled={rows.length === 0}
        onChange={setChosenId}
      />
      <SelectField
        label={t("처음 부여할 권한")}
        options={[
          { value: "member", label: t("팀 구성원") },
          { value: "workspace_admin", label: t("팀 관리자") },
        ]}
        value={role}
        onChange={setRole}
      />
      <ActionButton
        type="submit"
        kind="primary"
        busy={busy}
        busyLabel={t("전송 중…")}
        disabled={!chosen || loading !== undefined}
      >
        {t("초대 보내기")}
      </ActionButton>
      <p>{t("초대를 수락하기 전에는 이 팀의 구성원이나 채널에 접근할 수 없습니다.")}</p>
    </form>
  );
}
