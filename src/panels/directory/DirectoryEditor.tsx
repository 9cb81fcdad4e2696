import "./DirectoryEditor.css";
import { type ReactNode, useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { useDialogFocus } from "../../ui/useDialogFocus";

interface DirectoryEditorProps {
  label: string;
  title: string;
  isBusy: boolean;
  /** Something else than its texts was changed, which would be lost with it. */
  isChanged: boolean;
  /** Stands apart from saving and cancelling. */
  extraAction?: ReactNode;
  onSubmit: () => void;
  onClose: () => void;
  children: ReactNode;
}

/** The form beside the people in which a unit or a person is edited. */
export function DirectoryEditor({
  label,
  title,
  isBusy,
  isChanged,
  extraAction,
  onSubmit,
  onClose,
  children,
}: DirectoryEditorProps) {
  const t = useTranslate();
  const form = useRef<HTMLFormElement>(null);
  useDialogFocus(form);
  return (
    <form
      ref={form}
      className="directory-editor"
      aria-label={label}
      tabIndex={-1}
      data-unsaved={isChanged || undefined}
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      <fieldset className="directory-editor-frame" disabled={isBusy}>
        <h4 className="directory-editor-title">{title}</h4>
        <div className="directory-editor-fields">{children}</div>
        <div className="directory-editor-footer">
          {extraAction}
          <Button onClick={onClose}>{t("취소")}</Button>
          <Button type="submit" kind="primary">
            {t("저장")}
          </Button>
        </div>
      </fieldset>
    </form>
  );
}
