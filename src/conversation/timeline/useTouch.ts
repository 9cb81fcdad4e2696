import { useMemo, useState } from "react";

/** Whether the pointer or the focus is on an element that takes these handlers. */
export function useTouch() {
  const [isTouched, setTouched] = useState(false);
  const handlers = useMemo(() => {
    const enter = () => setTouched(true);
    const leave = () => setTouched(false);
    return { onPointerEnter: enter, onPointerLeave: leave, onFocus: enter, onBlur: leave };
  }, []);
  return { isTouched, handlers };
}
