import "./ExportLink.css";
import { useEffect, useState } from "react";
import { createPortal } from "react-dom";
import type { ExportFile, ExportMode } from "../../core/feature";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { useAction } from "../../ui/useAction";
import { type AttachmentDownloadLinkProps, DownloadLink } from "./AttachmentDownloadLink";

const shownForMs = 5000;

/** Leaves the file to the device, where a page cannot save any, and says for a moment how that went. */
export function ExportLink({
  exportFile,
  ...props
}: AttachmentDownloadLinkProps & { exportFile: ExportFile }) {
  const t = useTranslate();
  const [success, setSuccess] = useState<string>();
  const { run, error, setError } = useAction(
    async (mode: ExportMode) => {
      setSuccess(undefined);
      const { cancelled } = await exportFile(props.attachment, mode);
      if (cancelled) return undefined;
      return mode === "download" ? t("파일 저장을 완료했습니다.") : t("파일 공유 화면을 열었습니다.");
    },
    () => t("파일을 내보내지 못했습니다. 앱 로그인과 연결 상태를 확인한 뒤 다시 시도해 주세요."),
    setSuccess,
  );
  const outcome = error ?? success;
  useEffect(() => {
    if (outcome === undefined) return;
    const timer = setTimeout(() => {
      setError(undefined);
      setSuccess(undefined);
    }, shownForMs);
    return () => clearTimeout(timer);
  }, [outcome, setError]);

  return (
    <>
      <DownloadLink
        {...props}
        onClick={(event) => {
          event.preventDefault();
          void run("download");
        }}
      />
      {props.share && <IconButton icon="forward" label={t("파일 공유")} onClick={() => void run("share")} />}
      {outcome &&
        createPortal(
          <p className="attachment-export-outcome" role="status">
            {outcome}
          </p>,
          document.body,
        )}
    </>
  );
}
