/*
 * Lists an announcement's attachments with their sizes and offers to remove them or choose more
 * files. It sends nothing itself: chosen files and removals go to the parent, which returns the
 * new list and says through `busy` when work is going on.
 */
import "./AnnouncementAttachments.css";
import { type AnnouncementAttachment, maxAnnouncementAttachments } from "../../../contracts/announcements";
import { useSlice } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { FileChooser } from "../../../ui/FileChooser";
import { Icon } from "../../../ui/Icon";
import { IconButton } from "../../../ui/IconButton";
import { formatByteSize } from "../../frame/console-texts";

interface AnnouncementAttachmentsProps {
  attachments: readonly AnnouncementAttachment[];
  /**
   * Holds back removing as well as attaching, so that no second change starts while one is
   * running.
   */
  busy: boolean;
  /** Why nothing can be attached at the moment. */
  obstacle?: string | undefined;
  /**
   * Receives all the files chosen, even if they are more than there is room for. The caller has to
   * cut the list.
   */
  onAttach: (files: readonly File[]) => void;
  onRemove: (attachmentId: string) => void;
}

export function AnnouncementAttachments({
  attachments,
  busy,
  obstacle,
  onAttach,
  onRemove,
}: AnnouncementAttachmentsProps) {
  const t = useTranslate();
  // Read from the app's bootstrap data and only shown as a hint below; no file is measured here.
  const maxFileSizeMb = useSlice(({ team }) => team.bootstrap.filePolicy.maxFileSizeMb);
  // How many more may be attached: were the maximum 10, 8 attachments would leave 2. At 0 the
  // button is disabled. An obstacle disables it too, but files can still be removed.
  const room = maxAnnouncementAttachments - attachments.length;
  return (
    <section className="announcement-attachments" aria-label={t("첨부 파일")}>
      <h3>
        {t("첨부 파일")} {attachments.length}/{maxAnnouncementAttachments}
      </h3>
      {attachments.length === 0 && <p>{t("등록된 첨부 파일이 없습니다.")}</p>}
      <ul>
        {attachments.map(({ id, fileName, sizeBytes }) => (
          <li key={id}>
            <Icon name="file" />
            <span>{fileName}</span>
            <small>{formatByteSize(sizeBytes)}</small>
            <IconButton
              icon="trash"
              label={t(`${fileName} 삭제`, `Remove ${fileName}`)}
              disabled={busy}
              onClick={() => onRemove(id)}
            />
          </li>
        ))}
      </ul>
      <FileChooser multiple onChoose={onAttach}>
        {(open) => (
          <ActionButton
            icon="paperclip"
            busy={busy}
            busyLabel={t("처리 중…")}
            disabled={room === 0 || obstacle !== undefined}
            onClick={open}
          >
            {t("파일 첨부")}
          </ActionButton>
        )}
      </FileChooser>
      <p>
        {t(
          `파일당 최대 ${maxFileSizeMb} MB · 최대 ${maxAnnouncementAttachments}개`,
          `Up to ${maxFileSizeMb} MB per file · ${maxAnnouncementAttachments} files at most`,
        )}
      </p>
      {obstacle && <p>{obstacle}</p>}
    </section>
  );
}
