import { useRef, useState } from "react";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import { serverNow } from "../../../api/server-clock";
import { doOnce } from "../../../api/unanswered";
import type { DailyRecapResult, RecapPurpose } from "../../../contracts/ai/recaps";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { usePolling } from "../../../ui/usePolling";
import { useTimeZone } from "../../dates/time-zone";
import { formatZonedDate } from "../../dates/zoned-dates";
import { runEveryMs } from "../run-interval";

function isFromToday({ recap }: DailyRecapResult, timeZone: string): boolean {
  if (recap === null) return false;
  const dayOf = (moment: number) => formatZonedDate(moment, timeZone);
  return dayOf(Date.parse(recap.generatedAt)) === dayOf(serverNow());
}

/** Has a report made, and not once more because nobody has said that it is. */
export async function makeReport(purpose: RecapPurpose): Promise<void> {
  await doOnce<unknown>(
    () => runAiDailyRecap(purpose),
    async () => (await getLatestAiDailyRecap(purpose)).pending || undefined,
  );
}

/** The latest report, followed while a new one is made. The day's first look at the briefing has one made by itself. */
export function useReport(purpose: RecapPurpose) {
  const timeZone = useTimeZone();
  const hasLooked = useRef(purpose !== "briefing");
  const [failedRun, setFailedRun] = useState<{ readonly error: unknown }>();
  const look = async () => {
    const latest = await getLatestAiDailyRecap(purpose);
    setFailedRun(undefined);
    if (hasLooked.current) return latest;
    hasLooked.current = true;
    if (latest.pending || isFromToday(latest, timeZone)) return latest;
    try {
      await makeReport(purpose);
    } catch (error) {
      setFailedRun({ error });
      return latest;
    }
    return getLatestAiDailyRecap(purpose);
  };
  const report = useFollowedAnswer(purpose, look, { everyMs: runEveryMs, while: ({ pending }) => pending });
  usePolling(report.renew);
  return { ...report, failure: report.failure ?? failedRun };
}
