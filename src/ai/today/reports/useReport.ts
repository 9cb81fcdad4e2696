import { useRef, useState } from "react";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import type { DailyRecapResult, RecapPurpose } from "../../../contracts/ai/recaps";
import { useAnswer } from "../../../ui/useAnswer";
import { useTimeZone } from "../../dates/time-zone";
import { formatZonedDate } from "../../dates/zoned-dates";
import { useVisibleRefresh } from "../../useVisibleRefresh";
import { useFollowedRun } from "../useFollowedRun";

function isFromToday({ recap }: DailyRecapResult, timeZone: string): boolean {
  if (recap === null) return false;
  const dayOf = (moment: number) => formatZonedDate(moment, timeZone);
  return dayOf(Date.parse(recap.generatedAt)) === dayOf(Date.now());
}

/** The latest report, followed while a new one is made. The day's first look at the briefing has one made by itself. */
export function useReport(purpose: RecapPurpose) {
  const timeZone = useTimeZone();
  const hasLooked = useRef(purpose !== "briefing");
  const [failedRun, setFailedRun] = useState<{ readonly error: unknown }>();
  const report = useAnswer(purpose, async () => {
    const latest = await getLatestAiDailyRecap(purpose);
    setFailedRun(undefined);
    if (hasLooked.current) return latest;
    hasLooked.current = true;
    if (latest.pending || isFromToday(latest, timeZone)) return latest;
    try {
      await runAiDailyRecap(purpose);
    } catch (error) {
      setFailedRun({ error });
      return latest;
    }
    return getLatestAiDailyRecap(purpose);
  });
  const { answer, isPending, reload } = report;
  useVisibleRefresh(() => {
    if (!isPending) reload();
  });
  useFollowedRun(answer?.pending ?? false, isPending, reload);
  return { ...report, failure: report.failure ?? failedRun };
}
