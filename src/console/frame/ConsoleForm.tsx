import "./ConsoleForm.css";
import type { ComponentProps, ReactNode } from "react";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { formatConsoleDateTime } from "./console-texts";
import { SystemConsolePageFrame } from "./SystemConsolePageFrame";
import { submitAtEnter } from "./submit-at-enter";
import type { ConsoleDraft } from "./useConsoleDraft";

interface ConsoleFormProps extends Omit<ComponentProps<typeof SystemConsolePageFrame>, "footer"> {
  form: ConsoleDraft;
  /** When the record was last saved, where it tells. */
  updatedAt?: string | null | undefined;
  submitLabel?: string;
  disabled?: boolean;
  /** Leaves it to the server to judge what was typed. */
  noValidate?: boolean;
  /** Buttons before the one that saves. */
  buttons?: ReactNode;
}

/** A page that is one form. Its last line says what happened, and saves. */
export function ConsoleForm({
  form,
  updatedAt,
  submitLabel,
  disabled = false,
  noValidate = false,
  buttons,
  ...frame
}: ConsoleFormProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { busy, error, success, submit } = form;
  const lastSaved = updatedAt ? `${t("마지막 저장")}: ${formatConsoleDateTime(t, updatedAt, language)}` : "";
  return (
    <form
      className="console-form"
      noValidate={noValidate}
      onKeyDown={(event) => {
        // Whoever searches for something on the page does not mean to save it.
        const isSearch = event.target instanceof HTMLInputElement && event.target.type === "search";
        if (isSearch && event.key === "Enter") event.preventDefault();
        if (busy) submitAtEnter(event);
      }}
      onSubmit={(event) => {
        event.preventDefault();
        if (!disabled) submit();
      }}
    >
      <SystemConsolePageFrame
        {...frame}
        footer={
          <footer className="console-footer">
            {error ? (
              <p className="console-footer-error" role="alert">
                {error}
              </p>
            ) : (
              <p role="status">{success ?? lastSaved}</p>
            )}
            {buttons}
            <ActionButton
              type="submit"
              kind="primary"
              busy={busy}
              busyLabel={t("저장 중…")}
              disabled={disabled}
            >
              {submitLabel ?? t("저장")}
            </ActionButton>
          </footer>
        }
      />
    </form>
  );
}
