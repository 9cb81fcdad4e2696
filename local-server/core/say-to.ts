import type { Person } from "./company";

/** What this server says itself, in the language that the person reads. */
export function sayTo({ preferences }: Person, korean: string, english: string): string {
  return preferences.language === "en" ? english : korean;
}
