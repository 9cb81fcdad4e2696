import { usePreferences } from "../core/context";
import { useLanguage } from "../language/useTranslate";
import { mediumDateTimeFormat } from "../lib/format";

/** Writes when a mail was written. Some mails bear a date that is none: it stays as it stands. */
export function useMailDate(): (date: string) => string {
  const language = useLanguage();
  const { timeZone } = usePreferences();
  return (date) => {
    const moment = Date.parse(date);
    return Number.isNaN(moment) ? date : mediumDateTimeFormat(language, timeZone).format(moment);
  };
}
