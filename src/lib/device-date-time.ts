/** What a `datetime-local` field shows for a moment on this device's own clock. */
export function formatDeviceDateTimeInput(moment: string | null): string {
  if (moment === null) return "";
  const date = new Date(moment);
  return new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 16);
}

export function parseDeviceDateTimeInput(value: string): string | null {
  const moment = new Date(value);
  return Number.isNaN(moment.getTime()) ? null : moment.toISOString();
}

/** What the clocks of a time zone show at a moment, written as if it were the world's own time. */
function readClock(moment: number, timeZone: string): number {
  const format = new Intl.DateTimeFormat("sv-SE", { timeZone, dateStyle: "short", timeStyle: "medium" });
  return Date.parse(`${format.format(moment).replace(" ", "T")}Z`);
}

/** The moment that a `datetime-local` field means in a time zone; not a number while the field is empty. */
export function parseZonedDateTimeInput(value: string, timeZone: string): number {
  const wanted = Date.parse(`${value}Z`);
  if (Number.isNaN(wanted)) return wanted;
  const guess = wanted - (readClock(wanted, timeZone) - wanted);
  // Summer time may begin or end in between.
  return guess + (wanted - readClock(guess, timeZone));
}
