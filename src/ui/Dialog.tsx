import "./Dialog.css";
import { useId, useRef } from "react";
import { createPortal } from "react-dom";
import { useTranslate } from "../language/useTranslate";
import { DialogFrame, type DialogFrameProps } from "./DialogFrame";
import { keepTabInside } from "./keep-tab-inside";
import { mayClose } from "./unsaved-text";
import { useDialogFocus } from "./useDialogFocus";
import { useKeyLayer } from "./useKeyLayer";

interface DialogProps extends DialogFrameProps {
  /** 400, 560, 760 or 1040 px wide. */
  size?: "small" | "medium" | "large" | "wide";
  /** The element id of what is read out with the title. */
  textId?: string;
}

/** A dialog over the page, closed by its button, a press on the backdrop itself, and Escape. While `busy` nothing closes it. */
export function Dialog({ size = "medium", textId, ...frame }: DialogProps) {
  const { onClose, busy = false } = frame;
  const ownTitleId = useId();
  const titleId = frame.titleId ?? ownTitleId;
  const card = useRef<HTMLDivElement>(null);
  const t = useTranslate();
  const leave = () => {
    if (!busy && mayClose(card.current, t)) onClose();
  };

  useKeyLayer(leave);
  useDialogFocus(card);

  return createPortal(
    <div
      className="dialog-backdrop"
      role="none"
      onMouseDown={(event) => {
        if (event.target !== event.currentTarget) return;
        // The press must not take the focus from where closing puts it.
        event.preventDefault();
        leave();
      }}
    >
      <div
        ref={card}
        className={`dialog dialog-${size}`}
        role="dialog"
        aria-modal="true"
        aria-labelledby={titleId}
        aria-describedby={textId}
        tabIndex={-1}
        onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
      >
        <DialogFrame {...frame} titleId={titleId} />
      </div>
    </div>,
    document.body,
  );
}
