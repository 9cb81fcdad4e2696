import { defaultPreferences, type Preferences } from "../../contracts/account";
import { isKnownTimeZone } from "../../contracts/time-zone";
import { usePreferences } from "../../core/context";

/** The time zone in which the person's days begin: a screen must survive one that this browser does not know. */
export function getTimeZone({ timeZone }: Pick<Preferences, "timeZone">): string {
  return isKnownTimeZone(timeZone) ? timeZone : defaultPreferences.timeZone;
}

export function useTimeZone(): string {
  return getTimeZone(usePreferences());
}
