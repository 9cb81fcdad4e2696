/*
 * Opens one of three views on an account: its roles, its teams or its sessions. It reads the
 * account anew on opening, and again to find out whether a membership change has been made. The
 * roles and teams views send their changes through `change`, which adds the person's name to the
 * failure texts and runs the request under the membership's `userId`. The sessions view gets the
 * action itself. Records live with the caller, which hears of changes through the callbacks.
 */
import { useEffect, useEffectEvent } from "react";
import { makeOnce } from "../../../api/unanswered";
import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import type { Organization } from "../../../contracts/people";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Dialog } from "../../../ui/Dialog";
import { useAnswer } from "../../../ui/useAnswer";
import { listAllTeams } from "../../frame/list-all-teams";
import { nameTeam } from "../../frame/name-team";
import { useConsoleAction } from "../../frame/useConsoleAction";
import type { ChangeMembership } from "./memberships";
import { UserRoles } from "./UserRoles";
import { UserSessions } from "./UserSessions";
import { UserTeams } from "./UserTeams";

export type UserManagementMode = "roles" | "teams" | "sessions";

const titles: Record<UserManagementMode, KnownText> = {
  roles: "역할 관리",
  teams: "팀 소속 관리",
  sessions: "로그인 세션 관리",
};

interface UserManagementDialogProps {
  user: AdminAccount;
  mode: UserManagementMode;
  /** Reads the newest record of the account, which then shows here, too. */
  refresh: () => Promise<AdminAccount | undefined>;
  onMembershipChanged: (membership: AccountMembership) => void;
  onMembershipRemoved: (userId: string) => void;
  onClose: () => void;
}

/** What an account is in its teams, and where it is signed in. */
export function UserManagementDialog({
  user,
  mode,
  refresh,
  onMembershipChanged,
  onMembershipRemoved,
  onClose,
}: UserManagementDialogProps) {
  const t = useTranslate();
  const action = useConsoleAction({ refresh });
  // The sessions view shows no team names, so it passes no key for the list of teams.
  const teams = useAnswer(mode === "sessions" ? undefined : "teams", listAllTeams);
  // The account's own teams are added so that `nameOf` has them to compare even before the full
  // list has arrived, or if it fails. A team may stand here twice.
  const known = [...(teams.answer ?? []), ...user.memberships].map(({ organization }) => organization);
  const nameOf = (team: Organization) => nameTeam(team, known);
  // The list behind it may be hours old.
  const renew = useEffectEvent(() => refresh().catch(() => undefined));
  // Runs once on opening; `useEffectEvent` lets it call the current `refresh` without listing it
  // as a dependency. A failure is dropped, and the record passed in stays on show.
  useEffect(() => void renew(), []);
  const change: ChangeMembership = async (userId, request, isDone, texts) => {
    // Turns false into undefined, which stands for "not done". An account that is not found is
    // judged by an empty list of memberships.
    const findDone = async () => isDone((await refresh())?.memberships ?? []) || undefined;
    // Whoever has closed the dialog, and goes on with others, reads there whom it was about.
    const named = { ...texts, of: [user.displayName, texts.of].join(" · ") };
    await action.run(() => makeOnce<unknown>(request, findDone), named, userId);
  };
  return (
    <Dialog
      eyebrow={t("전체 사용자")}
      title={t(titles[mode])}
      description={`${user.displayName} · ${user.email}`}
      error={action.error}
      onClose={onClose}
    >
      {mode === "roles" && (
        <UserRoles
          user={user}
          nameOf={nameOf}
          isBusy={action.isBusy}
          change={change}
          onChange={onMembershipChanged}
        />
      )}
      {mode === "teams" && (
        <UserTeams
          user={user}
          teams={teams}
          nameOf={nameOf}
          isBusy={action.isBusy}
          change={change}
          onAdd={onMembershipChanged}
          onRemove={onMembershipRemoved}
        />
      )}
      {mode === "sessions" && <UserSessions user={user} action={action} />}
    </Dialog>
  );
}
