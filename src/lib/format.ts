import { defaultPreferences, type Preferences } from "../contracts/account";
import { type Language, localeOf } from "./locale";

// Building a formatter takes a hundred times as long as using one, and lists format a thousand rows at once.

export type ClockSettings = Pick<Preferences, "language" | "timeZone" | "timeFormat">;

const time = { hour: "2-digit", minute: "2-digit" } as const;
const day = { month: "long", day: "numeric", weekday: "short" } as const;

const dateTimeStyles = {
  /** 09:30 AM */
  time,
  /** 03/02/2026, 09:30 AM */
  "date-time": { year: "numeric", month: "2-digit", day: "2-digit", ...time },
  /** Mar 2, 2026, 09:30 AM */
  "written-date-time": { year: "numeric", month: "short", day: "numeric", ...time },
  /** Mar 2, 09:30 AM */
  "short-date-time": { month: "short", day: "numeric", ...time },
  /** Mon, March 2 */
  day,
  /** Mon, March 2, 2026 */
  "day-of-year": { year: "numeric", ...day },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

export type DateTimeStyle = keyof typeof dateTimeStyles;

function remember<Format>(formats: Map<string, Format>, key: string, build: () => Format): Format {
  const known = formats.get(key);
  if (known !== undefined) return known;
  const format = build();
  formats.set(key, format);
  return format;
}

function buildDateTimeFormat(
  locale: string,
  timeZone: string,
  options: Intl.DateTimeFormatOptions,
): Intl.DateTimeFormat {
  try {
    return new Intl.DateTimeFormat(locale, { ...options, timeZone });
  } catch {
    // Preferences may name a zone that this browser doesn't know; a time in another zone beats no screen.
    return new Intl.DateTimeFormat(locale, { ...options, timeZone: defaultPreferences.timeZone });
  }
}

const dateTimeFormats = new Map<string, Intl.DateTimeFormat>();

/** The formatter of a style in a person's language, time zone and clock; the same one at every call. */
export function dateTimeFormat(style: DateTimeStyle, settings: ClockSettings): Intl.DateTimeFormat {
  const { language, timeZone, timeFormat } = settings;
  return remember(dateTimeFormats, `${style} ${language} ${timeFormat} ${timeZone}`, () =>
    buildDateTimeFormat(localeOf(language), timeZone, {
      ...dateTimeStyles[style],
      ...("hour" in dateTimeStyles[style] && { hourCycle: timeFormat === "24h" ? "h23" : "h12" }),
    }),
  );
}

/** A medium date with a short time, on the clock that the language itself prefers. */
export function mediumDateTimeFormat(language: Language, timeZone: string): Intl.DateTimeFormat {
  return remember(dateTimeFormats, `medium ${language} ${timeZone}`, () =>
    buildDateTimeFormat(localeOf(language), timeZone, { dateStyle: "medium", timeStyle: "short" }),
  );
}

/** Mar 2, 09:30 AM, on the browser's own clock: for what happened not long ago on one device or another. */
export function recentTimeFormat(language: Language): Intl.DateTimeFormat {
  return remember(
    dateTimeFormats,
    `recent ${language}`,
    () => new Intl.DateTimeFormat(localeOf(language), { month: "short", day: "numeric", ...time }),
  );
}

/** The calendar day of a moment in a time zone, such as 2026-03-02. */
export function formatDayKey(moment: Date | number, timeZone: string): string {
  return remember(dateTimeFormats, `key ${timeZone}`, () =>
    buildDateTimeFormat("en-CA", timeZone, { year: "numeric", month: "2-digit", day: "2-digit" }),
  ).format(moment);
}

const relativeTimeFormats = new Map<string, Intl.RelativeTimeFormat>();

/** Says "yesterday" where the language has a word for it. */
export function relativeTimeFormat(language: Language): Intl.RelativeTimeFormat {
  return remember(
    relativeTimeFormats,
    language,
    () => new Intl.RelativeTimeFormat(localeOf(language), { numeric: "auto" }),
  );
}

const numberFormats = new Map<string, Intl.NumberFormat>();

export function numberFormat(language: Language, maximumFractionDigits = 0): Intl.NumberFormat {
  return remember(
    numberFormats,
    `${language} ${maximumFractionDigits}`,
    () => new Intl.NumberFormat(localeOf(language), { maximumFractionDigits }),
  );
}

const largerUnits = ["KB", "MB", "GB"] as const;

/** A file's size in the largest unit that keeps it at 1 or above, such as 1.5 KB. */
export function formatFileSize(bytes: number, language: Language): string {
  if (bytes < 1024) return `${bytes} B`;
  let value = bytes / 1024;
  let unit = 0;
  while (value >= 1024 && unit < largerUnits.length - 1) {
    value /= 1024;
    unit++;
  }
  return `${numberFormat(language, value < 10 ? 1 : 0).format(value)} ${largerUnits[unit]}`;
}
