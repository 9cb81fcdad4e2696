import "./ConfirmDialog.css";
import { useRef } from "react";
import { useTranslate } from "../language/useTranslate";
import { Dialog } from "./Dialog";
import { DialogButtons } from "./DialogButtons";
import type { TypingAhead } from "./typing-ahead";
import { useAction } from "./useAction";
import { useTypingAhead } from "./useTypingAhead";

interface ConfirmDialogProps {
  eyebrow?: string;
  title: string;
  body: string;
  confirmLabel: string;
  /** The action cannot be undone. */
  danger?: boolean;
  onClose: () => void;
  /** Its success closes the dialog, its failure shows in it. */
  onConfirm: () => Promise<unknown>;
}

/** Asks before an action and shows its progress. It can be closed at any time; the action goes on. */
export function ConfirmDialog({
  eyebrow,
  title,
  body,
  confirmLabel,
  danger = false,
  onClose,
  onConfirm,
}: ConfirmDialogProps) {
  const t = useTranslate();
  const typed = useRef<TypingAhead>(undefined);
  const confirm = useAction(
    onConfirm,
    () => t("요청을 처리하지 못했습니다."),
    // Only an open dialog closes: by the time the action ends, the next question may stand here.
    () => void typed.current?.bring(onClose, false),
  );
  const typeAhead = useTypingAhead(confirm.busy, confirm.error !== undefined);
  /** Whoever deletes a message to write a better one does so at once. */
  function act() {
    typed.current = typeAhead();
    void confirm.run();
  }
  return (
    <Dialog
      size="small"
      eyebrow={eyebrow}
      title={title}
      titleId="confirm-dialog-title"
      error={confirm.error}
      onClose={onClose}
      footer={
        <DialogButtons
          type="button"
          kind={danger ? "danger" : "primary"}
          busy={confirm.busy}
          busyLabel={t("처리 중…")}
          onClick={act}
          onCancel={onClose}
        >
          {confirmLabel}
        </DialogButtons>
      }
    >
      <p className="confirm-dialog-text">{body}</p>
    </Dialog>
  );
}
