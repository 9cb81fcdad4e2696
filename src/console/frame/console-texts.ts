import { HttpError } from "../../api/request";
import { isInDoubt, isUnanswered } from "../../api/unanswered";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { type Language, localeOf } from "../../lib/locale";
import { speaksToPeople } from "../../lib/speaks-to-people";

/** The server's code for a refusal; nothing for any other failure. */
export function getHttpErrorCode(failure: unknown): string | undefined {
  return failure instanceof HttpError ? failure.code : undefined;
}

/** What a page itself has against a request. Its message tells people what to do first. */
export class Objection extends Error {}

export interface FailureTexts {
  /** Whom or what it was about, where people press one entry of a list after the other. */
  of?: string;
  /** What the page says to certain refusals. */
  codes?: Readonly<Record<string, KnownText>>;
  /** What the page says to refusals whose codes begin alike. */
  prefixes?: Readonly<Record<string, KnownText>>;
  /** What the page says to refusals with an HTTP status. */
  statuses?: Readonly<Record<number, KnownText>>;
  /** Whether the failure's own words may be shown for the others: the server's, or those of the page's own check. */
  showsMessage?: boolean;
  otherwise: KnownText;
}

/** Said where the line broke before anybody could find out whether it was done all the same. */
export const inDoubt =
  "응답을 받지 못해 처리되었는지 알 수 없습니다. 잠시 후 다시 확인해 주세요." satisfies KnownText;

/** Says why a change failed, in the words of the page that tried it. */
export function describeConsoleFailure(
  t: Translate,
  failure: unknown,
  { codes = {}, prefixes = {}, statuses = {}, showsMessage = false, otherwise }: FailureTexts,
): string {
  if (failure instanceof Objection) return failure.message;
  if (isInDoubt(failure) || (isUnanswered(failure) && !navigator.onLine)) return t(inDoubt);
  if (failure instanceof HttpError) {
    const { code, status } = failure;
    const known = Object.hasOwn(codes, code) ? codes[code] : undefined;
    const alike = Object.entries(prefixes).find(([prefix]) => code.startsWith(prefix));
    const text = known ?? alike?.[1] ?? statuses[status];
    if (text) return t(text);
  }
  return showsMessage && speaksToPeople(failure) ? failure.message : t(otherwise);
}

/** Which of several typed entries the server refuses to save, and all others with it; nothing if it is not for one of them. */
export function describeWrongEntry(
  t: Translate,
  entries: readonly string[],
  isValid: (entry: string) => boolean,
): string {
  const wrong = entries.find((entry) => !isValid(entry));
  return wrong === undefined ? "" : t(`‘${wrong}’ 항목을 고쳐 주세요.`, `Correct the entry “${wrong}”.`);
}

const units = ["KB", "MB", "GB", "TB"];

export function formatByteSize(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  const step = Math.min(Math.floor(Math.log2(bytes) / 10), units.length);
  const size = bytes / 1024 ** step;
  return `${size.toFixed(size < 10 ? 2 : 1)} ${units[step - 1]}`;
}

const day = { year: "numeric", month: "short", day: "numeric" } as const;
const hour = { hour: "2-digit", minute: "2-digit" } as const;

const formats = new Map<Language, readonly [whole: Intl.DateTimeFormat, time: Intl.DateTimeFormat]>();

/** Kept, as making one takes a hundred times as long as using it, and tables have a thousand rows. */
function getFormats(language: Language) {
  const known = formats.get(language);
  if (known !== undefined) return known;
  const locale = localeOf(language);
  const made = [
    new Intl.DateTimeFormat(locale, { ...day, ...hour }),
    new Intl.DateTimeFormat(locale, hour),
  ] as const;
  formats.set(language, made);
  return made;
}

/** The day and the hour: where they don't fit on one line, the hour goes to the next as a whole. */
export function formatConsoleDateTime(
  t: Translate,
  moment: string | null | undefined,
  language: Language,
): string {
  if (!moment) return t("기록 없음");
  const date = new Date(moment);
  const [whole, hours] = getFormats(language);
  const time = hours.format(date);
  const before = whole.format(date).slice(0, -time.length).trimEnd();
  return [before, time].map((part) => part.replaceAll(" ", "\u00a0")).join(" ");
}
