import { useEffect, useState } from "react";
import { mailApi } from "../../api/mail";
import type { MailAiRequest, MailAiResult, MailMessage } from "../../contracts/mail";
import { useLanguage } from "../../language/useTranslate";
import { mailErrorText } from "../mail-error-text";

export type MailAiAction = MailAiRequest["action"];

export interface MailAiOutcome extends MailAiResult {
  readonly action: MailAiAction;
  /** The mail that was read: the person may have opened another one since. */
  readonly message: MailMessage;
}

/** Has the assistant read a mail, one request at a time; what was stopped or left never shows. */
export function useMailAssistant() {
  const language = useLanguage();
  const [running, setRunning] = useState<AbortController>();
  const [error, setError] = useState<string>();
  const [result, setResult] = useState<MailAiOutcome>();
  useEffect(() => () => running?.abort(), [running]);

  async function ask(message: MailMessage, request: MailAiRequest) {
    if (running) return;
    const run = new AbortController();
    setRunning(run);
    setError(undefined);
    try {
      const answer = await mailApi.assist(message.id, request, run.signal);
      if (run.signal.aborted) return;
      if (answer.sourceId === message.id) setResult({ ...answer, action: request.action, message });
    } catch (failure) {
      if (run.signal.aborted) return;
      setError(mailErrorText(failure, language));
    }
    setRunning(undefined);
  }

  function stop() {
    running?.abort();
    setRunning(undefined);
  }

  return { ask, stop, isPending: running !== undefined, error, result };
}
