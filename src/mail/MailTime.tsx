import { useMailDate } from "./useMailDate";

/** When a mail was written. */
export function MailTime({ date }: { date: string }) {
  const format = useMailDate();
  return Number.isNaN(Date.parse(date)) ? date : <time dateTime={date}>{format(date)}</time>;
}
