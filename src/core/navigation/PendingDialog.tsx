import "./PendingDialog.css";
import { useLayoutEffect, useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import { useReturnedFocus } from "../../ui/useDialogFocus";
import { useMissingConnection } from "./PendingScreen";

/**
 * Stands in for a dialog whose code is on its way: whoever types at once writes here and not into the composer, and
 * finds the letters in the dialog.
 */
export function PendingDialog() {
  const t = useTranslate();
  const dialog = useRef<HTMLDivElement>(null);
  const field = useRef<HTMLInputElement>(null);
  useReturnedFocus(dialog);
  useMissingConnection();
  useLayoutEffect(() => {
    const typed = field.current;
    typed?.focus();
    return () => {
      if (typed?.value) handOn(typed.value);
    };
  }, []);
  return (
    <div ref={dialog} className="pending-dialog" role="dialog" aria-label={t("불러오는 중…")}>
      <input ref={field} aria-label={t("불러오는 중…")} />
    </div>
  );
}

/** Writes the text into the field of a dialog that takes the focus next. */
function handOn(text: string): void {
  const write = ({ target }: FocusEvent) => {
    if (target instanceof HTMLInputElement && target.closest('[role="dialog"]')) {
      // After the dialog has been drawn, and before the next key.
      queueMicrotask(() => document.execCommand("insertText", false, text));
    }
  };
  document.addEventListener("focusin", write, { once: true });
}
