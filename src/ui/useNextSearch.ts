import { type RefObject, useEffect, useRef } from "react";
import { isTouchScreen } from "../lib/screen";
import { isPointerInUse } from "../lib/waiting";

/**
 * Whoever has ticked somebody whom a search has found, or taken them out again, types the next name at once: the field has the
 * focus again, and its text gives way. The returned reference holds that text as long as it stands there; Enter behind it is
 * for the form.
 */
export function useNextSearch(search: RefObject<HTMLElement | null>, isForChoosing: boolean) {
  const doneWith = useRef<string>(undefined);
  useEffect(() => {
    const dialog = isForChoosing ? search.current?.closest('[role="dialog"]') : null;
    if (!dialog) return;
    const goOn = ({ target }: Event) => {
      const isChoice =
        target instanceof Element && target.closest('input[type="checkbox"], .chip-remove') !== null;
      const field = search.current?.querySelector("input");
      // Keys go on from where they are, and on a phone a keyboard would cover the list.
      if (!isChoice || !field || !isPointerInUse() || isTouchScreen()) return;
      field.focus({ preventScroll: true });
      field.select();
      doneWith.current = field.value;
    };
    dialog.addEventListener("click", goOn);
    return () => dialog.removeEventListener("click", goOn);
  }, [search, isForChoosing]);
  return doneWith;
}
