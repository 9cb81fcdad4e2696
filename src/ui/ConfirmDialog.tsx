import "./ConfirmDialog.css";
import { useTranslate } from "../language/useTranslate";
import { Dialog } from "./Dialog";
import { DialogButtons } from "./DialogButtons";
import { useClosingAction } from "./useClosingAction";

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
  // Only an open dialog closes: by the time the action ends, the next question may stand here.
  const confirm = useClosingAction(onConfirm, () => t("요청을 처리하지 못했습니다."), onClose);
  return (
    <Dialog
      size="small"
      eyebrow={eyebrow}
      title={title}
      titleId="confirm-dialog-title"
      textId="confirm-dialog-text"
      error={confirm.error}
      onClose={onClose}
      footer={
        <DialogButtons
          type="button"
          kind={danger ? "danger" : "primary"}
          busy={confirm.busy}
          busyLabel={t("처리 중…")}
          onClick={() => void confirm.run()}
          onCancel={onClose}
        >
          {confirmLabel}
        </DialogButtons>
      }
    >
      <p id="confirm-dialog-text" className="confirm-dialog-text">
        {body}
      </p>
    </Dialog>
  );
}
