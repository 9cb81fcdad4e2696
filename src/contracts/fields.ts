import * as z from "zod";

// The content-security policy forbids the generated code that zod would otherwise try to use.
z.config({ jitless: true });

export const IdString = z.string().trim().min(1).max(128);

const dayPattern =
  "(?:(?:\\d\\d[2468][048]|\\d\\d[13579][26]|\\d\\d0[48]|[02468][048]00|[13579][26]00)-02-29|" +
  "\\d{4}-(?:(?:0[13578]|1[02])-(?:0[1-9]|[12]\\d|3[01])|(?:0[469]|11)-(?:0[1-9]|[12]\\d|30)|02-(?:0[1-9]|1\\d|2[0-8])))";
const timePattern = "(?:[01]\\d|2[0-3]):[0-5]\\d(?::[0-5]\\d(?:\\.\\d+)?)?";

/** A moment in UTC as ISO 8601 text; the seconds may be left out. */
export const DateTime = z
  .string()
  .regex(new RegExp(`^${dayPattern}T${timePattern}Z$`), "Invalid ISO datetime");

/** The same with `Z` or a numeric offset. */
export const OffsetDateTime = z
  .string()
  .regex(
    new RegExp(`^${dayPattern}T${timePattern}(?:Z|[+-](?:[01]\\d|2[0-3]):[0-5]\\d)$`),
    "Invalid ISO datetime",
  );

function isPublicHost(host: string): boolean {
  if (host.startsWith("[") || /^\d{1,3}(\.\d{1,3}){3}$/.test(host)) return false;
  return host.includes(".") && !/(^|\.)(localhost|local|internal)$/.test(host);
}

function httpsAuthority(value: string): string | undefined {
  return /^https:\/\/([^/?#]+)/i.exec(value)?.[1];
}

export const ExternalImageUrl = z
  .string()
  .trim()
  .max(2048)
  .pipe(z.url())
  .refine(
    (value) => {
      const authority = httpsAuthority(value);
      if (authority === undefined || authority.includes("@")) return false;
      return isPublicHost(authority.replace(/:\d+$/, "").toLowerCase());
    },
    { message: "External images require a public HTTPS URL without credentials" },
  )
  .transform((value) => value.replace(/^https:/i, "https:"));

export const SafeLink = z
  .string()
  .trim()
  .max(2048)
  .refine(
    (value) => {
      if (value === "") return true;
      if (value.startsWith("/")) return !value.startsWith("//") && !value.includes("\\");
      const authority = httpsAuthority(value);
      return URL.canParse(value) && authority !== undefined && !authority.includes("@");
    },
    { message: "Links must be empty, a same-origin path, or an HTTPS URL without credentials" },
  );

export const HexColor = z
  .string()
  .trim()
  .regex(/^#[0-9a-f]{6}$/i, "Colors must use the #RRGGBB format")
  .toUpperCase();

export const TimeZoneName = z
  .string()
  .trim()
  .min(1)
  .max(100)
  .regex(/^[A-Za-z0-9._+-]+(?:\/[A-Za-z0-9._+-]+)*$/);

/** Hours and minutes of a day, "00:00" to "23:59". */
export const ClockTime = z.string().regex(/^(?:[01]\d|2[0-3]):[0-5]\d$/);

/** How many of something. */
export const Count = z.int().min(0);

/** Leads to the next page of a list; null on the last one. */
export const NextCursor = z.string().max(512).nullable();

/** Whether no value of the list repeats. */
export function areDistinct(values: readonly unknown[]): boolean {
  return new Set(values).size === values.length;
}

/** Whether a body of optional fields sets at least one of them; null is a value. */
export function hasAnyField(body: object): boolean {
  return Object.values(body).some((value) => value !== undefined);
}
