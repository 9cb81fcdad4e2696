/*
 * Lays out the controls of the composer and announces a running upload. It takes its state from
 * the surrounding ComposerContext, and drawn outside one it throws.
 */
import "./ComposerToolbar.css";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { useComposerState } from "./composer";
import { AttachButton } from "./files/AttachButton";
import { FormattingToolbar } from "./formatting/FormattingToolbar";
import { PriorityControl } from "./priority/PriorityControl";
import { SendButton } from "./SendButton";

export function ComposerToolbar() {
  const t = useTranslate();
  // Busy alone also covers text without files, so both conditions count. The boolean result spares
  // a redraw on each keystroke.
  const isUploading = useComposerState(({ busy, content }) => busy && content.files.length > 0);
  return (
    <div className="composer-toolbar">
      <FormattingToolbar />
      <PriorityControl />
      <div className="composer-toolbar-end">
        {isUploading && (
          <span className="composer-toolbar-status" role="status">
            {t("파일 업로드 중…")}
          </span>
        )}
        <Place name="composerTools" />
        <AttachButton />
        <SendButton />
      </div>
    </div>
  );
}
