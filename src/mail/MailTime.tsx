import { usePreferences } from "../core/context";
import { useLanguage } from "../language/useTranslate";
import { mediumDateTimeFormat } from "../lib/format";

/** When a mail was written. Some mails bear a date that is none: it shows as it stands. */
export function MailTime({ date }: { date: string }) {
  const language = useLanguage();
  const { timeZone } = usePreferences();
  const moment = Date.parse(date);
  if (Number.isNaN(moment)) return date;
  return <time dateTime={date}>{mediumDateTimeFormat(language, timeZone).format(moment)}</time>;
}
