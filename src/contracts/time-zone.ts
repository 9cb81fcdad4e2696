const known = new Map<string, boolean>();

/** Whether there is a time zone of this name, as far as this machine knows. */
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
