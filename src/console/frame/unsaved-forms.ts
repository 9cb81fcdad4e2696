import { useEffect } from "react";
import type { Translate } from "../../language/translate";

const unsaved = new Set<symbol>();

/** Notes that a form on the page holds what has not been saved. */
export function useUnsavedForm(isChanged: boolean): void {
  useEffect(() => {
    if (!isChanged) return;
    const form = Symbol();
    unsaved.add(form);
    return () => void unsaved.delete(form);
  }, [isChanged]);
}

/** Whether the page may go: the person is asked where something would be lost with it. */
export function mayLeavePage(t: Translate): boolean {
  return unsaved.size === 0 || confirm(t("저장되지 않은 변경 사항을 버릴까요?"));
}
