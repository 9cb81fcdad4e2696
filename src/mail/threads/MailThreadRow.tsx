/*
 * Draws one conversation of the mail list: a tick box, a star button, a wide button that opens it
 * and a button that marks it read or unread. The row keeps no state of its own; each press hands
 * the whole thread back to the parent, which has to pass changed props before the row looks
 * different. Since memo compares props by identity, a parent saves work only by passing the same
 * thread object and callbacks again. A leaving row locks its controls except the one that opens
 * it.
 */
import "./MailThreadRow.css";
import { memo } from "react";
import type { MailAction, MailThreadSummary } from "../../contracts/mail";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { MailTime } from "../MailTime";
import { nameSenders } from "../name-senders";

interface MailThreadRowProps {
  thread: MailThreadSummary;
  accountEmail: string;
  isTicked: boolean;
  /** Whether it is on its way out of the folder. */
  isLeaving: boolean;
  onOpen: (thread: MailThreadSummary) => void;
  onToggle: (thread: MailThreadSummary) => void;
  /**
   * The row itself asks for star, unstar, read and unread only.
   */
  onAct: (thread: MailThreadSummary, action: MailAction) => void;
}

/** One thread: who wrote, and below it about what. */
export const MailThreadRow = memo(function MailThreadRow({
  thread,
  accountEmail,
  isTicked,
  isLeaving,
  onOpen,
  onToggle,
  onAct,
}: MailThreadRowProps) {
  const t = useTranslate();
  const { starred, count, from, date, snippet, attachments } = thread;
  // A count, not a flag: one unread mail among five makes the whole row unread, and its last
  // button then asks for read.
  const isUnread = thread.unread !== 0;
  // An empty subject falls back as well, and the tick box takes its label from the same text.
  const subject = thread.subject || t("(제목 없음)");
  // Names what a press will do, not how the thread is now.
  const starLabel = t(starred ? "중요 표시 해제" : "중요 표시");
  // Each part brings its own leading space, as it is joined straight onto the class: both give
  // "mail-thread unread selected", neither gives "mail-thread".
  const state = `${isUnread ? " unread" : ""}${isTicked ? " selected" : ""}`;
  return (
    <div className={`mail-thread${state}`} aria-busy={isLeaving || undefined}>
      <label className="mail-thread-check">
        <input
          type="checkbox"
          aria-label={t(`${subject} 선택`, `Select ${subject}`)}
          checked={isTicked}
          disabled={isLeaving}
          onChange={() => onToggle(thread)}
        />
      </label>
      <button
        type="button"
        className="mail-thread-star"
        aria-label={starLabel}
        title={starLabel}
        aria-pressed={starred}
        disabled={isLeaving}
        onClick={() => onAct(thread, starred ? "unstar" : "star")}
      >
        <Icon name="star" filled={starred} />
      </button>
      <button type="button" className="mail-thread-open" onClick={() => onOpen(thread)}>
        <span className="mail-thread-line">
          <span className="mail-thread-dot" />
          <span className="visually-hidden">{t(isUnread ? "읽지 않은 메일" : "읽은 메일")}</span>
          <span className="mail-thread-sender">{nameSenders(from) || t("(발신자 없음)")}</span>
          {count > 1 && <span className="mail-thread-count">{count}</span>}
          <MailTime date={date} />
        </span>
        <span className="mail-thread-line">
          {attachments && <Icon name="paperclip" size={14} />}
          <span className="mail-thread-about">
            <span className="mail-thread-subject">{subject}</span>{" "}
            <span className="mail-thread-snippet">{snippet}</span>
          </span>
          <span className="mail-thread-account" title={accountEmail}>
            {accountEmail}
          </span>
        </span>
      </button>
      <IconButton
        className="mail-thread-read"
        icon={isUnread ? "check" : "unread"}
        label={t(isUnread ? "읽음으로 표시" : "읽지 않음으로 표시")}
        disabled={isLeaving}
        onClick={() => onAct(thread, isUnread ? "read" : "unread")}
      />
    </div>
  );
});
