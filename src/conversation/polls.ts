export const maxPollOptions = 10;

/** The moment that a local date-and-time field names, as UTC text; undefined when it names none. */
export function parseDateTimeInput(value: string | undefined): string | undefined {
  const time = value ? Date.parse(value) : Number.NaN;
  return Number.isNaN(time) ? undefined : new Date(time).toISOString();
}
