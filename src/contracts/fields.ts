import * as z from "zod/mini";

// The content-security policy forbids the generated code that zod would otherwise try to use.
z.config({ jitless: true });

type Check<T> = z.core.$ZodCheck<T> | z.core.CheckFn<T>;

// The bundler drops a record that nobody uses if it knows that making it does nothing else. The functions marked
// here say so, and most of zod's; its `enum` and `int` do not, nor does any method or property of a schema.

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
export function integer(minimum = Number.MIN_SAFE_INTEGER, maximum = Number.MAX_SAFE_INTEGER) {
  return z.int().check(z.minimum(minimum), z.maximum(maximum));
}

/** A whole number in the query of an address, where everything is text. */
// @__NO_SIDE_EFFECTS__
export function queryInteger(minimum: number, maximum = Number.MAX_SAFE_INTEGER) {
  return z.coerce.number().check(z.int(), z.minimum(minimum), z.maximum(maximum));
}

// @__NO_SIDE_EFFECTS__
export function list<Item extends z.core.SomeType>(item: Item, minLength: number, maxLength: number) {
  return z.array(item).check(z.minLength(minLength), z.maxLength(maxLength));
}

/** A list with as many items as there are words. */
// @__NO_SIDE_EFFECTS__
export function oneForEach<Item extends z.core.SomeType>(words: { options: readonly string[] }, item: Item) {
  return z.array(item).check(z.length(words.options.length));
}

/** One of these words; `options` lists them. */
// @__NO_SIDE_EFFECTS__
export function oneOf<const Words extends readonly string[]>(words: Words) {
  return z.enum(words);
}

// As they would turn it, "견적\u202efdp.exe" reads as a PDF.
const turningSigns = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;
const visibleSign = /[^\s\p{Cc}\p{Cf}\p{Default_Ignorable_Code_Point}\u2800]/u;

/**
 * A name that somebody chose, without signs that turn text around; empty if nothing of it can be seen. Its letters are whole,
 * as people type them who search for it: names of files come from a Mac in parts.
 */
export function toHonestName(name: string): string {
  return visibleSign.test(name) ? name.replace(turningSigns, "").normalize() : "";
}

/** `toHonestName` for a name that shows alone, such as that of a file: one that cannot be seen is a question mark. */
export const toShownName = (name: string): string => name && (toHonestName(name) || "?");

/** A name in a record that is shown. What is sent to be stored stays as it was written. */
// @__NO_SIDE_EFFECTS__
export function shownName(schema: z.ZodMiniString<string>) {
  return schema.check(z.overwrite(toShownName));
}

export const IdString = trimmedText(1, 128);

/** How long the text of a message may be, and all that may become one. */
export const maxMessageLength = 16_000;

const dayPattern =
  "(?:(?:\\d\\d[2468][048]|\\d\\d[13579][26]|\\d\\d0[48]|[02468][048]00|[13579][26]00)-02-29|" +
  "\\d{4}-(?:(?:0[13578]|1[02])-(?:0[1-9]|[12]\\d|3[01])|(?:0[469]|11)-(?:0[1-9]|[12]\\d|30)|02-(?:0[1-9]|1\\d|2[0-8])))";
const timePattern = "(?:[01]\\d|2[0-3]):[0-5]\\d(?::[0-5]\\d(?:\\.\\d+)?)?";

// @__NO_SIDE_EFFECTS__
function momentIn(zonePattern: string) {
  const pattern = new RegExp(`^${dayPattern}T${timePattern}${zonePattern}$`);
  return z.string().check(z.regex(pattern, "Invalid ISO datetime"));
}

/** A moment in UTC as ISO 8601 text; the seconds may be left out. */
export const DateTime = momentIn("Z");

/** A moment as ISO 8601 text, with `Z` or a numeric offset; the seconds may be left out. */
export const OffsetDateTime = momentIn("(?:Z|[+-](?:[01]\\d|2[0-3]):[0-5]\\d)");

export const maxAddressLength = 2048;
export const WebAddress = checked(z.url(), z.maxLength(maxAddressLength));

function isPublicHost(host: string): boolean {
  if (host.startsWith("[") || /^\d{1,3}(\.\d{1,3}){3}$/.test(host)) return false;
  return host.includes(".") && !/(^|\.)(localhost|local|internal)$/.test(host);
}

function httpsAuthority(value: string): string | undefined {
  return /^https:\/\/([^/?#]+)/i.exec(value)?.[1];
}

export const ExternalImageUrl = z.pipe(
  checked(
    z.pipe(trimmedText(0, maxAddressLength), z.url()),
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
  trimmedText(0, maxAddressLength),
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

export const maxTimeZoneLength = 100;
export const TimeZoneName = checked(
  trimmedText(1, maxTimeZoneLength),
  z.regex(/^[A-Za-z0-9._+-]+(?:\/[A-Za-z0-9._+-]+)*$/),
);

/** Hours and minutes of a day, "00:00" to "23:59". */
export const ClockTime = checked(z.string(), z.regex(/^(?:[01]\d|2[0-3]):[0-5]\d$/));

export const maxPort = 65_535;
export const Port = integer(1, maxPort);

/** How many of something. */
export const Count = integer(0);
export const PositiveInteger = integer(1);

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
