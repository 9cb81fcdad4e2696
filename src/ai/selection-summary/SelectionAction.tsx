/*
 * Shows a button while messages of an open channel are selected, and starts their summary on a
 * click. The outer component decides whether there can be a button at all; the inner one holds the
 * range, which a hook works out from the page's selection and the messages of the timeline. The
 * click hands that range to summarizeSelection.
 */
import "./SelectionAction.css";
import { useEffect, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { getOpenConversation, isConversationCovered } from "../../core/navigation/view";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { Icon } from "../../ui/Icon";
import { useAiFeature } from "../ai-features";
import { awaitQuestionField } from "../questions/focus-question-field";
import { findSelectedMessageRange, type MessageSelectionRange, readSelectedIds } from "./selection";
import { summarizeSelection } from "./selection-summary";

/** Offers to summarise the messages that are selected in a channel. */
export function SelectionAction() {
  const isOffered = useAiFeature("summary.selection");
  const hasSummaries = useSlice(({ team }) => team.aiSettings?.channelSummariesEnabled === true);
  const channelId = useSlice(({ view }) => {
    const conversation = isConversationCovered(view) ? undefined : getOpenConversation(view);
    return conversation?.kind === "channel" ? conversation.id : undefined;
  });
  // The key mounts the button afresh for each channel, so a range found in one is not offered in
  // the next.
  return isOffered && hasSummaries && channelId !== undefined ? <SummarizeButton key={channelId} /> : null;
}

function SummarizeButton() {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const range = useSelectedRange();
  if (range === undefined) return null;
  return (
    <button
      type="button"
      className="ai-selection-action"
      // A press must not take the selection away before it is a click.
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => {
        // The range is looked up again only in a later frame, so the one from this render is still
        // passed on below.
        getSelection()?.removeAllRanges();
        awaitQuestionField();
        void summarizeSelection(core, range);
      }}
    >
      <Icon name="sparkles" size={16} />
      {t("요약하기")}
      <span className="ai-selection-count">{numberFormat(language).format(range.messageCount)}</span>
    </button>
  );
}

/** Follows the page's selection, with one look a frame however fast it changes. */
function useSelectedRange(): MessageSelectionRange | undefined {
  const core = useCore();
  const [range, setRange] = useState<MessageSelectionRange>();
  useEffect(() => {
    let frame = 0;
    const look = () => {
      cancelAnimationFrame(frame);
      // The messages are read inside the frame, so the search sees those the core holds then, not
      // those from the time of the event.
      frame = requestAnimationFrame(() =>
        setRange(findSelectedMessageRange(core.state.timeline.messages, readSelectedIds())),
      );
    };
    // Something may be selected already when the button mounts, before any of the events below.
    look();
    const life = new AbortController();
    // Listening in the capture phase hears these even where an element stops them from bubbling.
    for (const event of ["selectionchange", "pointerup", "keyup"]) {
      document.addEventListener(event, look, { capture: true, signal: life.signal });
    }
    // Aborting removes all the listeners at once. The frame that is still due has to be cancelled
    // as well, or it would look once more after unmounting.
    return () => {
      life.abort();
      cancelAnimationFrame(frame);
    };
  }, [core]);
  return range;
}
