/*
 * Lets somebody tick the loaded threads and change them together. The bar above the list offers
 * the actions that suit the open folder, and the notes below it offer a folder or label to file
 * under. Both end in changeTicked, which empties the selection at once, waits for changeThreads
 * and brings the selection back after a failure. The ticks live in the mailbox state as a set of
 * thread keys, shared with the list of threads. Filing needs one account for all ticked threads,
 * since folders belong to an account.
 */
import "./MailBulkActions.css";
import { useId, useState } from "react";
import {
  filesUnderLabels,
  type MailAccount,
  type MailAction,
  type MailThreadSummary,
} from "../../contracts/mail";
import { useCore } from "../../core/context";
import type { Core } from "../../core/core";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import type { IconName } from "../../ui/Icon";
import { mailFolderName } from "../mailbox/folders";
import { threadKey } from "../mailbox/list";
import { mailbox } from "../mailbox/mailbox";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { changeThreads, threadChanges } from "./change-threads";

/**
 * Gives seven actions in the order of their buttons. The last two places depend on the folder: in
 * the trash "restore" stands where "trash" stands elsewhere, and in spam "not-spam" replaces
 * "spam". The action also serves as the React key, so it must not occur twice in one list.
 */
function listActions(folder: string): [MailAction, KnownText, IconName][] {
  return [
    ["read", "읽음", "check"],
    ["unread", "읽지 않음", "unread"],
    ["star", "중요 표시", "star"],
    ["unstar", "중요 해제", "star"],
    ["archive", "보관", "archive"],
    folder === "trash" ? ["restore", "복원", "reply"] : ["trash", "삭제", "trash"],
    folder === "spam" ? ["not-spam", "스팸 해제", "mail"] : ["spam", "스팸 처리", "shield"],
  ];
}

interface TickedThreads {
  ticked: readonly MailThreadSummary[];
}

/** The account that all of the threads belong to. */
function useCommonAccount(threads: readonly MailThreadSummary[]): MailAccount | undefined {
  // With nothing ticked this is undefined and the check below passes vacuously, but no account has
  // such an id, so the result is still undefined. Threads of the accounts a, a and b fail the
  // check and give undefined too.
  const first = threads[0]?.accountId;
  const isCommon = threads.every(({ accountId }) => accountId === first);
  return useMailAccounts().find(({ id }) => isCommon && id === first);
}

/**
 * Changes the ticked threads, which are ticked no longer: whoever ticks others while the mail server works means those alone.
 * What has failed is ticked again unless they have.
 */
async function changeTicked(
  core: Core,
  ticked: readonly MailThreadSummary[],
  action: MailAction,
  target?: string,
): Promise<void> {
  // Remembered before the wait, to tell afterwards whether the same list is still open.
  const { choice } = mailbox.get(core);
  // Has to happen before the wait. Emptied afterwards, the selection would also lose what was
  // ticked in the meantime.
  mailbox.patch(core, { ticked: new Set() });
  if (await changeThreads(core, ticked, action, target)) return;
  // Read afresh, since the state may have changed while the change was under way.
  const now = mailbox.get(core);
  // Both conditions protect a newer intention: another list may be open by now, or other threads
  // may be ticked. In either case the failed ones stay unticked.
  if (now.choice === choice && now.ticked.size === 0) {
    const tickedAgain = new Set(ticked.map(threadKey));
    // The same set object goes into both fields. The list of threads compares them by identity to
    // recognise a selection that was restored and not touched since, so two equal copies would not
    // do.
    mailbox.patch(core, { ticked: tickedAgain, tickedAgain });
  }
}

