import "./ModalDialog.css";
import { useEffect, useEffectEvent, useId, useRef } from "react";
import { useLanguage, useTranslate } from "../language/useTranslate";
import { DialogFrame, type DialogFrameProps } from "./DialogFrame";
import { modalChangeEvent } from "./modal-layer";
import { mayClose } from "./unsaved-text";
import { useDialogFocus } from "./useDialogFocus";
import { useKeyLayer } from "./useKeyLayer";

interface ModalDialogProps extends DialogFrameProps {
  id?: string;
  /** `screen` fills the page, as phones' menus do. */
  size?: "wide" | "screen";
  className?: string;
  /** Only its own button closes it. */
  firm?: boolean;
}

/**
 * The platform's own modal dialog: nothing behind it can be reached and the workspace's shortcuts rest. It opens
 * when mounted and closes only through the owner's `onClose`; while `busy` nothing closes it.
 */
export function ModalDialog({ id, size = "wide", className, firm = false, ...frame }: ModalDialogProps) {
  const ownTitleId = useId();
  const titleId = frame.titleId ?? ownTitleId;
  const dialog = useRef<HTMLDialogElement>(null);
  const t = useTranslate();
  const close = useEffectEvent(() => {
    if (frame.busy || firm || !mayClose(dialog.current, t)) return;
    frame.onClose();
  });

  const focusFirst = useEffectEvent((element: HTMLElement) => {
    const fields = "input:not([type=hidden]), select, textarea";
    const field = frame.focusesClose ? null : element.querySelector<HTMLElement>(fields);
    (field ?? element.querySelector<HTMLElement>(".dialog-close"))?.focus();
  });

  useKeyLayer(() => close(), true);
  useDialogFocus(dialog);
  useEffect(() => {
    const element = dialog.current;
    if (!element) return;
    element.showModal();
    focusFirst(element);
    dispatchEvent(new Event(modalChangeEvent));
    return () => {
      element.close();
      dispatchEvent(new Event(modalChangeEvent));
    };
  }, []);

  return (
    <dialog
      ref={dialog}
      id={id}
      className={`modal-dialog modal-dialog-${size}${className ? ` ${className}` : ""}`}
      lang={useLanguage()}
      aria-labelledby={titleId}
      onCancel={(event) => {
        // Some systems ask for closing without a key, by a back gesture.
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        close();
      }}
      onClose={(event) => {
        // A second request in a row cannot be refused: the platform has closed it already.
        if (event.target !== event.currentTarget || event.currentTarget.open) return;
        if (frame.busy || firm) event.currentTarget.showModal();
        else frame.onClose();
      }}
      onMouseDown={(event) => {
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        close();
      }}
    >
      <DialogFrame {...frame} titleId={titleId} />
    </dialog>
  );
}
