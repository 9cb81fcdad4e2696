import "./ReactionChip.css";
import { useId, useRef, useState } from "react";
import { buildCustomEmojiImageUrl } from "../../api/reactions";
import type { Message } from "../../contracts/messages";
import type { Reaction } from "../../contracts/reactions";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Tooltip } from "../../ui/Tooltip";
import { describeReactors } from "./describe-reactors";
import { toggleReaction } from "./toggle-reaction";
import { useReactors } from "./useReactors";

interface ReactionChipProps {
  message: Message;
  reaction: Reaction;
}

/** One emoji with its count. A click joins in or takes the own reaction back; whoever stays learns who reacted. */
export function ReactionChip({ message, reaction }: ReactionChipProps) {
  const core = useCore();
  const t = useTranslate();
  const { emoji, count, reactedByMe, customEmoji } = reaction;
  const chip = useRef<HTMLButtonElement>(null);
  const tooltipId = useId();
  const [isShown, setShown] = useState(false);
  const reactors = useReactors(isShown, {
    conversationId: message.channelId,
    messageId: message.id,
    emoji,
    count,
  });
  const name = customEmoji ? `:${customEmoji.name}:` : emoji;
  const action = t(reactedByMe ? "내 반응 삭제" : "같은 반응 추가");
  return (
    <>
      <button
        ref={chip}
        type="button"
        className="reaction-chip"
        aria-pressed={reactedByMe}
        aria-label={`${name} · ${action} · ${count}`}
        aria-describedby={isShown ? tooltipId : undefined}
        onClick={() => void toggleReaction(core, message, emoji)}
        onPointerEnter={() => setShown(true)}
        onPointerLeave={() => setShown(false)}
        // A window that comes to the front focuses again what was clicked last.
        onFocus={(event) => setShown(event.currentTarget.matches(":focus-visible, :hover"))}
        onBlur={() => setShown(false)}
        onKeyDown={(event) => {
          if (event.key !== "Escape" || !isShown) return;
          event.preventDefault();
          event.currentTarget.blur();
        }}
      >
        {customEmoji ? (
          <img src={buildCustomEmojiImageUrl(customEmoji.id)} alt={name} loading="lazy" />
        ) : (
          <span className="reaction-chip-emoji">{emoji}</span>
        )}
        <span>{count}</span>
      </button>
      {isShown && (
        <Tooltip anchor={chip} id={tooltipId}>
          {describeReactors(reactors, t)}
        </Tooltip>
      )}
    </>
  );
}
