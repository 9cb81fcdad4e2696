import { serverNow } from "../api/server-clock";
import { relativeTimeFormat } from "../lib/format";
import { type Language, translate } from "./translate";

/** How long ago something was, from "just now" to a number of days. */
export function formatRelativeTime(time: string, language: Language, now = serverNow()): string {
  const seconds = Math.max(0, Math.floor((now - Date.parse(time)) / 1000));
  if (seconds < 45) return translate(language, "방금 전");
  const format = relativeTimeFormat(language);
  if (seconds < 3600) return format.format(-Math.round(seconds / 60), "minute");
  if (seconds < 86_400) return format.format(-Math.round(seconds / 3600), "hour");
  return format.format(-Math.round(seconds / 86_400), "day");
}
