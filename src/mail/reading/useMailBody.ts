import { useEffect, useState } from "react";
import { mailApi } from "../../api/mail";
import { isUnanswered } from "../../api/unanswered";
import type { MailMessage } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useAction } from "../../ui/useAction";
import { mailErrorText } from "../mail-error-text";
import { mailbox } from "../mailbox/mailbox";

const pauseMs = 2000;
const maxAttempts = 30;

/** A mail with its bodies, which the server may have yet to fetch itself. */
export function useMailBody(id: string) {
  const core = useCore();
  const { bodies } = mailbox.get(core);
  const [body, setBody] = useState<MailMessage | undefined>(() => bodies.get(id));
  const [error, setError] = useState<string>();
  const [tries, setTries] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try begins anew
  useEffect(() => {
    const closed = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const ask = async (attempt: number) => {
      try {
        const mail = await mailApi.body(id, closed.signal);
        if (closed.signal.aborted) return;
        if (mail) {
          bodies.store(mail);
          setBody(mail);
        } else if (attempt < maxAttempts) timer = setTimeout(ask, pauseMs, attempt + 1);
        else {
          setError(core.t("본문을 아직 가져오지 못했습니다. 계정 연결 상태를 확인하고 다시 시도하세요."));
        }
      } catch (failure) {
        // Without a connection, what was read before can be read again.
        if (closed.signal.aborted || (isUnanswered(failure) && bodies.get(id))) return;
        bodies.remove(id);
        setBody(undefined);
        setError(mailErrorText(failure, core.language));
      }
    };
    setError(undefined);
    void ask(1);
    return () => {
      closed.abort();
      clearTimeout(timer);
    };
  }, [core, bodies, id, tries]);

  const retry = useAction(
    () => mailApi.retryBody(id),
    (failure) => mailErrorText(failure, core.language),
    () => setTries((count) => count + 1),
  );
  return { body, error: retry.error ?? error, retry: retry.run };
}
