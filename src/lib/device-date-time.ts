import { defaultPreferences } from "../contracts/account";
import { isKnownTimeZone } from "../contracts/time-zone";

const digits = (number: number, length = 2) => String(number).padStart(length, "0");

/**
 * What a `datetime-local` field shows for a moment on this device's own clock. While somebody types a year it is one like
 * 0002, whose clocks were apart from ours by seconds, too: the field must get back the very minute that stands in it.
 */
export function formatDeviceDateTimeInput(moment: string | null): string {
  if (moment === null) return "";
  const date = new Date(moment);
  const day = [digits(date.getFullYear(), 4), digits(date.getMonth() + 1), digits(date.getDate())];
  return `${day.join("-")}T${digits(date.getHours())}:${digits(date.getMinutes())}`;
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

/**
 * The moment that a `datetime-local` field means in a time zone; not a number while the field is empty. A zone that this
 * browser doesn't know is the one in which it shows all times then.
 */
export function parseZonedDateTimeInput(value: string, wantedZone: string): number {
  const timeZone = isKnownTimeZone(wantedZone) ? wantedZone : defaultPreferences.timeZone;
  const wanted = Date.parse(`${value}Z`);
  if (Number.isNaN(wanted)) return wanted;
  const guess = wanted - (readClock(wanted, timeZone) - wanted);
  // Summer time may begin or end in between.
  return guess + (wanted - readClock(guess, timeZone));
}
