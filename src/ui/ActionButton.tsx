import type { ComponentProps } from "react";
import { Button } from "./Button";
import { useKeptFocus } from "./useKeptFocus";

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
