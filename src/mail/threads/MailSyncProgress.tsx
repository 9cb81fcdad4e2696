/*
 * Reports how many mail bodies are saved for the shown accounts that are not complete yet, and
 * disappears once there are none. Each such account gets one line from its contentSync counts,
 * followed by a note on what the search can find so far.
 */
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { mailAccountName } from "../mailbox/folders";
import { useShownMailAccounts } from "../mailbox/useMailAccounts";

/** How far the server is with copying the mails, as long as the search does not find all of them. */
export function MailSyncProgress() {
  const t = useTranslate();
  const language = useLanguage();
  // Also leaves out accounts with nothing to save, as 0 is not less than 0. With 40 of 100 saved
  // an account is listed, with 100 of 100 it is not, and its failed count goes with it.
  const accounts = useShownMailAccounts().filter(({ contentSync: { saved, total } }) => saved < total);
  const count = (value: number) => numberFormat(language).format(value);
  if (accounts.length === 0) return null;
  return (
    <div className="mail-sync-progress">
      {accounts.map((account) => {
        const { saved, total, failed } = account.contentSync;
        return (
          <p key={account.id}>
            {mailAccountName(account)}
            {t(
              `: 본문 저장 ${count(saved)} / ${count(total)}통`,
              `: ${count(saved)} / ${count(total)} mails saved`,
            )}
            {failed > 0 && t(` · 재시도 대기 ${count(failed)}통`, ` · ${count(failed)} to be tried again`)}
            {account.status === "paused" && t(" · 동기화 중지됨")}
          </p>
        );
      })}
      <p>{t("저장된 본문부터 검색할 수 있습니다. 동기화가 켜진 계정의 본문을 자동으로 가져옵니다.")}</p>
    </div>
  );
}
