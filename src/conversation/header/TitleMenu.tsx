import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { useCore } from "../../core/context";
import { closeMenu } from "../../core/navigation/navigate";
import { FloatingLayer } from "../../ui/FloatingLayer";
import { placeBeside } from "../../ui/place-beside";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { ConversationMenu } from "./ConversationMenu";

interface TitleMenuProps {
  id: string;
  /** The button that opened it. */
  anchor: RefObject<HTMLElement | null>;
}

/** The open conversation's menu below its name. Escape closes it in the workspace's order of layers. */
export function TitleMenu({ id, anchor }: TitleMenuProps) {
  const core = useCore();
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => layer.current?.querySelector<HTMLElement>('[role="menuitem"]')?.focus(), []);
  useDialogFocus(layer);
  const isOutside = (target: EventTarget | null) =>
    target instanceof Node && !layer.current?.contains(target) && !anchor.current?.contains(target);
  const closeFromOutside = useEffectEvent(({ target }: PointerEvent) => {
    if (isOutside(target)) closeMenu(core);
  });
  useEffect(() => {
    const listener = (event: PointerEvent) => closeFromOutside(event);
    document.addEventListener("pointerdown", listener, true);
    return () => document.removeEventListener("pointerdown", listener, true);
  }, []);
  return (
    <FloatingLayer
      ref={layer}
      id={id}
      place={(element) => {
        // Below the line that says what the conversation is about.
        const names = anchor.current?.closest<HTMLElement>(".conversation-header-names");
        if (names) placeBeside(element, names, "start");
      }}
      onBlur={({ relatedTarget }) => {
        if (isOutside(relatedTarget)) closeMenu(core);
      }}
    >
      <ConversationMenu
        isComplete={false}
        onClose={() => {
          // The dialog that an entry has opened gives the focus back to where it is now.
          anchor.current?.focus();
          closeMenu(core);
        }}
      />
    </FloatingLayer>
  );
}
