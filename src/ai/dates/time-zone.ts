import { defaultPreferences, type Preferences } from "../../contracts/account";
import { usePreferences } from "../../core/context";

const known = new Map<string, boolean>();

export function isKnownTimeZone(timeZone: string): boolean {
  const answer = known.get(timeZone) ?? canFormat(timeZone);
  known.set(timeZone, answer);
  return answer;
}

function canFormat(timeZone: string): boolean {
  try {
    new Intl.DateTimeFormat("en-US", { timeZone });
    return true;
  } catch {
    return false;
  }
}

/** The time zone in which the person's days begin: a screen must survive one that this browser does not know. */
export function getTimeZone({ timeZone }: Pick<Preferences, "timeZone">): string {
  return isKnownTimeZone(timeZone) ? timeZone : defaultPreferences.timeZone;
}

export function useTimeZone(): string {
  return getTimeZone(usePreferences());
}
