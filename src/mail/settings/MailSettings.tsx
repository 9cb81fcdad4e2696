/*
 * Links mailboxes through Google or IMAP and lists those already linked, with a card for each.
 * Accounts and the IMAP form live in shared feature state, while the consent link, the open
 * question and load failures are local. Changes run through one action line under a named place;
 * after a success the accounts are loaded again and onChanged is called. The place also decides
 * where a failure shows: at the form, on a card or above everything. An effect follows the
 * accounts for as long as the component is mounted.
 */
import "./MailSettings.css";
import { useCallback, useEffect, useState } from "react";
import { mailApi } from "../../api/mail";
import { isGone } from "../../api/unanswered";
import type { ImapAccountRequest, MailAccount } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { beginWaiting } from "../../lib/waiting";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";
import { confirmDiscard } from "../../ui/unsaved-text";
import { useActionLine } from "../../ui/useActionLine";
import { followMailAccounts, loadMailAccounts } from "../accounts";
import { mailErrorText } from "../mail-error-text";
import { mailState } from "../mail-state";
import { connectImapAccount } from "./connect-imap-account";
import { type GoogleConsent, GoogleConsentLink } from "./GoogleConsentLink";
import { ImapAccountForm } from "./ImapAccountForm";
import { blankImapForm, linking, noteSentForm, proposeForm, writeForm } from "./imap-form";
import { MailAccountCard } from "./MailAccountCard";

interface MailSettingsProps {
  /** Welcomes somebody who has no account yet. */
  onboarding?: boolean;
  /** Called after every change. */
  onChanged?: () => void;
}

/**
 * Places in the action line that belong to no account. The Google one is missing from places
 * below, so its failures show above everything.
 */
const formPlace = "form";
const googlePlace = "google";

