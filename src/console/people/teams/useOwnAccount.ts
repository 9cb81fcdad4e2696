import { listAdminUsers } from "../../../api/console/users";
import { useCore, useSlice } from "../../../core/context";
import { useAnswer } from "../../../ui/useAnswer";

/** The account of the person at the keyboard, with the teams that they are in. */
export function useOwnAccount() {
  const { accountKey } = useCore();
  const email = useSlice(({ team }) => team.bootstrap.user.email);
  return useAnswer(`${accountKey} ${email}`, async () => {
    const { users } = await listAdminUsers({ query: email, limit: 20 });
    return users.find(({ accountId }) => accountId === accountKey) ?? null;
  });
}

export type OwnAccount = ReturnType<typeof useOwnAccount>;
