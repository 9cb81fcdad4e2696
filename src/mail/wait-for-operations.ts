import { mailApi } from "../api/mail";
import type { KnownText } from "../language/texts";

const timeoutMs = 60_000;
const pauseMs = 1000;
/** As many as one request takes. */
const askedAtOnce = 100;
const unexplained: KnownText = "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요.";

/**
 * Waits until these operations are done, which takes them out of the set: what is left in it took longer than a
 * minute. Fails as soon as one of them has failed.
 */
export async function waitForMailOperations(ids: Set<string>): Promise<void> {
  const deadline = Date.now() + timeoutMs;
  while (ids.size > 0 && Date.now() < deadline) {
    const { operations } = await mailApi.operations([...ids].slice(0, askedAtOnce));
    for (const { id, status, error } of operations) {
      if (!ids.has(id)) continue;
      if (status === "failed" || status === "uncertain") throw new Error(error ?? unexplained);
      if (status === "done") ids.delete(id);
    }
    if (ids.size > 0) await new Promise((resolve) => setTimeout(resolve, pauseMs));
  }
}
