import { serverNow } from "../../api/server-clock";
import { usePreferences } from "../../core/context";
import { dateTimeFormat, formatDayKey } from "../../lib/format";
import { useClock } from "../../ui/RelativeTime";

/** After so long the same date may come again soon: it needs its year. */
const needsYearMs = 300 * 86_400_000;

/** The time of day where no line above says which day it was: one of another day comes with its date. */
export function DatedTime({ time }: { time: string }) {
  const clock = usePreferences();
  const text = useClock(() => {
    const moment = Date.parse(time);
    const now = serverNow();
    const isToday = formatDayKey(moment, clock.timeZone) === formatDayKey(now, clock.timeZone);
    const dated = now - moment < needsYearMs ? "short-date-time" : "written-date-time";
    return dateTimeFormat(isToday ? "time" : dated, clock).format(moment);
  });
  return <time dateTime={time}>{text}</time>;
}
