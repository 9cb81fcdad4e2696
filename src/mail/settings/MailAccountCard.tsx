/*
 * Shows one linked account and offers its changes: notifications, folder roles, reconnecting,
 * syncing, pausing and unlinking. The card keeps no state; the account, the busy flags, the error
 * and the open question all come from the parent. Changes of the account go through run, which the
 * parent ties to this account, and the card shows the outcome when new props arrive. Unlinking
 * takes two steps: the first button only opens the question, and the second one removes.
 */
import "./MailAccountCard.css";
import { mailApi } from "../../api/mail";
import { removeOnce } from "../../api/unanswered";
import type { MailAccount, MailAccountUpdate } from "../../contracts/mail";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { AccountState } from "../AccountState";
import { askTwice } from "../ask-twice";
import { mailProviders } from "../providers";
import { MailFolderRoles } from "./MailFolderRoles";

/** Whether an account is no longer linked. */
async function isUnlinked(id: string): Promise<boolean> {
  // Asks the server afresh, because a list loaded before the removal would still name the account.
  const { accounts } = await mailApi.accounts();
  // An empty list gives true, since every holds when there is nothing to test: with no accounts
  // left, this one has gone too.
  return accounts.every((account) => account.id !== id);
}

interface MailAccountCardProps {
  account: MailAccount;
  /** Whether a change of it, or of a part that is changed by itself, is on its way or waits for its turn. */
  isBusy: (part?: string) => boolean;
  /** What the last change failed with. */
  error: string | undefined;
  /**
   * The part gives a change a place of its own beside the account's. Mapping the sent folder runs
   * under "sent", while the other changes on the card run without a part.
   */
  run: (change: () => Promise<void>, part?: string) => Promise<void>;
  /** Links it once more, which keeps its mails and drafts. */
  onReconnect: () => void;
  /** Whether the person is being asked if the account should really go. */
  isLeaving: boolean;
  /**
   * True opens the question and false closes it. The parent keeps a single id for this, so at most
   * one card asks at a time.
   */
  onLeavingChange: (isLeaving: boolean) => void;
}

/** One linked mailbox: how it stands, and what can be done with it. */
export function MailAccountCard({
  account,
  isBusy,
  error,
  run,
  onReconnect,
  isLeaving,
  onLeavingChange,
}: MailAccountCardProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { id, provider, name, email, status, notifications, folders } = account;
  // The button sends the opposite of this: a paused account sends paused: false. Any other status,
  // "error" included, counts as not paused and so offers to pause.
  const isPaused = status === "paused";
  // Asked without a part, so for the account's own place; MailFolderRoles gets the function itself
  // and asks again for each folder kind.
  const busy = isBusy();
  // Sends only the setting that was pressed, such as { paused: true }. The checkbox takes its tick
  // from the account, so it follows the props and not the press.
  const update = (change: MailAccountUpdate) => run(() => askTwice(() => mailApi.updateAccount(id, change)));
  return (
    <section className="mail-account-card" aria-label={email}>
      <div className="mail-account-card-head">
        <Icon name={mailProviders[provider].icon} size={20} />
        <div className="mail-account-card-names">
          <strong>{name}</strong>
          {name !== email && <small>{email}</small>}
        </div>
        <AccountState status={status} />
      </div>
      {account.error && (
        <p className="mail-account-card-error">{translateMessage(language, account.error)}</p>
      )}
      <label className="mail-account-card-option">
        <input
          type="checkbox"
          checked={notifications}
          disabled={busy}
          onChange={({ target }) => update({ notifications: target.checked })}
        />
        {t("새 메일 알림")}
      </label>
      {mailProviders[provider].hasFolderRoles && folders.length > 0 && (
        <MailFolderRoles
          folders={folders}
          isBusy={isBusy}
          onMap={(folderKind, folder) =>
            run(
              () =>
                askTwice(() => mailApi.folder({ accountId: id, action: "map", kind: folderKind, folder })),
              folderKind,
            )
          }
        />
      )}
      <div className="mail-account-card-actions">
        {status === "error" && (
          <Button kind="quiet" small icon="key" disabled={busy} onClick={onReconnect}>
            {t("다시 연결")}
          </Button>
        )}
        <Button
          kind="quiet"
          small
          icon="refresh"
          disabled={busy}
          onClick={() => run(() => askTwice(() => mailApi.sync(id)))}
        >
          {t("새로고침")}
        </Button>
        <Button kind="quiet" small disabled={busy} onClick={() => update({ paused: !isPaused })}>
          {isPaused ? t("동기화 재개") : t("동기화 중지")}
        </Button>
        <Button
          className="mail-account-card-leave"
          kind="quiet"
          small
          disabled={busy}
          onClick={() => onLeavingChange(true)}
        >
          {t("연결 해제")}
        </Button>
      </div>
      {error && <Callout kind="danger">{error}</Callout>}
      {isLeaving && (
        <Callout kind="danger">
          <p>
            {t("Pellora에 저장된 이 계정의 초안·메일 사본을 지웁니다. 원래 메일 서버의 메일은 유지됩니다.")}
          </p>
          <div className="mail-account-card-confirm">
            <Button small autoFocus onClick={() => onLeavingChange(false)}>
              {t("취소")}
            </Button>
            <Button
              kind="danger"
              small
              disabled={busy}
              onClick={() =>
                run(async () => {
                  // The second function lets removeOnce find out from the server whether the
                  // account has already gone.
                  await removeOnce(
                    () => mailApi.disconnect(id),
                    () => isUnlinked(id),
                  );
                  // Reached only when the removal succeeded. If it throws, the question stays
                  // open, so the person can press again or cancel.
                  onLeavingChange(false);
                })
              }
            >
              {t("연결 해제 및 사본 삭제")}
            </Button>
          </div>
        </Callout>
      )}
    </section>
  );
}
