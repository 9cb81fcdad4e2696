import { useMemo } from "react";
import type { MailAccount } from "../../contracts/mail";
import { useFeatureState } from "../../core/feature-state";
import { mailState } from "../mail-state";
import { mailbox } from "./mailbox";

const none: readonly MailAccount[] = [];

export function useMailAccounts(): readonly MailAccount[] {
  return useFeatureState(mailState, ({ accounts }) => accounts ?? none);
}

/** The account that was chosen, or all of them. */
export function useShownMailAccounts(): readonly MailAccount[] {
  const accounts = useMailAccounts();
  const chosen = useFeatureState(mailbox, ({ choice }) => choice.accountId);
  return useMemo(
    () => (chosen === undefined ? accounts : accounts.filter(({ id }) => id === chosen)),
    [accounts, chosen],
  );
}

/** The account of the open conversation, or else the chosen one. */
export function useCurrentMailAccount(): MailAccount | undefined {
  const id = useFeatureState(mailbox, ({ openThread, choice }) => openThread?.accountId ?? choice.accountId);
  return useMailAccounts().find((account) => account.id === id);
}
