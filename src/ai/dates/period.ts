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

/** How far questions with this scope reach. */
export function describeScopeLimit(scope: AssistantScope): BilingualText {
  const days = assistantMaxRangeDays[scope];
  return [`이 질문 범위는 최대 ${days}일까지 조회할 수 있습니다.`, `This scope cannot exceed ${days} days.`];
}

/** Whether a question with this scope may reach as far as the period. */
export function isWithinScopeLimit(
  { from, to }: Pick<AssistantPeriod, "from" | "to">,
  scope: AssistantScope,
) {
  return Date.parse(to) - Date.parse(from) <= assistantMaxRangeDays[scope] * dayMs;
}
