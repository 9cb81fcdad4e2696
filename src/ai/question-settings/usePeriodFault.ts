import { useTranslate } from "../../language/useTranslate";
import { describeScopeLimit } from "../dates/period";
import { useAssistantScope } from "../scope";
import { usePeriod } from "./settings";

/** Why the next question cannot be asked about its period, in words. */
export function usePeriodFault(): string | undefined {
  const t = useTranslate();
  const scope = useAssistantScope();
  const { period, isValid } = usePeriod();
  if (isValid) return undefined;
  if (period === undefined) return t("시작일과 종료일을 모두 선택하세요.");
  return t(...describeScopeLimit(scope));
}
