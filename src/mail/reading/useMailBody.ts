import { useEffect, useState } from "react";
import { mailApi } from "../../api/mail";
import { isUnanswered } from "../../api/unanswered";
import type { MailMessage } from "../../contracts/mail";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { startPolling } from "../../lib/polling";
import { useAction } from "../../ui/useAction";
import { mailErrorText } from "../mail-error-text";
import { mailbox } from "../mailbox/mailbox";

const intervalMs = 2000;
/** After so many looks the person hears that it takes long. */
const patience = 30;
const late: KnownText = "본문을 아직 가져오지 못했습니다. 계정 연결 상태를 확인하고 다시 시도하세요.";

/** A mail with its bodies, which the server may have yet to fetch itself: they show as soon as they are there. */
export function useMailBody(id: string) {
  const core = useCore();
  const { bodies } = mailbox.get(core);
  const [body, setBody] = useState<MailMessage | undefined>(() => bodies.get(id));
  const [error, setError] = useState<string>();
  const [tries, setTries] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try begins anew
  useEffect(() => {
    let looks = 0;
    const look = async (signal: AbortSignal) => {
      const mail = await mailApi.body(id, signal);
      looks += 1;
      if (signal.aborted) return;
      if (mail) {
        polling.stop();
        bodies.store(mail);
        setBody(mail);
      } else if (looks >= patience) throw new Error(late);
    };
    const onFailure = (failure: unknown) => {
      // Without a connection, what was read before can be read again.
      if (isUnanswered(failure) && bodies.get(id)) return;
      bodies.remove(id);
      setBody(undefined);
      setError(mailErrorText(failure, core.language));
    };
    setError(undefined);
    const polling = startPolling(look, { intervalMs, runsHidden: true, onFailure });
    return polling.stop;
  }, [core, bodies, id, tries]);

  const retry = useAction(
    () => mailApi.retryBody(id),
    (failure) => mailErrorText(failure, core.language),
    () => setTries((count) => count + 1),
  );
  return { body, error: body ? undefined : (retry.error ?? error), retry: retry.run };
}
