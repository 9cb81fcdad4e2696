import { type MouseEvent, useMemo, useState } from "react";
import { useCore } from "../../core/context";
import { type MessageSurface, touchMessage } from "../message-actions/message-menus";

/** Whether the pointer or the focus is on the message whose element takes these handlers. */
export function useTouch(surface: MessageSurface, messageId: string) {
  const core = useCore();
  const [isTouched, setTouched] = useState(false);
  const handlers = useMemo(() => {
    const enter = () => setTouched(true);
    const leave = () => setTouched(false);
    return {
      onPointerEnter: enter,
      onPointerLeave: leave,
      onFocus: enter,
      onBlur: leave,
      onClick: ({ target }: MouseEvent) => touchMessage(core, surface, messageId, target),
    };
  }, [core, surface, messageId]);
  return { isTouched, handlers };
}
