/*
 * Offers one mail attachment as a link whose click first has the server fetch the file and only
 * then saves it. The click runs prepare, which asks again and again through prepareAttachment
 * until the server is ready, time runs out or a question fails. An AbortController in a ref marks
 * the running preparation, keeps a second one from starting and ends the waiting when the link
 * goes away.
 */
import { pause } from "../../lib/pause";
import "./MailAttachmentLink.css";
import { useEffect, useRef, useState } from "react";
import { mailApi } from "../../api/mail";
import { isUnanswered } from "../../api/unanswered";
import type { MailAttachment } from "../../contracts/mail";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { saveFile } from "../../lib/save-file";
import { Icon } from "../../ui/Icon";
import { mailErrorText } from "../mail-error-text";

const pauseMs = 2000;
const maxAttempts = 60;

/** Waits until the server has fetched the file; false when that takes too long. */
async function prepareAttachment(messageId: string, id: string, signal: AbortSignal): Promise<boolean> {
  // Only the first question passes true, and only its failure always ends the waiting; later ones
  // may go unanswered.
  for (let attempt = 1; ; attempt++) {
    try {
      if (await mailApi.attachmentReady(messageId, id, attempt === 1, signal)) return true;
    } catch (failure) {
      // The server goes on fetching it, whatever becomes of one question.
      if (attempt === 1 || !isUnanswered(failure)) throw failure;
    }
    // Checked before the pause, so 60 questions have 59 pauses of 2 seconds between them: about
    // 118 seconds, plus the time of the requests.
    if (attempt === maxAttempts) return false;
    await pause(pauseMs);
    // The pause does not know the signal, so an abort during it takes effect here, before another
    // question is sent.
    signal.throwIfAborted();
  }
}

interface MailAttachmentLinkProps {
  messageId: string;
  attachment: MailAttachment;
}

/** A file that came with a mail. The server fetches it when somebody wants it, and then it is downloaded. */
export function MailAttachmentLink({ messageId, attachment: { id, name, size } }: MailAttachmentLinkProps) {
  const t = useTranslate();
  const language = useLanguage();
  const [isPreparing, setPreparing] = useState(false);
  const [error, setError] = useState<string>();
  const preparation = useRef<AbortController>(undefined);
  useEffect(() => () => preparation.current?.abort(), []);
  const href = `/api/v1/mail/messages/${messageId}/attachments/${encodeURIComponent(id)}`;

  const prepare = async () => {
    // The ref changes at once, while isPreparing changes with the next render, and aria-disabled
    // does not stop clicks on a link.
    if (preparation.current) return;
    const current = new AbortController();
    preparation.current = current;
    setPreparing(true);
    setError(undefined);
    try {
      if (await prepareAttachment(messageId, id, current.signal)) saveFile(href, name);
      else setError(t("첨부파일 준비가 지연되고 있습니다. 다시 눌러 주세요."));
    } catch (failure) {
      // Only unmounting aborts, and then nobody is left to read the error.
      if (!current.signal.aborted) setError(mailErrorText(failure, language));
    }
    preparation.current = undefined;
    setPreparing(false);
  };
  // Rounded up and at least 1: 0 bytes show as 1 KB, 1025 bytes as 2 KB.
  const kilobytes = numberFormat(language).format(Math.max(1, Math.ceil(size / 1024)));
  return (
    <div className="mail-attachment">
      <a
        href={href}
        download={name}
        aria-disabled={isPreparing}
        onClick={(event) => {
          // The browser would follow the href at once, before the server has the file.
          event.preventDefault();
          void prepare();
        }}
      >
        <Icon name="file" />
        <span className="mail-attachment-name">
          <span>{name}</span>
          <small>{isPreparing ? t("첨부파일 준비 중…") : `${kilobytes} KB`}</small>
        </span>
        <Icon name="download" size={16} />
      </a>
      {error !== undefined && <p role="alert">{error}</p>}
    </div>
  );
}
