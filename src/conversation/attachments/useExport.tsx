/*
 * Runs an export and keeps one short status line about it. The caller starts it with `run` and
 * must render `outcome` somewhere in its own tree, though the portal puts the line into the
 * document body. Error and success share that line and one timer.
 */
import "./useExport.css";
import { useEffect, useState } from "react";
import { createPortal } from "react-dom";
import type { Attachment } from "../../contracts/attachments";
import type { ExportFile, ExportMode } from "../../core/feature";
import { useTranslate } from "../../language/useTranslate";
import { useAction } from "../../ui/useAction";

const shownForMs = 5000;

/** Leaves a file to the device, where a page cannot save any; `outcome` says for a moment how that went. */
export function useExport(exportFile: ExportFile, attachment: Attachment) {
  const t = useTranslate();
  const [success, setSuccess] = useState<string>();
  const { run, error, setError } = useAction(
    async (mode: ExportMode) => {
      // Clears the last success first, so a cancelled export does not leave an older message
      // standing, and the same text coming again counts as a change that starts the timer anew.
      setSuccess(undefined);
      const { cancelled } = await exportFile(attachment, mode);
      if (cancelled) return undefined;
      return mode === "download" ? t("파일 저장을 완료했습니다.") : t("파일 공유 화면을 열었습니다.");
    },
    () => t("파일을 내보내지 못했습니다. 앱 로그인과 연결 상태를 확인한 뒤 다시 시도해 주세요."),
    setSuccess,
  );
  // An error takes precedence over a success.
  const text = error ?? success;
  // A new text cancels the timer of the one before and gets its own full 5 seconds; unmounting
  // cancels it too.
  useEffect(() => {
    if (text === undefined) return;
    const timer = setTimeout(() => {
      setError(undefined);
      setSuccess(undefined);
    }, shownForMs);
    return () => clearTimeout(timer);
  }, [text, setError]);

  const outcome =
    text &&
    createPortal(
      <p className="attachment-export-outcome" role="status">
        {text}
      </p>,
      document.body,
    );
  return { run, outcome };
}
