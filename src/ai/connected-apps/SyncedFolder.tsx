/*
 * Draws one synced root of a connector as a list row: its name, a line of details, the last error
 * code if there is one, and two buttons. It holds no state and calls no server; the parent passes
 * `busy` and both handlers, and `busy` disables the two buttons together.
 */
import type { ConnectorSyncRoot } from "../../contracts/ai/connectors";
import { countOf } from "../../language/count-of";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { IconButton } from "../../ui/IconButton";

/**
 * Being a `Record` over the status type, this fails to compile when the contract gains a status
 * without a label.
 */
const statusLabels: Readonly<Record<ConnectorSyncRoot["status"], KnownText>> = {
  queued: "대기",
  syncing: "동기화 중",
  ready: "동기화됨",
  error: "재시도 중",
  reauthorization_required: "재연결 필요",
};

interface SyncedFolderProps {
  root: ConnectorSyncRoot;
  isMail: boolean;
  busy: boolean;
  onSynchronize: () => void;
  onRemove: () => void;
}

export function SyncedFolder({ root, isMail, busy, onSynchronize, onRemove }: SyncedFolderProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { name, status, documentCount, windowDays, lastErrorCode } = root;
  const count = numberFormat(language).format(documentCount);
  // For mail with status "ready", 1234 documents and a window of 30 days, the English line has
  // "Ready", the mail count and "Last 30 days". A `windowDays` of null leaves the last part out.
  const details = [
    t(statusLabels[status]),
    isMail
      ? t(`${count} 개 메일`, countOf(documentCount, "mail"))
      : t(`${count} 개 문서`, countOf(documentCount, "document")),
    ...(windowDays === null ? [] : [t(`최근 ${windowDays}일`, `Last ${windowDays} days`)]),
  ];
  return (
    <li className="ai-app-folder">
      <div>
        <strong>{name}</strong>
        <small>{details.join(" · ")}</small>
        {lastErrorCode && <small className="ai-app-folder-error">{lastErrorCode}</small>}
      </div>
      <IconButton icon="refresh" label={t("지금 동기화")} disabled={busy} onClick={onSynchronize} />
      <IconButton icon="trash" label={t("삭제", "Delete")} disabled={busy} onClick={onRemove} />
    </li>
  );
}