/** Links the person's mailboxes with the server, and looks after those that are linked. */
export function MailSettings({ onboarding = false, onChanged }: MailSettingsProps) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  // Undefined until a list has been loaded, which differs from an empty list: the former shows the
  // loading sign, the latter nothing.
  const accounts = useFeatureState(mailState, (state) => state.accounts);
  const googleAvailable = useFeatureState(mailState, (state) => state.googleAvailable);
  const form = useFeatureState(linking, (state) => state.form);
  const setForm = (next: ImapAccountRequest | undefined) => writeForm(core, next);
  const [linkedEmail, setLinkedEmail] = useState<string>();
  // Takes the success message away once the account that was just linked turns out to be in error.
  const hasFailed = accounts?.some(({ email, status }) => email === linkedEmail && status === "error");
  const [consent, setConsent] = useState<GoogleConsent>();
  const [leavingId, setLeavingId] = useState<string>();
  /** The form comes anew for every account that is to be linked once more, and so into sight. */
  const [formCount, setFormCount] = useState(0);

  // Remembers which list stood when loading failed. The text shows only while that same list
  // stands, compared by identity, so a new list ends it without any reset. If the first load
  // fails, both are undefined and the text shows.
  const [loadFailure, setLoadFailure] = useState<{ text: string; list: typeof accounts }>();
  // Stays the same function while core does, because the effect below depends on it and would
  // otherwise start following anew on every render. It reads the list at the moment of failure,
  // not the one of an older render.
  const tellLoadFailure = useCallback(
    (failure: unknown) =>
      setLoadFailure({
        text: mailErrorText(failure, core.language),
        list: mailState.get(core).accounts,
      }),
    [core],
  );
  // The next list that comes makes it good.
  const loadError = loadFailure?.list === accounts ? loadFailure?.text : undefined;

  // Whoever changes several accounts one after the other waits for none of them.
  const line = useActionLine(
    (_change: () => Promise<void>, place: string) => place,
    async (change) => {
      // If this throws, neither the reload nor onChanged runs.
      await change();
      // A failed reload is caught apart, so that a change which succeeded is not reported as
      // failed and onChanged still runs.
      await loadMailAccounts(core).catch(tellLoadFailure);
      onChanged?.();
    },
    (failure) => {
      // An account that was unlinked on another device goes here, too.
      if (isGone(failure)) loadMailAccounts(core).catch(() => {});
      // The text is returned in either case. If the reload takes the account's card away, its id
      // leaves places and the message moves above everything.
      return mailErrorText(failure, language);
    },
  );
  const { run, isBusy } = line;
  // A failure shows beside what was pressed, as long as that is there, or else above everything.
  const places = [form && formPlace, ...(accounts ?? []).map(({ id }) => id)];
  // Matches by prefix, because a part is appended to the account's id: for an account "a1", a
  // failure pressed as "a1sent" shows on the card of a1. Called without a place, it finds failures
  // that have no element to stand beside.
  const errorOf = (place?: string) =>
    line.errorOf((pressed) => places.find((one) => one && pressed.startsWith(one)) === place);
  const generalError = errorOf() ?? loadError;
  useEffect(() => followMailAccounts(core, tellLoadFailure), [core, tellLoadFailure]);

  const askGoogle = () =>
    run(async () => {
      // Begun before the request, so that it spans the whole wait for the address.
      const isStillWaiting = beginWaiting();
      const { url } = await mailApi.authorizeGoogle();
      // Asked when the answer is there. The link takes the focus only if this is true, so a late
      // answer does not pull the person away from something else.
      setConsent({ url, isAwaited: isStillWaiting() });
    }, googlePlace);
  /** Links an account once more, when the mail server lets nobody in. */
  const reconnect: Record<MailAccount["provider"], (account: MailAccount) => void> = {
    // The account is not passed on; the person chooses it on Google's page.
    google: () => void askGoogle(),
    imap: (account) => {
      // A form that already holds this address stays as it is, along with what was typed into it.
      if (form?.email !== account.email) {
        // The form counts as untouched if it equals the blank one or the proposal for any linked
        // account. Comparing the JSON texts looks at contents, but needs the keys in the same
        // order.
        const isUntouched = [blankImapForm, ...(accounts ?? []).map((one) => proposeForm(core, one))].some(
          (proposal) => JSON.stringify(proposal) === JSON.stringify(form),
        );
        // Declining ends here, before the count goes up, so the open form is neither replaced nor
        // mounted anew.
        if (form && !isUntouched && !confirmDiscard(t)) return;
        setForm(proposeForm(core, account));
      }
      // A new key mounts the form again, and the autoFocus of its address field then brings the
      // focus there, even if the form itself did not change.
      setFormCount(formCount + 1);
    },
  };
  const connectImap = async (written: ImapAccountRequest) => {
    await run(async () => {
      await connectImapAccount(written, accounts);
      // This and the next step happen only after a successful connection; a failure leaves the
      // form open with its error. The address is trimmed to match the account's, with which it is
      // compared above.
      noteSentForm(core, written);
      setLinkedEmail(written.email.trim());
    }, formPlace);
  };

  return (
    <section className="mail-settings" aria-label={t("메일함 연동")}>
      <header className="mail-settings-header">
        {onboarding && <Icon name="mail" size={32} />}
        <h3>{onboarding ? t("메일도 Pellora에서 함께") : t("메일함 연동")}</h3>
        <p>{t("여러 메일 계정을 연결하고, 답장과 전달을 대화처럼 이어가세요.")}</p>
        <p>{t("연결한 메일은 본인만 볼 수 있습니다. 팀을 바꿔도 유지됩니다.")}</p>
        <p>
          {t(
            "메일 날짜 기준 최대 365일 보관 · 메일함 용량 제한 없음. 기간이 지난 Pellora 사본만 정리하며 원본 메일은 삭제하지 않습니다.",
          )}
        </p>
      </header>
      {generalError && <Callout kind="danger">{generalError}</Callout>}
      {linkedEmail !== undefined && !hasFailed && (
        <Callout kind="success">
          {t("계정을 저장했습니다. 서버 연결과 최근 30일의 메일을 확인하고 있습니다.")}
        </Callout>
      )}
      <div>
        <div className="mail-settings-buttons">
          <Button
            icon="globe"
            disabled={isBusy(googlePlace) || !googleAvailable}
            onClick={() => {
              // Whoever has written nothing there has chosen otherwise.
              if (form === blankImapForm) setForm(undefined);
              void askGoogle();
            }}
          >
            {t("Google 계정 연결")}
          </Button>
          <Button
            kind={form ? "plain" : "primary"}
            icon="mail"
            disabled={isBusy(formPlace)}
            onClick={() => setForm(form ?? blankImapForm)}
          >
            {t("IMAP 계정 연결")}
          </Button>
        </div>
        {accounts && !googleAvailable && (
          <p className="mail-settings-note">{t("Google 연결은 시스템 관리자의 OAuth 설정이 필요합니다.")}</p>
        )}
      </div>
      {consent && <GoogleConsentLink key={consent.url} {...consent} />}
      {form && (
        <ImapAccountForm
          key={formCount}
          form={form}
          onChange={setForm}
          busy={isBusy(formPlace)}
          error={errorOf(formPlace)}
          onConnect={connectImap}
          onCancel={() => {
            setForm(undefined);
            // Without this, the error would move above everything as soon as the form is gone from
            // places.
            line.setError(undefined, formPlace);
          }}
        />
      )}
      {!accounts && !generalError && <Loading text={t("메일 계정을 불러오는 중…")} shape="people" />}
      {accounts && accounts.length > 0 && (
        <ul className="mail-settings-accounts">
          {accounts.map((account) => (
            <li key={account.id}>
              <MailAccountCard
                account={account}
                isBusy={(part = "") => isBusy(account.id + part)}
                error={errorOf(account.id)}
                run={(change, part = "") => run(change, account.id + part)}
                onReconnect={() => reconnect[account.provider](account)}
                isLeaving={account.id === leavingId}
                onLeavingChange={(isLeaving) =>
                  setLeavingId((now) => {
                    // Closing clears only this card's own id. If account A finishes its removal
                    // while the person is already being asked about B, the id is B's and that
                    // question stays open.
                    if (isLeaving) return account.id;
                    return now === account.id ? undefined : now;
                  })
                }
              />
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
