import { useRef, useState } from "react";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import { serverNow } from "../../../api/server-clock";
import { doOnce } from "../../../api/unanswered";
import type { DailyRecapResult, RecapPurpose } from "../../../contracts/ai/recaps";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { usePolling } from "../../../ui/usePolling";
import { useTimeZone } from "../../dates/time-zone";
import { formatZonedDate } from "../../dates/zoned-dates";
import { useInSight } from "../../panel/KeptView";
import { runEveryMs } from "../run-interval";

function isFrom(day: string, { recap }: DailyRecapResult, timeZone: string): boolean {
  return recap !== null && formatZonedDate(Date.parse(recap.generatedAt), timeZone) === day;
}

/**
 * Has a report made, and not once more because nobody has said that it is. By the time that a phone wakes up again, a newer one
 * than the last may be there already.
 */
export async function makeReport(purpose: RecapPurpose, last: DailyRecapResult["recap"]): Promise<void> {
  await doOnce<unknown>(
    () => runAiDailyRecap(purpose),
    async () => {
      const { pending, recap } = await getLatestAiDailyRecap(purpose);
      return pending || (recap !== null && recap.id !== last?.id) || undefined;
    },
  );
}

/**
 * The latest report, followed while a new one is made. Each day's first look at the briefing has one made by itself: the
 * panel may stand open for weeks.
 */
export function useReport(purpose: RecapPurpose) {
  const timeZone = useTimeZone();
  const isInSight = useInSight();
  const lookedOn = useRef("");
  const [failedRun, setFailedRun] = useState<{ readonly error: unknown }>();
  const look = async () => {
    const latest = await getLatestAiDailyRecap(purpose);
    setFailedRun(undefined);
    const day = formatZonedDate(serverNow(), timeZone);
    if (purpose !== "briefing" || !isInSight || lookedOn.current === day) return latest;
    lookedOn.current = day;
    if (latest.pending || isFrom(day, latest, timeZone)) return latest;
    try {
      await makeReport(purpose, latest.recap);
    } catch (error) {
      setFailedRun({ error });
      return latest;
    }
    return getLatestAiDailyRecap(purpose);
  };
  const report = useFollowedAnswer(purpose, look, { everyMs: runEveryMs, while: ({ pending }) => pending });
  usePolling(report.renew, { isActive: isInSight });
  return { ...report, failure: report.failure ?? failedRun };
}
