/*
 * Converts quotas between their stored form and the text typed into fields. toQuotaDraft fills the
 * fields, changeMode keeps the limit plausible when the kind changes, and readQuota checks the
 * result against the contract's schema before it may be saved.
 */
import { AiUsageQuota, fewestDailyTokens, mostDailyRequests } from "../../../contracts/console/groups";
import type { Translate } from "../../../language/translate";
import type { Locale } from "../../../lib/locale";

export type QuotaMode = AiUsageQuota["mode"];

/** A quota while somebody types it. */
export interface QuotaDraft {
  mode: QuotaMode;
  /**
   * Text, not a number, so that an empty or half-typed field can be held as it is.
   */
  limit: string;
  priority: string;
}

export function toQuotaDraft({ mode, dailyLimit, priority }: AiUsageQuota): QuotaDraft {
  // A quota without a limit starts the field at "100", a number ready for use if requests are
  // chosen next.
  return { mode, limit: String(dailyLimit ?? 100), priority: String(priority) };
}

export const isLimited = (mode: QuotaMode) => mode === "requests" || mode === "tokens";

/**
 * Number("") is 0, which would let an empty priority pass as 0.
 */
const readNumber = (text: string) => (text.trim() === "" ? undefined : Number(text));

/** Nothing for a quota that cannot be. */
export function readQuota({ mode, limit, priority }: QuotaDraft): AiUsageQuota | undefined {
  // Text left in a disabled limit field does not count.
  const dailyLimit = isLimited(mode) ? readNumber(limit) : null;
  return AiUsageQuota.safeParse({ mode, dailyLimit, priority: readNumber(priority) }).data;
}

export function isSameQuota(one: AiUsageQuota, other: AiUsageQuota): boolean {
  return one.mode === other.mode && one.dailyLimit === other.dailyLimit && one.priority === other.priority;
}

/** Another kind of limit begins with one of its usual size, unless the number fits. */
export function changeMode(draft: QuotaDraft, mode: QuotaMode): QuotaDraft {
  const limit = Number(draft.limit);
  // Negated so that NaN, for which each comparison is false, also gets the usual size.
  if (mode === "tokens" && !(limit >= fewestDailyTokens)) return { ...draft, mode, limit: "100000" };
  if (mode === "requests" && !(limit >= 1 && limit <= mostDailyRequests))
    return { ...draft, mode, limit: "100" };
  return { ...draft, mode };
}

export function formatAiQuota(t: Translate, locale: Locale, { mode, dailyLimit }: AiUsageQuota): string {
  if (mode === "none") return t("정책 없음");
  if (mode === "unlimited") return t("무제한");
  return `${dailyLimit.toLocaleString(locale)} ${t(mode === "requests" ? "회/일" : "토큰/일")}`;
}
