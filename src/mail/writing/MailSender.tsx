/*
 * Shows which account a mail goes out from: a choice while `canChange` is set, plain text
 * otherwise, with the account's state beside it when that is not "ready".
 */
import type { MailAccount } from "../../contracts/mail";
import { useTranslate } from "../../language/useTranslate";
import { ChoiceSelect } from "../../ui/ChoiceSelect";
import { AccountState } from "../AccountState";
import { mailAccountLabel } from "../mailbox/folders";

interface MailSenderProps {
  accounts: readonly MailAccount[];
  /**
   * May name an account that is not ready: it stays among the choices, while others in that state
   * are left out.
   */
  accountId: string;
  canChange: boolean;
  onChange: (accountId: string) => void;
}

/** The account that a mail is sent from. */
export function MailSender({ accounts, accountId, canChange, onChange }: MailSenderProps) {
  const t = useTranslate();
  // Undefined when no account has this id. The choice then gets an extra option with the same id,
  // so that its value still matches one, and the plain text stays empty.
  const account = accounts.find(({ id }) => id === accountId);
  return (
    <div className="mail-composer-row">
      <span className="mail-composer-label">{t("보내는 계정")}</span>
      {canChange ? (
        <ChoiceSelect
          className="mail-composer-sender"
          aria-label={t("보내는 계정 선택")}
          value={accountId}
          onChoose={onChange}
        >
          {!account && <option value={accountId}>{t("먼저 계정을 선택하세요")}</option>}
          {accounts
            .filter(({ id, status }) => status === "ready" || id === accountId)
            .map((one) => (
              <option key={one.id} value={one.id}>
                {mailAccountLabel(one, accounts)}
              </option>
            ))}
        </ChoiceSelect>
      ) : (
        <span className="mail-composer-sender">{account && mailAccountLabel(account, accounts)}</span>
      )}
      {account && account.status !== "ready" && <AccountState status={account.status} />}
    </div>
  );
}
