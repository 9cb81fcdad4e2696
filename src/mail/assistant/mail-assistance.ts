import { mailApi } from "../../api/mail";
import type { MailAiRequest, MailAiResult, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { mailErrorText } from "../mail-error-text";

export type MailAiAction = MailAiRequest["action"];

export interface MailAiOutcome extends MailAiResult {
  readonly action: MailAiAction;
  /** The mail that was read: the person may have opened another one since. */
  readonly message: MailMessage;
}

interface MailAssistance {
  /** What the person wants to know, or to have in an answer. */
  readonly instruction: string;
  /** Chosen for translations; none while it is the person's own. */
  readonly language: MailAiRequest["language"] | undefined;
  /** The mail that was asked about last. */
  readonly askedId: string | undefined;
  readonly running: AbortController | undefined;
  readonly error: string | undefined;
  readonly result: MailAiOutcome | undefined;
}

const nothingAsked = { askedId: undefined, running: undefined, error: undefined, result: undefined };

/** It stays while the panel is closed: on a phone that covers the very mail that it is about. */
export const mailAssistance = new FeatureState<MailAssistance>(() => ({
  instruction: "",
  language: undefined,
  ...nothingAsked,
}));

/** Has the assistant read a mail, one request at a time; what was stopped or left never shows. */
export async function askAboutMail(core: Core, message: MailMessage, request: MailAiRequest): Promise<void> {
  if (mailAssistance.get(core).running) return;
  const running = new AbortController();
  mailAssistance.patch(core, { running, askedId: message.id, error: undefined });
  try {
    const answer = await mailApi.assist(message.id, request, running.signal);
    if (running.signal.aborted) return;
    const result = { ...answer, action: request.action, message };
    if (answer.sourceId === message.id) mailAssistance.patch(core, { result });
  } catch (failure) {
    if (running.signal.aborted) return;
    mailAssistance.patch(core, { error: mailErrorText(failure, core.language) });
  }
  mailAssistance.patch(core, { running: undefined });
}

export function stopAsking(core: Core): void {
  mailAssistance.get(core).running?.abort();
  mailAssistance.patch(core, { running: undefined });
}

/** Begins anew, as for another mail. */
export function endMailAssistance(core: Core): void {
  stopAsking(core);
  mailAssistance.reset(core);
}

/** Called as the panel opens: what was said of another mail is not for this one. The person's words stay. */
export function resumeMailAssistance(core: Core, messageId: string | undefined): void {
  if (mailAssistance.get(core).askedId === messageId) return;
  stopAsking(core);
  mailAssistance.patch(core, nothingAsked);
}
