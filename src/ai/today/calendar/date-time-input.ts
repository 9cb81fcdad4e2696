import { getZonedWallClock } from "../../dates/zoned-dates";

// What a `datetime-local` field holds, such as "2026-03-02T09:30", is a wall clock's reading in the person's own zone.

type WallClock = NonNullable<ReturnType<typeof getZonedWallClock>>;

const toUtc = ({ year, month, day, hour, minute }: WallClock) => Date.UTC(year, month - 1, day, hour, minute);

/** The moment at which clocks in the zone show this; nothing for a day or an hour that they skip. */
export function parseZonedDateTimeInput(value: string, timeZone: string): string | null {
  const fields = /^(\d{4})-(\d{2})-(\d{2})T(\d{2}):(\d{2})$/.exec(value)?.slice(1).map(Number);
  if (fields === undefined) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = fields;
  if (month < 1 || month > 12 || day < 1 || day > 31 || hour > 23 || minute > 59) return null;
  const target = toUtc({ year, month, day, hour, minute });
  let moment = target;
  for (let pass = 0; pass < 3; pass++) {
    const shown = getZonedWallClock(moment, timeZone);
    if (shown === undefined) return null;
    moment += target - toUtc(shown);
  }
  return formatZonedDateTimeInput(moment, timeZone) === value ? new Date(moment).toISOString() : null;
}

export function formatZonedDateTimeInput(moment: number, timeZone: string): string {
  const shown = getZonedWallClock(moment, timeZone);
  if (shown === undefined) return "";
  const { year, month, day, hour, minute } = shown;
  const pad = (value: number) => String(value).padStart(2, "0");
  return `${String(year).padStart(4, "0")}-${pad(month)}-${pad(day)}T${pad(hour)}:${pad(minute)}`;
}
