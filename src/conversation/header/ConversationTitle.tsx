import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { closeMenu, toggleMenu } from "../../core/navigation/navigate";
import { isDirectMessage } from "../../core/navigation/view";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { FloatingLayer } from "../../ui/FloatingLayer";
import { Icon } from "../../ui/Icon";
import { placeBeside } from "../../ui/place-beside";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { ConversationMenu } from "./ConversationMenu";

export const conversationMenu = "conversation";

/** The conversation's name, which opens its menu. */
export function ConversationTitle() {
  const t = useTranslate();
  const core = useCore();
  const name = useSlice(
    ({ team, view }) => findConversation(team.bootstrap, view.conversation?.id)?.displayName,
  );
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const isOpen = useSlice(({ view }) => view.menu === conversationMenu);
  const button = useRef<HTMLButtonElement>(null);
  if (name === undefined) {
    return <h1 className="conversation-header-title">{t("채널 없음")}</h1>;
  }
  const menuName = t(isDirect ? "다이렉트 메시지 메뉴" : "채널 메뉴");
  const menuId = isDirect ? "direct-message-menu" : "channel-menu";
  const close = () => closeMenu(core);
  return (
    <div className="channel-menu-anchor">
      <h1 className="conversation-header-title">
        <button
          ref={button}
          type="button"
          className={isOpen ? "channel-title-button open" : "channel-title-button"}
          aria-haspopup="menu"
          aria-expanded={isOpen}
          aria-controls={menuId}
          aria-label={`${name} · ${menuName}`}
          onClick={() => toggleMenu(core, conversationMenu)}
        >
          <span>{name}</span>
          <Icon name="chevron-down" size={16} />
        </button>
      </h1>
      {isOpen && (
        <TitleMenu id={menuId} anchor={button} onClose={close}>
          <ConversationMenu
            isComplete={false}
            onClose={() => {
              // The dialog that an entry has opened gives the focus back to where it is now.
              button.current?.focus();
              close();
            }}
          />
        </TitleMenu>
      )}
    </div>
  );
}

interface TitleMenuProps {
  id: string;
  anchor: RefObject<HTMLElement | null>;
  onClose: () => void;
  children: ReactNode;
}

/** Escape closes it in the workspace's order of layers. */
function TitleMenu({ id, anchor, onClose, children }: TitleMenuProps) {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => layer.current?.querySelector<HTMLElement>('[role="menuitem"]')?.focus(), []);
  useDialogFocus(layer);
  const isOutside = (target: EventTarget | null) =>
    target instanceof Node && !layer.current?.contains(target) && !anchor.current?.contains(target);
  const closeFromOutside = useEffectEvent(({ target }: PointerEvent) => {
    if (isOutside(target)) onClose();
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
        if (anchor.current) placeBeside(element, anchor.current, "start");
      }}
      onBlur={({ relatedTarget }) => {
        if (isOutside(relatedTarget)) onClose();
      }}
    >
      {children}
    </FloatingLayer>
  );
}
