import type { KnownText } from "../language/texts";

/** What fails and mends itself later: it takes back its own error and no other. */
export type ErrorSource = "loading" | "opening" | "catching up" | "sending" | "drafts";

/** Something that a person has to hear wherever they are by now, such as what was not done after all. */
export interface Notice {
  text: string;
  /** Tells it from another one that says the same of something else. */
  about?: string;
  /** The way to what it is about. */
  action?: { label: KnownText; run: () => void };
}

/** What the person's last actions have come to. */
export interface Feedback {
  /** The last failure, above the composer; it stays until something succeeds. */
  error: string | undefined;
  /** An `ErrorSource`, or the id of the conversation in which the person has tried something. */
  errorSource: string | undefined;
  /** The last success, for a moment. */
  success: string | undefined;
  /** They stay until the person takes them away. */
  notices: readonly Notice[];
  /** What screen readers were last given to say. */
  spoken: { text: string };
}

export const noFeedback: Feedback = {
  error: undefined,
  errorSource: undefined,
  success: undefined,
  notices: [],
  spoken: { text: "" },
};
