/*
 * Wraps a screen's fields in a form, shows the current error under them and ends with the submit
 * button. It keeps no state: busy, isReady and error come from the screen, which also does the
 * work in onSubmit.
 */
import "./AuthForm.css";
import type { ReactNode } from "react";
import { isTouchScreen } from "../../lib/screen";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { isWritable } from "../../ui/focus";

interface AuthFormProps {
  onSubmit: () => Promise<void>;
  submitLabel: string;
  busyLabel: string;
  busy: boolean;
  isReady: boolean;
  /** What went wrong, in words. */
  error: string | undefined;
  children: ReactNode;
}

/** Fields, what is wrong with them, and the one button. */
export function AuthForm(props: AuthFormProps) {
  const { onSubmit, submitLabel, busyLabel, busy, isReady, error, children } = props;
  return (
    <form
      className="auth-form"
      onSubmit={(event) => {
        // Without this the browser would send the form itself and load a new page.
        event.preventDefault();
        // Should it be wrong, the right one takes its place.
        const form = event.currentTarget;
        // A click on the button leaves the focus outside the fields; it goes back to the current
        // password, except on touch screens.
        if (!isWritable(document.activeElement) && !isTouchScreen())
          form.querySelector<HTMLElement>("[autocomplete=current-password]")?.focus();
        form.querySelector<HTMLInputElement>("[type=password]:focus")?.select();
        void onSubmit();
      }}
    >
      {children}
      {error && <Callout kind="danger">{error}</Callout>}
      <ActionButton type="submit" kind="primary" busy={busy} busyLabel={busyLabel} disabled={!isReady}>
        {submitLabel}
      </ActionButton>
    </form>
  );
}
