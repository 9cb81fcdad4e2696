import "./PageCover.css";
import { type ReactNode, useEffect, useRef } from "react";
import { modalChangeEvent } from "../../ui/modal-layer";
import { useReturnedFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";

/** Covers an open team whole: nothing behind it can be seen, reached or typed into, and no key takes it away. */
export function PageCover({ label, children }: { label: string; children: ReactNode }) {
  const cover = useRef<HTMLDialogElement>(null);
  useKeyLayer(() => {}, true);
  useReturnedFocus(cover);
  useEffect(() => {
    const element = cover.current;
    if (!element) return;
    element.showModal();
    // Somebody may be in the middle of a sentence: the rest of it must not land in a field.
    element.focus();
    dispatchEvent(new Event(modalChangeEvent));
    return () => {
      element.close();
      dispatchEvent(new Event(modalChangeEvent));
    };
  }, []);

  return (
    <dialog
      ref={cover}
      className="page-cover"
      aria-label={label}
      tabIndex={-1}
      closedby="none"
      onCancel={(event) => event.preventDefault()}
      // Older browsers know no dialog that stays: there a second request in a row cannot be refused.
      onClose={({ currentTarget }) => currentTarget.isConnected && currentTarget.showModal()}
    >
      {children}
    </dialog>
  );
}
