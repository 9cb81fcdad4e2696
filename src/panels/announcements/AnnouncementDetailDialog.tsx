import "./AnnouncementDetailDialog.css";
import type { Announcement } from "../../contracts/announcements";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatFileSize } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";

interface AnnouncementDetailDialogProps {
  banner: Announcement;
  onClose: () => void;
}

/** An announcement in full, with its files. */
export function AnnouncementDetailDialog({ banner, onClose }: AnnouncementDetailDialogProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { title, text, attachments } = banner;
  return (
    <Dialog
      escape="own"
      size="small"
      focusesClose
      mark={<Icon name="info" />}
      eyebrow={t("전사 공지")}
      title={title}
      footer={
        <Button kind="primary" onClick={onClose}>
          {t("확인")}
        </Button>
      }
      onClose={onClose}
    >
      <div className="announcement-text">
        <MarkdownMessageWithFallback text={text} showImagePreviews={false} />
      </div>
      {attachments.length > 0 && (
        <section className="announcement-files" aria-label={t("첨부 파일")}>
          <h3>
            <Icon name="paperclip" size={16} />
            {t("첨부 파일")} {attachments.length}
          </h3>
          <ul>
            {attachments.map(({ id, url, fileName, sizeBytes }) => (
              <li key={id}>
                <a href={url} download={fileName}>
                  <Icon name="file" />
                  <span className="announcement-file-name">{fileName}</span>
                  <span className="announcement-file-size">{formatFileSize(sizeBytes, language)}</span>
                  <Icon name="download" size={16} />
                </a>
              </li>
            ))}
          </ul>
        </section>
      )}
    </Dialog>
  );
}
