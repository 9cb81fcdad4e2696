import { type ComponentProps, useEffect } from "react";
import { Button } from "./Button";

interface ActionButtonProps extends ComponentProps<typeof Button> {
  /** The action runs: the button is disabled and shows `busyLabel`. */
  busy: boolean;
  busyLabel: string;
}

/** The button of an action that takes time; `useAction` keeps it to one run at a time. */
export function ActionButton({ busy, busyLabel, disabled, children, ...button }: ActionButtonProps) {
  useKeptFocus(busy);
  return (
    <Button {...button} disabled={busy || disabled} aria-busy={busy || undefined}>
      {busy ? busyLabel : children}
    </Button>
  );
}

// A browser takes the focus from a button that gets disabled; whoever works by keyboard would start over.
function useKeptFocus(busy: boolean): void {
  useEffect(() => {
    if (!busy) return;
    const focused = document.activeElement;
    return () => {
      if (document.activeElement !== document.body) return;
      if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
    };
  }, [busy]);
}
