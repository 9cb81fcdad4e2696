import "./DialogFrame.css";
import type { ReactNode } from "react";
import { useTranslate } from "../language/useTranslate";
import { Callout } from "./Callout";
import { IconButton } from "./IconButton";

export interface DialogFrameProps {
  title: string;
  /** The title's element id, where a screen needs a certain one. */
  titleId?: string;
  /** Small line above the title. */
  eyebrow?: string | undefined;
  /** Line under the title. */
  description?: ReactNode;
  /** Stands before the title: an icon or a brand mark. */
  mark?: ReactNode;
  /** Stands at the header's right, before the close button: a search field, key caps. */
  headerEnd?: ReactNode;
  closeLabel?: string;
  /** The close button's tooltip, where it says more than its name. */
  closeTitle?: string;
  /** The close button takes the focus, where there is only something to read. */
  focusesClose?: boolean;
  /** Something is under way that the dialog has to wait for: nobody can close it meanwhile. */
  busy?: boolean;
  /** What failed, as an alert above the footer. */
  error?: string | undefined;
  /** Buttons, the primary one last. One with the class `dialog-start` stands on the left. */
  footer?: ReactNode;
  /** Makes the dialog a form. */
  onSubmit?: () => void;
  onClose: () => void;
  children?: ReactNode;
}

/** Header, body, error line and footer: the inside of every dialog. */
export function DialogFrame({ onSubmit, ...frame }: DialogFrameProps & { titleId: string }) {
  if (!onSubmit) {
    return (
      <div className="dialog-frame">
        <FrameContent {...frame} />
      </div>
    );
  }
  return (
    <form
      className="dialog-frame"
      onSubmit={(event) => {
        event.preventDefault();
        // A dialog may stand inside another form's component, which must not submit too.
        event.stopPropagation();
        onSubmit();
      }}
    >
      <FrameContent {...frame} />
    </form>
  );
}

function FrameContent({
  title,
  titleId,
  eyebrow,
  description,
  mark,
  headerEnd,
  closeLabel,
  closeTitle,
  focusesClose = false,
  busy = false,
  error,
  footer,
  onClose,
  children,
}: Omit<DialogFrameProps, "onSubmit">) {
  const t = useTranslate();
  const close = closeLabel ?? t("닫기");
  return (
    <>
      <div className="dialog-header">
        {mark && <span className="dialog-mark">{mark}</span>}
        <div className="dialog-heading">
          {eyebrow && <p className="dialog-eyebrow">{eyebrow}</p>}
          <h2 id={titleId} className="dialog-title">
            {title}
          </h2>
          {description && <p className="dialog-description">{description}</p>}
        </div>
        {headerEnd}
        <IconButton
          className="dialog-close"
          icon="close"
          label={close}
          title={closeTitle ?? close}
          disabled={busy}
          autoFocus={focusesClose}
          onClick={onClose}
        />
      </div>
      <div className="dialog-body">{children}</div>
      {error && (
        <Callout kind="danger" className="dialog-error">
          {error}
        </Callout>
      )}
      {footer && <div className="dialog-footer">{footer}</div>}
    </>
  );
}
