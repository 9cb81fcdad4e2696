import { serverNow } from "../api/server-clock";
import { relativeTimeFormat } from "../lib/format";
import { type Language, translate } from "./translate";

const startOfDay = (moment: number) => new Date(moment).setHours(0, 0, 0, 0);

/** How long ago something was, from "just now" to a number of days. */
export function formatRelativeTime(time: string, language: Language, now = serverNow()): string {
  const seconds = Math.max(0, Math.floor((now - Date.parse(time)) / 1000));
  if (seconds < 45) return translate(language, "방금 전");
  const format = relativeTimeFormat(language);
  if (seconds < 3600) return format.format(-Math.round(seconds / 60), "minute");
  if (seconds < 86_400) return format.format(-Math.round(seconds / 3600), "hour");
  // "Yesterday" is the day before, however many hours ago.
  return format.format(Math.round((startOfDay(Date.parse(time)) - startOfDay(now)) / 86_400_000), "day");
}
