/*
 * Draws a message that is still being sent with the same frame as a sent one: the person's own
 * picture or a gutter time, then the text and the files by name and size. The wording of the
 * status is worked out once and shown in a place that depends on whether the card leads its group
 * and whether sending has stopped. A stopped card also gets the button that hands the message to
 * takeBackMessage.
 */
import "./PendingMessageCard.css";
import { memo } from "react";
import { toShownName } from "../../contracts/fields";
import { useCore, useSlice } from "../../core/context";
import { hasStopped, type PendingMessage } from "../../core/sending/pending-messages";
import type { Translate } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { dateTimeFormat, formatFileSize } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { takeBackMessage } from "../composer/take-back-message";
import { AuthorPicture } from "./AuthorPicture";
import { toGutterTime } from "./gutter-time";
import { useMessageSettings } from "./MessageSettings";

/**
 * There is no default on purpose of the types: each status returns, so under strict checks a
 * status added to the union without a case here fails to compile.
 */
function describeStatus({ status, completedUploads, files }: PendingMessage, t: Translate): string {
  switch (status) {
    case "queued":
      return t("전송 대기 중");
    case "uploading":
      // With one of three files done this ends in "1/3".
      return `${t("파일 업로드 중")} ${completedUploads}/${files.length}`;
    case "sending":
      return t("메시지 전송 중");
    case "cancelled":
      return t("전송 취소");
    case "failed":
      return t("전송 실패");
  }
}

/** A message on its way, in the place where it will stand. One that was not sent waits there to be taken back. */
export const PendingMessageCard = memo(function PendingMessageCard({
  message,
  lead,
}: {
  message: PendingMessage;
  lead: boolean;
}) {
  const t = useTranslate();
  const { clock } = useMessageSettings();
  const language = useLanguage();
  const core = useCore();
  // The author is the signed-in person, whose name and picture come from the team's data and not
  // from the pending message.
  const user = useSlice(({ team }) => team.bootstrap.user);
  const { status, text, files, createdAt } = message;
  const isUnsent = hasStopped(message);
  // A lead shows this beside the name. A card that follows keeps it for screen readers while
  // sending goes on, and shows it in the end row once it has stopped. The key below makes a new
  // element for each status, so a failure comes in as a fresh alert.
  const statusText = describeStatus(message, t);
  // Nothing else says so while the card is in sight.
  const statusLine = (
    <span
      key={status}
      className="pending-message-card-status"
      role={status === "failed" ? "alert" : undefined}
    >
      {statusText}
    </span>
  );
  // The text is drawn as typed, without Markdown. In the end row a given reason takes precedence;
  // the hint to check the uploads appears only for a failed message that has files and no reason.
  return (
    <article
      className={`message ${lead ? "lead " : ""}outgoing-pending ${status}`}
      aria-label={t("전송 중인 메시지")}
    >
      {lead ? (
        <AuthorPicture author={{ ...user, kind: "human" }} />
      ) : (
        <span className="message-gutter">
          {toGutterTime(dateTimeFormat("time", clock).format(createdAt))}
        </span>
      )}
      <div className="message-content">
        {lead && (
          <div className="message-meta">
            <span className="message-author">{user.displayName}</span>
            {statusLine}
          </div>
        )}
        {text && <p className="pending-message-card-text">{text}</p>}
        {files.map(({ name, size }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the files of a message never change, and two may share a name
          <div key={index} className="pending-message-card-file">
            <Icon name="file-text" size={16} />
            <span className="pending-message-card-file-name">{toShownName(name)}</span>
            <span>{formatFileSize(size, language)}</span>
          </div>
        ))}
        {!lead && !isUnsent && <span className="visually-hidden">{statusText}</span>}
        {isUnsent && (
          <div className="pending-message-card-end">
            {!lead && statusLine}
            {message.reason !== undefined && <span>{message.reason}</span>}
            {status === "failed" && message.reason === undefined && files.length > 0 && (
              <span>{t("파일 업로드 상태를 확인해 주세요.")}</span>
            )}
            <Button small onClick={() => takeBackMessage(core, message)}>
              {t("닫기")}
            </Button>
          </div>
        )}
      </div>
    </article>
  );
});
