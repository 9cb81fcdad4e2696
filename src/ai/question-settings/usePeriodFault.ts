import { assistantMaxRangeDays } from "../../contracts/ai/assistant";
import { useTranslate } from "../../language/useTranslate";
import { useAssistantScope } from "../scope";
import { usePeriod } from "./settings";

/** Why the next question cannot be asked about its period, in words. */
export function usePeriodFault(): string | undefined {
  const t = useTranslate();
  const days = assistantMaxRangeDays[useAssistantScope()];
  const { period, isValid } = usePeriod();
  if (isValid) return undefined;
  if (period === undefined) return t("시작일과 종료일을 모두 선택하세요.");
  return t(`이 질문 범위는 최대 ${days}일까지 조회할 수 있습니다.`, `This scope cannot exceed ${days} days.`);
}
