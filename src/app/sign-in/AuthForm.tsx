import "./AuthForm.css";
import type { ReactNode } from "react";

interface AuthFormProps {
  onSubmit: () => Promise<void>;
  /** What went wrong, in words. */
  error: string | undefined;
  /** The button that submits. */
  action: ReactNode;
  children: ReactNode;
}

/** Fields, what is wrong with them, and the one button. */
export function AuthForm({ onSubmit, error, action, children }: AuthFormProps) {
  return (
    <form
      className="auth-form"
      onSubmit={(event) => {
        event.preventDefault();
        void onSubmit();
      }}
    >
      {children}
      {error && (
        <p className="auth-alert" role="alert">
          {error}
        </p>
      )}
      {action}
    </form>
  );
}
