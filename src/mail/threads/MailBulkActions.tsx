import "./MailBulkActions.css";
import { useId, useState } from "react";
import {
  filesUnderLabels,
  type MailAccount,
  type MailAction,
  type MailThreadSummary,
} from "../../contracts/mail";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { mailbox } from "../mailbox/mailbox";
import { useMailAccounts } from "../mailbox/useMailAccounts";

function listActions(folder: string): [MailAction, KnownText][] {
  return [
    ["read", "읽음"],
    ["unread", "읽지 않음"],
    ["star", "중요 표시"],
    ["unstar", "중요 해제"],
    ["archive", "보관"],
    folder === "trash" ? ["restore", "복원"] : ["trash", "삭제"],
    folder === "spam" ? ["not-spam", "스팸 해제"] : ["spam", "스팸 처리"],
  ];
}

interface MailBulkActionsProps {
  threads: readonly MailThreadSummary[];
  selected: readonly MailThreadSummary[];
  busy: boolean;
  onSelectAll: (isWanted: boolean) => void;
  onAct: (action: MailAction, target?: string) => void;
}

/** Selects threads, and changes all mails of the selected ones. */
export function MailBulkActions({ threads, selected, busy, onSelectAll, onAct }: MailBulkActionsProps) {
  const t = useTranslate();
  const captionId = useId();
  const folder = useFeatureState(mailbox, ({ choice }) => choice.folder);
  const accounts = useMailAccounts();
  const first = selected[0]?.accountId;
  const common = selected.every(({ accountId }) => accountId === first) ? first : undefined;
  const account = accounts.find(({ id }) => id === common);
  const isPartial = selected.length > 0 && selected.length < threads.length;
  return (
    <section className="mail-bulk" aria-label={t("메일 목록 작업")} aria-busy={busy}>
      <div className="mail-bulk-line">
        <label className="mail-bulk-all">
          <input
            ref={(box) => {
              if (box) box.indeterminate = isPartial;
            }}
            type="checkbox"
            aria-label={t("불러온 대화 전체 선택")}
            aria-describedby={captionId}
            checked={threads.length > 0 && selected.length === threads.length}
            disabled={busy || threads.length === 0}
            onChange={({ target }) => onSelectAll(target.checked)}
          />
          <span id={captionId}>
            {selected.length > 0
              ? t(`${selected.length}개 대화 선택`, `${selected.length} selected`)
              : t("전체 선택")}
          </span>
        </label>
        {selected.length > 0 &&
          listActions(folder).map(([action, label]) => (
            <Button key={action} kind="quiet" small disabled={busy} onClick={() => onAct(action)}>
              {t(label)}
            </Button>
          ))}
        <span role="status" className="mail-bulk-status">
          {busy && t("메일 작업을 처리하고 있습니다…")}
        </span>
        <span className="mail-bulk-count">
          {t(`불러온 대화 ${threads.length}개`, `${countOf(threads.length, "conversation")} loaded`)}
        </span>
      </div>
      {selected.length > 0 && (
        <div className="mail-bulk-line">
          {account ? (
            <Destination key={account.id} account={account} busy={busy} onAct={onAct} />
          ) : (
            <p>{t("폴더·라벨 작업은 같은 계정의 메일을 선택해 주세요.")}</p>
          )}
          <p>{t("선택한 대화의 모든 메일에 적용됩니다. 삭제한 메일은 휴지통에서 복원할 수 있습니다.")}</p>
        </div>
      )}
    </section>
  );
}

interface DestinationProps extends Pick<MailBulkActionsProps, "busy" | "onAct"> {
  account: MailAccount;
}

function Destination({ account, busy, onAct }: DestinationProps) {
  const t = useTranslate();
  const [chosen, setChosen] = useState("");
  const hasLabels = filesUnderLabels[account.provider];
  const offered = account.folders.filter(
    ({ selectable, kind }) => selectable && (!hasLabels || kind === "custom"),
  );
  return (
    <>
      <select
        aria-label={t(hasLabels ? "추가할 라벨" : "이동할 폴더")}
        value={chosen}
        disabled={busy}
        onChange={({ target }) => setChosen(target.value)}
      >
        <option value="">{t(hasLabels ? "라벨 선택" : "폴더 선택")}</option>
        {offered.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </select>
      <Button
        small
        disabled={busy || !offered.some(({ id }) => id === chosen)}
        onClick={() => onAct(hasLabels ? "add-labels" : "move", chosen)}
      >
        {t(hasLabels ? "라벨 추가" : "폴더 이동")}
      </Button>
    </>
  );
}
