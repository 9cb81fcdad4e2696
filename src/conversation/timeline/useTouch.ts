import { type FocusEvent, type MouseEvent, useMemo, useState } from "react";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { isTouchScreen } from "../../lib/screen";
import { type MessageSurface, touchMessage } from "../message-actions/message-menus";
import type { OwnMarks } from "./useMessageMarks";

/**
 * Whether a message has its bar, and what its element needs for that. On touch screens only the focus of a keyboard
 * brings the bar, until the one below the list has taken over.
 */
export function useTouch(
  surface: MessageSurface,
  { id, systemEvent }: Message,
  { hasActions, hasMenu }: Pick<OwnMarks, "hasActions" | "hasMenu">,
) {
  const core = useCore();
  const [isTouched, setTouched] = useState(false);
  const handlers = useMemo(() => {
    const leave = () => setTouched(false);
    return {
      onPointerEnter: () => setTouched(!isTouchScreen()),
      onPointerLeave: leave,
      onFocus: ({ target }: FocusEvent) => setTouched(!isTouchScreen() || target.matches(":focus-visible")),
      onBlur: ({ currentTarget, relatedTarget }: FocusEvent) => {
        if (!currentTarget.contains(relatedTarget)) leave();
      },
      onClick: ({ target }: MouseEvent) => touchMessage(core, surface, id, target),
    };
  }, [core, surface, id]);
  if (systemEvent !== undefined) return { hasBar: false, handlers: { ...handlers, tabIndex: -1 } };
  const isTouch = isTouchScreen();
  return {
    hasBar: isTouch ? isTouched && !hasMenu : hasActions || isTouched,
    handlers: { ...handlers, tabIndex: isTouch && hasActions ? 0 : -1 },
  };
}
