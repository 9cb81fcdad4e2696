import { type AssistantScope, assistantMaxRangeDays } from "../../contracts/ai/assistant";
import { countOf } from "../../language/count-of";
import type { BilingualText } from "../../language/texts";
import { dayMs } from "./zoned-dates";

/** The time that a question is about. */
export interface AssistantPeriod {
  readonly from: string;
  readonly to: string;
  readonly label: BilingualText;
}

export function makePeriod(from: number, to: number, korean: string, english: string): AssistantPeriod {
  return { from: new Date(from).toISOString(), to: new Date(to).toISOString(), label: [korean, english] };
}

export function lastDays(days: number, now: number): AssistantPeriod {
  return makePeriod(now - days * dayMs, now, `최근 ${days}일`, `Last ${countOf(days, "day")}`);
}

/** Whether a question with this scope may reach as far as the period. */
export function isWithinScopeLimit(
  { from, to }: Pick<AssistantPeriod, "from" | "to">,
  scope: AssistantScope,
) {
  return Date.parse(to) - Date.parse(from) <= assistantMaxRangeDays[scope] * dayMs;
}
