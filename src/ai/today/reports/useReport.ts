import { useEffect, useRef } from "react";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import type { DailyRecapResult, RecapPurpose } from "../../../contracts/ai/recaps";
import { useAnswer } from "../../../ui/useAnswer";
import { useTimeZone } from "../../dates/time-zone";
import { formatZonedDate } from "../../dates/zoned-dates";
import { useVisibleRefresh } from "../../useVisibleRefresh";

const pollMs = 2500;

function isFromToday({ recap }: DailyRecapResult, timeZone: string): boolean {
  if (recap === null) return false;
  const dayOf = (moment: number) => formatZonedDate(moment, timeZone);
  return dayOf(Date.parse(recap.generatedAt)) === dayOf(Date.now());
}

/** The latest report, followed while a new one is made. The day's first look at the briefing has one made by itself. */
export function useReport(purpose: RecapPurpose) {
  const timeZone = useTimeZone();
  const hasLooked = useRef(purpose !== "briefing");
  const report = useAnswer(purpose, async () => {
    const latest = await getLatestAiDailyRecap(purpose);
    if (hasLooked.current) return latest;
    hasLooked.current = true;
    if (latest.pending || isFromToday(latest, timeZone)) return latest;
    await runAiDailyRecap(purpose);
    return getLatestAiDailyRecap(purpose);
  });
  const { answer, isPending, reload } = report;
  useVisibleRefresh(() => {
    if (!isPending) reload();
  });
  useEffect(() => {
    if (!answer?.pending || isPending) return;
    const timer = setTimeout(reload, pollMs);
    return () => clearTimeout(timer);
  }, [answer, isPending, reload]);
  return report;
}
