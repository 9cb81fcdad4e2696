/** What fails and mends itself later: it takes back its own error and no other. */
export type ErrorSource = "loading" | "opening" | "catching up" | "sending" | "drafts";

/** What the person's last actions have come to. */
export interface Feedback {
  /** The last failure, above the composer; it stays until something succeeds. */
  error: string | undefined;
  errorSource: ErrorSource | undefined;
  /** The last success, for a moment. */
  success: string | undefined;
}

export const noFeedback: Feedback = { error: undefined, errorSource: undefined, success: undefined };
