import { mailApi } from "../api/mail";
import { isUnanswered } from "../api/unanswered";
import type { KnownText } from "../language/texts";
import { type Polling, startPolling } from "../lib/polling";

const timeoutMs = 60_000;
const intervalMs = 1000;
/** As many as one request takes. */
const askedAtOnce = 100;
const unexplained: KnownText = "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요.";

/**
 * Waits until these operations are done, which takes them out of the set: what is left in it took longer than a
 * minute. Fails as soon as one of them has failed.
 */
export async function waitForMailOperations(ids: Set<string>): Promise<void> {
  if (ids.size === 0) return;
  let polling: Polling | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const ended = new Promise<void>((resolve, reject) => {
    timer = setTimeout(resolve, timeoutMs);
    const look = async () => {
      await takeOutDone(ids);
      if (ids.size === 0) resolve();
    };
    // The operations go on without anybody who asks for them.
    const onFailure = (error: unknown) => {
      if (!isUnanswered(error)) reject(error);
    };
    polling = startPolling(look, { intervalMs, runsHidden: true, onFailure });
  });
  await ended.finally(() => {
    clearTimeout(timer);
    polling?.stop();
  });
}

async function takeOutDone(ids: Set<string>): Promise<void> {
  const { operations } = await mailApi.operations([...ids].slice(0, askedAtOnce));
  for (const { id, status, error } of operations) {
    if (!ids.has(id)) continue;
    if (status === "failed" || status === "uncertain") throw new Error(error ?? unexplained);
    if (status === "done") ids.delete(id);
  }
}
