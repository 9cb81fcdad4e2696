import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Dialog } from "../../../ui/Dialog";
import { useConsoleAction } from "../../frame/useConsoleAction";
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
  onMembershipChanged: (membership: AccountMembership) => void;
  onMembershipRemoved: (userId: string) => void;
  onClose: () => void;
}

/** What an account is in its teams, and where it is signed in. */
export function UserManagementDialog({
  user,
  mode,
  onMembershipChanged,
  onMembershipRemoved,
  onClose,
}: UserManagementDialogProps) {
  const t = useTranslate();
  const action = useConsoleAction();
  return (
    <Dialog
      eyebrow={t("전체 사용자")}
      title={t(titles[mode])}
      description={`${user.displayName} · ${user.email}`}
      error={action.error}
      onClose={onClose}
    >
      {mode === "roles" && <UserRoles user={user} action={action} onChange={onMembershipChanged} />}
      {mode === "teams" && (
        <UserTeams user={user} action={action} onAdd={onMembershipChanged} onRemove={onMembershipRemoved} />
      )}
      {mode === "sessions" && <UserSessions accountId={user.accountId} action={action} />}
    </Dialog>
  );
}
