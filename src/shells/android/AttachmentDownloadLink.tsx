/*
 * Offers an attachment as an ordinary download link, and in the Android app turns a press on it
 * into an export by the app. The component draws the link and passes presses to `useNativeExport`,
 * which loads the export code on demand and runs one export at a time. How the export ended comes
 * back as state and is shown as a status message for a few seconds.
 */
import "./AttachmentDownloadLink.css";
import { type MouseEvent, useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import type { Attachment } from "../../contracts/attachments";
import { withEnglish } from "../../language/english-tables";
import { useTranslate } from "../../language/useTranslate";
import { isNativeWebMode } from "../../lib/android";
import { loadChunkWithRetry } from "../../lib/lazy";
import { SingleFlightGuard } from "../../lib/single-flight-guard";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";

interface AttachmentDownloadLinkProps {
  attachment: Attachment;
  /** The kit's classes for the kind of button; `download-over-picture` puts it into a picture's corner. */
  className: string;
  /** Says which file it is as well, where the page has several. */
  namesFile?: boolean;
  /** Offers the system's share sheet as well, where the Android app has one. */
  share?: boolean;
}

const outcomeMs = 5000;

/** Saves a file under its own name; the Android app, whose page cannot save files, does it itself. */
export function AttachmentDownloadLink({
  attachment,
  className,
  namesFile = false,
  share = false,
}: AttachmentDownloadLinkProps) {
  const t = useTranslate();
  const { outcome, exportFile } = useNativeExport(attachment);
  const isNative = isNativeWebMode();
  const { url, fileName } = attachment;
  const title = t("파일 다운로드");

  function download(event: MouseEvent<HTMLAnchorElement>) {
    // In a browser the link's own `href` and `download` do the work, so the press goes through
    // untouched.
    if (!isNative) return;
    event.preventDefault();
    void exportFile("download");
  }

  // The outcome is drawn into `document.body`, so the layout and clipping of the elements around
  // the link do not apply to it.
  return (
    <>
      <a
        className={`button button-icon ${className}`}
        href={url}
        download={fileName}
        title={title}
        aria-label={namesFile ? `${fileName} · ${title}` : title}
        onClick={download}
      >
        <Icon name="download" />
      </a>
      {isNative && share && (
        <IconButton icon="forward" label={t("파일 공유")} onClick={() => void exportFile("share")} />
      )}
      {outcome &&
        createPortal(
          <p className="attachment-export-outcome" role="status">
            {outcome.text}
          </p>,
          document.body,
        )}
    </>
  );
}

function useNativeExport(attachment: Attachment) {
  const t = useTranslate();
  const [outcome, setOutcome] = useState<{ text: string }>();
  const running = useRef(new SingleFlightGuard());
  // Each outcome is a new object, so even the same sentence twice in a row starts the five seconds
  // afresh. The cleanup drops the older timer, which would otherwise take the newer message away
  // early.
  useEffect(() => {
    if (!outcome) return;
    const timer = setTimeout(() => setOutcome(undefined), outcomeMs);
    return () => clearTimeout(timer);
  }, [outcome]);

  async function exportFile(mode: "download" | "share") {
    // Saving and sharing use the same guard: a press on either while an export runs is ignored,
    // not queued.
    if (!running.current.tryAcquire()) return;
    setOutcome(undefined);
    try {
      // Loading stands inside the `try`, so a chunk that cannot be fetched ends in the same
      // message as a failed export.
      const { exportNativeWebAttachment } = await loadChunkWithRetry(() =>
        withEnglish(import("./export-attachment"), () => import("./english")),
      );
      const { cancelled } = await exportNativeWebAttachment(attachment, mode);
      // Someone who cancels gets no message; `finally` still releases the guard on this way out.
      if (cancelled) return;
      const text = mode === "download" ? t("파일 저장을 완료했습니다.") : t("파일 공유 화면을 열었습니다.");
      setOutcome({ text });
    } catch {
      setOutcome({
        text: t("파일을 내보내지 못했습니다. 앱 로그인과 연결 상태를 확인한 뒤 다시 시도해 주세요."),
      });
    } finally {
      running.current.release();
    }
  }

  return { outcome, exportFile };
}
