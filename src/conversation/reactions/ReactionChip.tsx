/*
 * Draws one reaction as a button that toggles it, with a tooltip that names the reactors. Pointer,
 * focus and Escape all steer one state, isShown. The tooltip is mounted at the first showing and
 * from then on only told to hide, so what it has loaded outlasts a pointer that leaves. Leaving
 * and blur change the state only while it is true; otherwise a mere blur would mount a tooltip
 * that was never asked for.
 */
import "./ReactionChip.css";
import { Suspense, useId, useRef, useState } from "react";
import { buildCustomEmojiImageUrl } from "../../api/reactions";
import type { Message } from "../../contracts/messages";
import type { Reaction } from "../../contracts/reactions";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { toggleReaction } from "./toggle-reaction";

const ReactorsTooltip = lazyScreen(
  () => import("./ReactorsTooltip"),
  (module) => module.ReactorsTooltip,
);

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
  // Ties the button to its tooltip for screen readers; the button refers to it only while the
  // tooltip shows.
  const tooltipId = useId();
  /** Undefined until somebody first turns to the emoji. */
  const [isShown, setShown] = useState<boolean>();
  const name = customEmoji ? `:${customEmoji.name}:` : emoji;
  // Names what a click will do, while aria-pressed tells how things stand: an own thumb among two
  // reads "👍 · 내 반응 삭제 · 2".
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
        onPointerLeave={() => isShown && setShown(false)}
        // A window that comes to the front focuses again what was clicked last.
        onFocus={(event) => {
          // Focus from the keyboard matches :focus-visible. Focus handed back after a mouse click
          // usually does not, so it opens the tooltip only with the pointer over the chip.
          if (event.currentTarget.matches(":focus-visible, :hover")) setShown(true);
        }}
        onBlur={() => isShown && setShown(false)}
        onKeyDown={(event) => {
          // Escape is used up only while there is a tooltip to hide; otherwise the key keeps its
          // usual effect.
          if (event.key !== "Escape" || !isShown) return;
          event.preventDefault();
          setShown(false);
        }}
      >
        {customEmoji ? (
          <img src={buildCustomEmojiImageUrl(customEmoji.id)} alt={name} loading="lazy" />
        ) : (
          <span className="reaction-chip-emoji">{emoji}</span>
        )}
        <span>{count}</span>
      </button>
      {isShown !== undefined && (
        <Suspense>
          <ReactorsTooltip
            anchor={chip}
            id={tooltipId}
            message={message}
            reaction={reaction}
            isShown={isShown}
          />
        </Suspense>
      )}
    </>
  );
}
