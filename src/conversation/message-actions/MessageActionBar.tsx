import "./MessageActionBar.css";
import { type KeyboardEvent, useRef } from "react";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { nextTabIndex } from "../../ui/focus";
import { IconButton } from "../../ui/IconButton";
import { MessageMoreMenu } from "./MessageMoreMenu";
import { blurMessageActionBar, quickReaction } from "./message-actions";
import type { MessageActionBarProps } from "./props";
import { prepareReactionPicker, ReactionPicker } from "./ReactionPicker";

/** What people do most with a message, and the way to everything else. It shows for whoever turns to the message. */
export function MessageActionBar(bar: MessageActionBarProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { message, reactionPickerOpen, moreOpen } = bar;
  const pickerButton = useRef<HTMLButtonElement>(null);
  const moreButton = useRef<HTMLButtonElement>(null);
  const isPressed = useRef(false);
  const isSaved = message.savedByMe === true;
  const isLiked = (message.reactions ?? []).some(
    ({ emoji, reactedByMe }) => emoji === quickReaction && reactedByMe,
  );

  return (
    <>
      <div
        className="message-action-bar"
        role="toolbar"
        aria-label={t("메시지 작업")}
        data-open={reactionPickerOpen || moreOpen}
        onKeyDown={moveThroughBar}
        // On a touch screen the tap that brings the bar out may end on it; only one that began there is meant for it.
        onPointerDown={() => {
          isPressed.current = true;
        }}
        onClickCapture={(event) => {
          if (event.detail > 0 && !isPressed.current) event.stopPropagation();
          isPressed.current = false;
        }}
      >
        <IconButton
          icon="thumb-up"
          label={t("좋아요 반응")}
          aria-pressed={isLiked}
          onClick={() => bar.onToggleReaction(quickReaction)}
        />
        <IconButton
          ref={pickerButton}
          icon="smile"
          label={t("반응 추가")}
          aria-haspopup="dialog"
          aria-expanded={reactionPickerOpen}
          tabIndex={-1}
          onPointerEnter={() => prepareReactionPicker(language)}
          onFocus={() => prepareReactionPicker(language)}
          onClick={bar.onToggleReactionPicker}
        />
        <IconButton
          icon="bookmark"
          filled={isSaved}
          label={t(isSaved ? "나중에 보기에서 제거" : "나중에 보기로 저장")}
          aria-pressed={isSaved}
          tabIndex={-1}
          onClick={bar.onToggleSaved}
        />
        {bar.canReply && (
          <IconButton
            icon="reply"
            label={t("답글")}
            tabIndex={-1}
            onClick={() => {
              bar.onReply();
              requestAnimationFrame(blurMessageActionBar);
            }}
          />
        )}
        <IconButton
          ref={moreButton}
          icon="more-horizontal"
          label={t("더보기")}
          aria-haspopup="menu"
          aria-expanded={moreOpen}
          tabIndex={-1}
          onClick={bar.onToggleMore}
        />
      </div>
      {reactionPickerOpen && <ReactionPicker bar={bar} anchor={pickerButton} />}
      {moreOpen && <MessageMoreMenu bar={bar} anchor={moreButton} />}
    </>
  );
}

/** One stop for the Tab key, so that a screen full of messages is no long way; arrows lead on from there. */
function moveThroughBar(event: KeyboardEvent<HTMLElement>): void {
  const buttons = [...event.currentTarget.querySelectorAll<HTMLElement>("button")];
  const current = buttons.findIndex((button) => button.matches(":focus"));
  const next = nextTabIndex(event.key, current, buttons.length);
  if (next === undefined) return;
  event.preventDefault();
  buttons[next]?.focus();
}
