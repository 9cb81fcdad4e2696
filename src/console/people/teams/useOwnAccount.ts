import { listAdminUsers } from "../../../api/console/users";
import { useCore, useSlice } from "../../../core/context";
import { useAnswer } from "../../../ui/useAnswer";

/** The account of the person at the keyboard, with the teams that they are in. */
export function useOwnAccount() {
  const core = useCore();
  const { accountKey } = core;
  const email = useSlice(({ team }) => team.bootstrap.user.email);
  const account = useAnswer(`${accountKey} ${email}`, async () => {
    const { users } = await listAdminUsers({ query: email, limit: 20 });
    return users.find(({ accountId }) => accountId === accountKey) ?? null;
  });
  return {
    ...account,
    /** Follows a change of the person's teams, which stand outside of the console, too. */
    reload(): void {
      account.reload();
      core.services.refreshTeamsAndInvitations();
    },
  };
}

export type OwnAccount = ReturnType<typeof useOwnAccount>;
