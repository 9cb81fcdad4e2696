/*
 * Shows one mail of a conversation as a card that folds. MailMessageCard keeps whether it is open
 * and draws the header; OpenMail is mounted only while it is open, and so asks for the body no
 * earlier. An unread mail that starts closed carries a SightMark that opens it when reached. A
 * second SightMark, drawn once the body is there, notes the mail as seen, so a mail that is still
 * loading or has failed is not noted by it.
 */
import "./MailMessageCard.css";
import { memo, useState } from "react";
import type { MailAddress, MailMessage } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { MailTime } from "../MailTime";
import { nameSenders } from "../name-senders";
import { MailAnswerButtons } from "../writing/MailAnswerButtons";
import { findNewSubject } from "./find-new-subject";
import { MailAttachments } from "./MailAttachments";
import { MailBody } from "./MailBody";
import { MailRecipients } from "./MailRecipients";
import { SightMark } from "./SightMark";
import { noteSeenMail } from "./thread";
import { useMailBody } from "./useMailBody";

interface MailMessageCardProps {
  message: MailMessage;
  /** What the whole conversation is called. */
  heading: string;
  /** The address of the account that has it. */
  ownEmail: string;
  /** Whether it begins open, as the newest does. Any other that is unread opens when it comes in sight. */
  expanded: boolean;
  /**
   * Both callbacks get the mail as an argument, so one stable function can serve all cards. A new
   * closure for each card and render would make the memo below useless.
   */
  onTrash: (message: MailMessage) => void;
  /** Absent where the assistant does not read mails. */
  onAi: ((message: MailMessage) => void) | undefined;
}

const listEmails = (addresses: readonly MailAddress[]) => addresses.map(({ email }) => email).join(", ");

/** One mail of a conversation. What it says is fetched once it is open. */
export const MailMessageCard = memo(function MailMessageCard({
  message,
  ownEmail,
  expanded,
  ...actions
}: MailMessageCardProps) {
  const t = useTranslate();
  // Takes only the first value of expanded; a later change of that prop neither opens nor closes
  // the card.
  const [isOpen, setOpen] = useState(expanded);
  // True only while the card is closed, since toggle clears it as it opens the card.
  const [opensInSight, setOpensInSight] = useState(!expanded && !message.read);
  const { id, from, date, snippet, subject } = message;
  const sender = nameSenders(from);
  // Compared without regard to case, as the same address may be written either way.
  const isOwn = from.some(({ email }) => email.toLowerCase() === ownEmail.toLowerCase());
  // Serves the header, the arrow, the snippet and the SightMark. Clearing opensInSight keeps a
  // mail that somebody has folded again from opening by itself.
  const toggle = () => {
    setOpen(!isOpen);
    setOpensInSight(false);
  };
  return (
    <article id={`mail-${id}`} className={isOwn ? "mail-card own" : "mail-card"}>
      <header className="mail-card-header">
        <PersonAvatar person={{ id: "", displayName: sender || "?" }} size="small" />
        <h3>
          <button type="button" aria-expanded={isOpen} onClick={toggle}>
            <strong>{sender || t("(발신자 없음)")}</strong>
            <small>{listEmails(from)}</small>
          </button>
        </h3>
        <MailTime date={date} />
        <IconButton
          icon={isOpen ? "chevron-up" : "chevron-down"}
          label={t(isOpen ? "메일 접기" : "메일 펼치기")}
          onClick={toggle}
        />
      </header>
      {opensInSight && <SightMark onSight={toggle} />}
      {isOpen ? (
        <OpenMail message={message} {...actions} />
      ) : (
        <button type="button" className="mail-card-snippet" onClick={toggle}>
          {snippet || subject}
        </button>
      )}
    </article>
  );
});

/**
 * The content of an open card. An error goes before the body and offers another try; without
 * either, the loading text shows. The buttons below do not wait for the body.
 */
function OpenMail({
  message,
  heading,
  onTrash,
  onAi,
}: Pick<MailMessageCardProps, "message" | "heading" | "onTrash" | "onAi">) {
  const t = useTranslate();
  const core = useCore();
  const { id, to, cc, subject, attachments } = message;
  const { body, error, retry } = useMailBody(id);
  // Shown only when there is something to show, as the toolbar already carries the subject of the
  // conversation.
  const newSubject = findNewSubject(subject, heading);
  return (
    <div className="mail-card-content">
      <MailRecipients to={to} cc={cc} />
      {newSubject && <p className="mail-card-subject">{newSubject}</p>}
      {error !== undefined ? (
        <Callout kind="danger" onRetry={() => void retry()}>
          {error}
        </Callout>
      ) : body ? (
        <>
          <SightMark onSight={() => noteSeenMail(core, id)} />
          <MailBody html={body.html} text={body.text ?? ""} subject={subject} />
          <MailAttachments id={id} attachments={attachments} />
        </>
      ) : (
        <Loading text={t("메일 본문을 가져오는 중…")} />
      )}
      <div className="mail-card-actions">
        {onAi && (
          <Button kind="quiet" small icon="sparkles" onClick={() => onAi(message)}>
            <span className="mail-card-action">{t("이 메일에 AI 사용")}</span>
          </Button>
        )}
        <MailAnswerButtons message={message} />
        <Button kind="quiet" small icon="trash" onClick={() => onTrash(message)}>
          <span className="mail-card-action">{t("이 메일 삭제")}</span>
        </Button>
      </div>
    </div>
  );
}
