/*
 * Lays out a picture with a button to choose a new file, an optional button to remove it, and a
 * hint. It keeps no state of its own: the caller passes in the picture, the busy flag and both
 * actions, and any failure is the caller's to handle.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { FileChooser } from "../../../ui/FileChooser";
import { imageTypes } from "../../../ui/square-image";

interface ImageFieldProps {
  /** The picture as it is. */
  children: ReactNode;
  /**
   * This label, removeLabel and hint are shown as they come, so the caller translates them first.
   */
  chooseLabel: string;
  removeLabel: string;
  hint: string;
  /**
   * While true, the choose button shows its busy label and the remove button is disabled, so no
   * removal starts from here during a running change.
   */
  busy: boolean;
  /**
   * Gets one file, and is not called when the chooser yields none. The file's type is still
   * unchecked, since the accept list of a file input merely guides the dialog.
   */
  onChoose: (file: File) => void;
  /** Without it there is nothing to remove. */
  onRemove: (() => void) | undefined;
}

/** A picture of the site, which changes at once. */
export function ImageField({
  children,
  chooseLabel,
  removeLabel,
  hint,
  busy,
  onChoose,
  onRemove,
}: ImageFieldProps) {
  const t = useTranslate();
  // Only the first chosen file is used; an empty choice gives undefined and the && stops there.
  // The accept list is the image types joined by commas.
  return (
    <div className="branding-image">
      {children}
      <div>
        <div className="console-buttons">
          <FileChooser accept={imageTypes.join()} onChoose={([file]) => file && onChoose(file)}>
            {(open) => (
              <ActionButton busy={busy} busyLabel={t("처리 중…")} onClick={open}>
                {chooseLabel}
              </ActionButton>
            )}
          </FileChooser>
          {onRemove && (
            <Button disabled={busy} onClick={onRemove}>
              {removeLabel}
            </Button>
          )}
        </div>
        <p>{hint}</p>
      </div>
    </div>
  );
}
