/*
 * Draws the toolbar of one message, with the reaction picker and the larger menu that open from
 * it. Which of them is open is read from the shared view state, and the buttons only ask for a
 * toggle, so the bar is drawn anew when that state changes. Liking and saving act directly,
 * without a menu. Pointer clicks are filtered on the way down to the buttons, and key presses are
 * handled on the way up from them.
 */
import "./MessageActionBar.css";
import { type KeyboardEvent, useRef } from "react";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { canPostInConversation } from "../../core/team/rights";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { toggleSaved } from "../../panels/saved-messages/saved-messages";
import { nextTabIndex } from "../../ui/focus";
import { IconButton } from "../../ui/IconButton";
import { prepareReactionPicker, ReactionPicker } from "../reactions/ReactionPicker";
import { toggleReaction } from "../reactions/toggle-reaction";
import { MessageMoreMenu } from "./MessageMoreMenu";
import {
  buildMessageMenuName,
  leaveActionBar,
  type MessageSurface,
  toggleMessageMenu,
  writeReply,
} from "./message-menus";

const thumbsUp = "\u{1F44D}";

interface MessageActionBarProps {
  message: Message;
  surface: MessageSurface;
}

/**
 * What people do most with a message, and the way to everything else. Only the few messages in sight have a bar, so it
 * may follow what it needs.
 */
export function MessageActionBar({ message, surface }: MessageActionBarProps) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const { id } = message;
  // The name is made of the kind of menu, the surface and the message, because one field of the
  // view tells which menu is open.
  const isPickerOpen = useSlice(({ view }) => view.menu === buildMessageMenuName("reactions", surface, id));
  const isMenuOpen = useSlice(({ view }) => view.menu === buildMessageMenuName("more", surface, id));
  const canReply = useSlice(canPostInConversation);
  const pickerButton = useRef<HTMLButtonElement>(null);
  const menuButton = useRef<HTMLButtonElement>(null);
  // A ref and not state: it changes between press and click, and nothing drawn depends on it.
  const isPressed = useRef(false);
  const isSaved = message.savedByMe === true;
  // A message without reactions counts as not liked, and so does a thumb that only others gave.
  const isLiked = (message.reactions ?? []).some(
    ({ emoji, reactedByMe }) => emoji === thumbsUp && reactedByMe,
  );

  // Picker and menu stand beside the toolbar, not in it. React passes events along the component
  // tree, so inside it their clicks and arrow keys would run through the bar's handlers too.
  return (
    <>
      <div
        className="message-action-bar"
        role="toolbar"
        aria-label={t("메시지 작업")}
        data-open={isPickerOpen || isMenuOpen}
        onKeyDown={moveThroughBar}
        // On a touch screen the tap that brings the bar out may end on it; only one that began there is meant for it.
        onPointerDown={() => {
          isPressed.current = true;
        }}
        onClickCapture={(event) => {
          // A click made by keyboard has a detail of 0 and passes without a press. A tap that
          // began elsewhere arrives with a detail of 1 and no press noted, and is stopped in the
          // capture phase, before a button hears of it.
          if (event.detail > 0 && !isPressed.current) event.stopPropagation();
          // Each press is good for one click.
          isPressed.current = false;
        }}
      >
        <IconButton
          icon="thumb-up"
          label={t("좋아요 반응")}
          aria-pressed={isLiked}
          onClick={() => {
            // The bar is left first, without waiting for what the toggle comes to.
            leaveActionBar(core);
            void toggleReaction(core, message, thumbsUp);
          }}
        />
        <IconButton
          ref={pickerButton}
          icon="smile"
          label={t("반응 추가")}
          aria-haspopup="dialog"
          aria-expanded={isPickerOpen}
          tabIndex={-1}
          onPointerEnter={() => prepareReactionPicker(language)}
          onFocus={() => prepareReactionPicker(language)}
          onClick={() => toggleMessageMenu(core, "reactions", surface, id)}
        />
        <IconButton
          icon="bookmark"
          filled={isSaved}
          label={t(isSaved ? "나중에 보기에서 제거" : "나중에 보기로 저장")}
          aria-pressed={isSaved}
          tabIndex={-1}
          onClick={() => {
            leaveActionBar(core);
            void toggleSaved(core, message);
          }}
        />
        {canReply && (
          <IconButton
            icon="reply"
            label={t("답글")}
            tabIndex={-1}
            onClick={() => writeReply(core, message, surface)}
          />
        )}
        <IconButton
          ref={menuButton}
          icon="more-horizontal"
          label={t("더보기")}
          aria-haspopup="menu"
          aria-expanded={isMenuOpen}
          tabIndex={-1}
          onClick={() => toggleMessageMenu(core, "more", surface, id)}
        />
      </div>
      {isPickerOpen && <ReactionPicker message={message} anchor={pickerButton} />}
      {isMenuOpen && <MessageMoreMenu message={message} surface={surface} anchor={menuButton} />}
    </>
  );
}

/** One stop for the Tab key, so that a screen full of messages is no long way; arrows lead on from there. */
function moveThroughBar(event: KeyboardEvent<HTMLElement>): void {
  // Looked up at each key, since the reply button is there only for those who may post: the bar
  // has five buttons or four.
  const buttons = [...event.currentTarget.querySelectorAll<HTMLElement>("button")];
  const current = buttons.findIndex((button) => button.matches(":focus"));
  const next = nextTabIndex(event.key, current, buttons.length);
  // Keys that lead nowhere keep what the browser does with them.
  if (next === undefined) return;
  event.preventDefault();
  // Focus set by script also reaches buttons with a tabIndex of -1, which Tab passes over.
  buttons[next]?.focus();
}
