/*
 * Shows one announcement in a dialog, looked up by id on the site's board, so a change to it there
 * shows while the dialog is open. It closes itself once the board no longer holds that id. On its
 * way out it clears the paused flag in announcementState, which the banner shares.
 */
import "./AnnouncementDetailDialog.css";
import { useEffect } from "react";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatFileSize } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";
import { announcementState } from "./announcements";

/** An announcement in full, with its files. */
export function AnnouncementDetailDialog({ id }: { id: string }) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const close = useDialogClose();
  const announcement = useSlice(({ site }) =>
    site.announcementBoard.announcements.find((one) => one.id === id),
  );
  const isGone = announcement === undefined;
  // Closing changes state outside this component, so it happens in an effect and not while
  // rendering. This also covers an id that the board never held.
  useEffect(() => {
    if (isGone) close();
  }, [isGone, close]);
  // Nothing happens on mount: the work is in the cleanup, which runs however the dialog was
  // closed. The wait for a frame matters, because the banner's onFocus sets paused to true and
  // would overwrite a false written before it.
  useEffect(
    // The focus goes back to the banner, and would hold the turns back until it leaves.
    () => () => void requestAnimationFrame(() => announcementState.patch(core, { paused: false })),
    [core],
  );
  // This has to stay below the hooks, which must run in the same order at every render.
  if (isGone) return null;

  const { title, text, attachments } = announcement;
  return (
    <Dialog
      size="small"
      focusesClose
      mark={<Icon name="info" />}
      eyebrow={t("전사 공지")}
      title={title}
      footer={
        <Button kind="primary" onClick={close}>
          {t("확인")}
        </Button>
      }
      onClose={close}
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
