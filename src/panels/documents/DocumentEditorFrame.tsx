import "./DocumentEditorFrame.css";
import { useEffect, useEffectEvent, useRef } from "react";
import type { CollaboraSession } from "../../contracts/documents";
import { useTranslate } from "../../language/useTranslate";
import { readFrameMessage } from "./frame-messages";

interface DocumentEditorFrameProps {
  session: CollaboraSession;
  fileName: string;
  /** Names the form, so that a button elsewhere can open the editor in a window of its own. */
  formId: string;
  /** The editor's own button to close it. */
  onClose: () => void;
  /** The editor's own button to share the document. */
  onShare: () => void;
}

/** The document server's editor. It gets its access token by a form, so that no address ever holds one. */
export function DocumentEditorFrame({
  session,
  fileName,
  formId,
  onClose,
  onShare,
}: DocumentEditorFrameProps) {
  const t = useTranslate();
  const { attachmentId, actionUrl, accessToken, accessTokenTtl, serverOrigin } = session;
  const form = useRef<HTMLFormElement>(null);
  const frame = useRef<HTMLIFrameElement>(null);
  const frameName = `collabora-document-${attachmentId}`;

  // Every new session is a new start: another version of the document, or other rights.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the form holds what the session says
  useEffect(() => {
    form.current?.submit();
  }, [session]);

  const answer = useEffectEvent(({ origin, source, data }: MessageEvent) => {
    if (origin !== serverOrigin || source !== frame.current?.contentWindow) return;
    const wanted = readFrameMessage(data);
    if (wanted === "UI_Close") onClose();
    else if (wanted === "UI_Share") onShare();
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => answer(event);
    addEventListener("message", listener);
    return () => removeEventListener("message", listener);
  }, []);

  return (
    <>
      <form ref={form} id={formId} method="post" action={actionUrl} target={frameName} hidden>
        <input type="hidden" name="access_token" value={accessToken} />
        <input type="hidden" name="access_token_ttl" value={accessTokenTtl} />
      </form>
      <iframe
        ref={frame}
        name={frameName}
        className="document-editor-frame"
        title={`${fileName} · ${t("온라인 문서 편집기")}`}
        // Without an address of its own, the frame would hand these rights to this page instead.
        allow={`clipboard-read ${serverOrigin}; clipboard-write ${serverOrigin}`}
      />
    </>
  );
}
