import * as z from "zod/mini";

// The content-security policy forbids the generated code that zod would otherwise try to use.
z.config({ jitless: true });

type Check<T> = z.core.$ZodCheck<T> | z.core.CheckFn<T>;

// The bundler drops a record that nobody uses only if it may believe that making one does nothing else. It takes
// the word of these functions and of zod's own, but not of methods: so records call no method of a schema.

/** A schema with further rules, which are tried in their order. */
// @__NO_SIDE_EFFECTS__
export function checked<Schema extends z.ZodMiniType>(
  schema: Schema,
  ...checks: Check<z.output<Schema>>[]
): Schema {
  return schema.check(...checks);
}

// @__NO_SIDE_EFFECTS__
export function text(minLength: number, maxLength: number) {
  return z.string().check(z.minLength(minLength), z.maxLength(maxLength));
}

/** A text without the white space around it. */
// @__NO_SIDE_EFFECTS__
export function trimmedText(minLength: number, maxLength: number) {
  return z.string().check(z.trim(), z.minLength(minLength), z.maxLength(maxLength));
}

// @__NO_SIDE_EFFECTS__
export function integer(minimum: number, maximum: number) {
  return z.int().check(z.minimum(minimum), z.maximum(maximum));
}

/** A whole number in the query of an address, where everything is text. */
// @__NO_SIDE_EFFECTS__
export function queryInteger(minimum: number, maximum: number) {
  return z.coerce.number().check(z.int(), z.minimum(minimum), z.maximum(maximum));
}

// @__NO_SIDE_EFFECTS__
export function list<Item extends z.core.SomeType>(item: Item, minLength: number, maxLength: number) {
  return z.array(item).check(z.minLength(minLength), z.maxLength(maxLength));
}

export const IdString = trimmedText(1, 128);

const dayPattern =
  "(?:(?:\\d\\d[2468][048]|\\d\\d[13579][26]|\\d\\d0[48]|[02468][048]00|[13579][26]00)-02-29|" +
  "\\d{4}-(?:(?:0[13578]|1[02])-(?:0[1-9]|[12]\\d|3[01])|(?:0[469]|11)-(?:0[1-9]|[12]\\d|30)|02-(?:0[1-9]|1\\d|2[0-8])))";
const timePattern = "(?:[01]\\d|2[0-3]):[0-5]\\d(?::[0-5]\\d(?:\\.\\d+)?)?";

/** A moment in UTC as ISO 8601 text; the seconds may be left out. */
export const DateTime = checked(
  z.string(),
  z.regex(new RegExp(`^${dayPattern}T${timePattern}Z$`), "Invalid ISO datetime"),
);

/** The same with `Z` or a numeric offset. */
export const OffsetDateTime = checked(
  z.string(),
  z.regex(
    new RegExp(`^${dayPattern}T${timePattern}(?:Z|[+-](?:[01]\\d|2[0-3]):[0-5]\\d)$`),
    "Invalid ISO datetime",
  ),
);

function isPublicHost(host: string): boolean {
  if (host.startsWith("[") || /^\d{1,3}(\.\d{1,3}){3}$/.test(host)) return false;
  return host.includes(".") && !/(^|\.)(localhost|local|internal)$/.test(host);
}

function httpsAuthority(value: string): string | undefined {
  return /^https:\/\/([^/?#]+)/i.exec(value)?.[1];
}

export const ExternalImageUrl = z.pipe(
  checked(
    z.pipe(trimmedText(0, 2048), z.url()),
    z.refine(
      (value) => {
        const authority = httpsAuthority(value);
        if (authority === undefined || authority.includes("@")) return false;
        return isPublicHost(authority.replace(/:\d+$/, "").toLowerCase());
      },
      { message: "External images require a public HTTPS URL without credentials" },
    ),
  ),
  z.transform((value) => value.replace(/^https:/i, "https:")),
);

export const SafeLink = checked(
  trimmedText(0, 2048),
  z.refine(
    (value) => {
      if (value === "") return true;
      if (value.startsWith("/")) return !value.startsWith("//") && !value.includes("\\");
      const authority = httpsAuthority(value);
      return URL.canParse(value) && authority !== undefined && !authority.includes("@");
    },
    { message: "Links must be empty, a same-origin path, or an HTTPS URL without credentials" },
  ),
);

export const HexColor = checked(
  z.string(),
  z.trim(),
  z.regex(/^#[0-9a-f]{6}$/i, "Colors must use the #RRGGBB format"),
  z.toUpperCase(),
);

export const TimeZoneName = checked(
  trimmedText(1, 100),
  z.regex(/^[A-Za-z0-9._+-]+(?:\/[A-Za-z0-9._+-]+)*$/),
);

/** Hours and minutes of a day, "00:00" to "23:59". */
export const ClockTime = checked(z.string(), z.regex(/^(?:[01]\d|2[0-3]):[0-5]\d$/));

/** How many of something. */
export const Count = checked(z.int(), z.minimum(0));
export const PositiveInteger = checked(z.int(), z.minimum(1));

/** Leads to the next page of a list; null on the last one. */
export const NextCursor = z.nullable(text(0, 512));

/** Whether no value of the list repeats. */
export function areDistinct(values: readonly unknown[]): boolean {
  return new Set(values).size === values.length;
}

/** Whether a body of optional fields sets at least one of them; null is a value. */
export function hasAnyField(body: object): boolean {
  return Object.values(body).some((value) => value !== undefined);
}
