/*
 * Shows the open conversation's name as a button and, while view.menu holds this menu's name,
 * mounts the menu beside it. The menu loads lazily, and its Suspense has no fallback, so nothing
 * appears until it has arrived.
 */
import { Suspense, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { toggleMenu } from "../../core/navigation/navigate";
import { isDirectMessage } from "../../core/navigation/view";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { TitleMenu } from "./feature";

/**
 * The header compares view.menu with this constant too, to style itself while the menu is open.
 */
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
  // TitleMenu places itself by this button, gives it the focus back on closing, and does not count
  // a press on it as outside; otherwise that press would close the menu just before the click
  // toggles it.
  const button = useRef<HTMLButtonElement>(null);
  // With no conversation found there is nothing to open, so the heading holds no button.
  if (name === undefined) {
    return <h1 className="conversation-header-title">{t("채널 없음")}</h1>;
  }
  const menuName = t(isDirect ? "다이렉트 메시지 메뉴" : "채널 메뉴");
  // The button's aria-controls and the menu layer's id must be the same, so both take it from
  // here.
  const menuId = isDirect ? "direct-message-menu" : "channel-menu";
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
        <Suspense>
          <TitleMenu id={menuId} anchor={button} />
        </Suspense>
      )}
    </div>
  );
}