/** Ticks all threads, and changes all mails of the ticked ones. It is as high whether or not there are any. */
export function MailBulkActions({ ticked }: TickedThreads) {
  const t = useTranslate();
  const core = useCore();
  const captionId = useId();
  const folder = useFeatureState(mailbox, ({ choice }) => choice.folder);
  // The list is undefined until it has been loaded. It then counts as empty here, which disables
  // the checkbox.
  const threads = useFeatureState(mailbox, (state) => state.threads) ?? [];
  const isWorking = useFeatureState(threadChanges, ({ byThread }) => byThread.size > 0);
  // With 2 of 5 threads ticked the box shows the state in between, with 5 of 5 it is checked, and
  // with none it is neither.
  const isPartial = ticked.length > 0 && ticked.length < threads.length;
  // Replaces the whole selection. The checkbox passes either all loaded threads or an empty list,
  // so threads that have not been loaded are not included.
  const tick = (rows: readonly MailThreadSummary[]) =>
    mailbox.patch(core, { ticked: new Set(rows.map(threadKey)) });
  return (
    <section className="mail-bulk" aria-label={t("메일 목록 작업")} aria-busy={isWorking}>
      <label className="mail-bulk-all" title={t("불러온 대화 전체 선택")}>
        <input
          ref={(box) => {
            // React has no prop for this state, so it is set on the element. The callback is a new
            // function on each render, which makes React call it again and keeps the box up to
            // date. It gets null on removal, hence the check.
            if (box) box.indeterminate = isPartial;
          }}
          type="checkbox"
          aria-label={t("불러온 대화 전체 선택")}
          aria-describedby={captionId}
          checked={threads.length > 0 && ticked.length === threads.length}
          disabled={threads.length === 0}
          onChange={({ target }) => tick(target.checked ? threads : [])}
        />
        <span id={captionId} className={ticked.length > 0 ? undefined : "visually-hidden"}>
          {ticked.length > 0
            ? t(`${ticked.length}개 대화 선택`, `${ticked.length} selected`)
            : t("전체 선택")}
        </span>
      </label>
      {ticked.length > 0 && (
        <div className="mail-bulk-actions">
          {listActions(folder).map(([action, label, icon]) => (
            <Button
              key={action}
              kind="quiet"
              small
              icon={icon}
              filled={action === "star"}
              title={t(label)}
              onClick={() => void changeTicked(core, ticked, action)}
            >
              <span>{t(label)}</span>
            </Button>
          ))}
        </div>
      )}
    </section>
  );
}

/** Files the ticked threads, and says what the changes apply to: below the list, where there is room on any screen. */
export function MailBulkNotes({ ticked }: TickedThreads) {
  const t = useTranslate();
  const core = useCore();
  // Undefined as soon as the ticked threads come from more than one account; a hint then takes the
  // place of the folder choice.
  const account = useCommonAccount(ticked);
  return (
    <div className="mail-bulk-notes">
      {account ? (
        <Destination
          key={account.id}
          account={account}
          onChoose={(action, target) => void changeTicked(core, ticked, action, target)}
        />
      ) : (
        <p>{t("폴더·라벨 작업은 같은 계정의 메일을 선택해 주세요.")}</p>
      )}
      <p>{t("선택한 대화의 모든 메일에 적용됩니다. 삭제한 메일은 휴지통에서 복원할 수 있습니다.")}</p>
    </div>
  );
}

interface DestinationProps {
  account: MailAccount;
  onChoose: (action: MailAction, target: string) => void;
}

function Destination({ account, onChoose }: DestinationProps) {
  const t = useTranslate();
  // Belongs to one account: the caller uses the account id as key, so ticking threads of another
  // account starts with a fresh choice.
  const [chosen, setChosen] = useState("");
  const hasLabels = filesUnderLabels[account.provider];
  // Where the provider files under labels, the choice is limited to custom ones; elsewhere any
  // selectable folder will do. The button stays disabled unless the chosen id is among these, so a
  // folder that disappears after being chosen can't be sent.
  const offered = account.folders.filter(
    ({ selectable, kind }) => selectable && (!hasLabels || kind === "custom"),
  );
  return (
    <div className="mail-bulk-destination">
      <select
        aria-label={t(hasLabels ? "추가할 라벨" : "이동할 폴더")}
        value={chosen}
        onChange={({ target }) => setChosen(target.value)}
      >
        <option value="">{t(hasLabels ? "라벨 선택" : "폴더 선택")}</option>
        {offered.map((folder) => (
          <option key={folder.id} value={folder.id}>
            {mailFolderName(folder, account)}
          </option>
        ))}
      </select>
      <Button
        small
        disabled={!offered.some(({ id }) => id === chosen)}
        onClick={() => onChoose(hasLabels ? "add-labels" : "move", chosen)}
      >
        {t(hasLabels ? "라벨 추가" : "폴더 이동")}
      </Button>
    </div>
  );
}
