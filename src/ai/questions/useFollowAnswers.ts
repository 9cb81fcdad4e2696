import { type RefObject, useLayoutEffect } from "react";
import { useCore } from "../../core/context";
import { isMotionReduced } from "../../ui/appearance";
import { questions } from "./questions";

/** Within how many pixels of its end a list counts as followed. */
const nearEnd = 80;
/** What stays free above the question that the reader is brought to. */
const margin = 12;

/** Brings the reader to the beginning of an answer, with what was asked above it. */
export function showTurn(box: Element, turn: Element, behavior: ScrollBehavior): void {
  if (!turn.lastElementChild) return;
  const answerTop = turn.lastElementChild.getBoundingClientRect().top;
  const questionHeight = answerTop - turn.getBoundingClientRect().top;
  // Of a long question the end is enough.
  const shownAbove = Math.min(questionHeight + margin, box.clientHeight / 3);
  // Not into view: that would move whatever stands around the panel, too.
  box.scrollBy({ top: answerTop - shownAbove - box.getBoundingClientRect().top, behavior });
}

/**
 * Brings the reader to a new question, and then to the beginning of its answer: what is being read never moves away.
 * Whoever reads further up is left in peace.
 */
export function useFollowAnswers(list: RefObject<HTMLElement | null>): void {
  const core = useCore();
  useLayoutEffect(() => {
    const box = list.current?.closest(".side-panel-body");
    if (!box) return;
    const showLatest = (behavior: ScrollBehavior) => {
      const latest = [...box.querySelectorAll(".ai-turn")].at(-1);
      if (latest) showTurn(box, latest, behavior);
    };
    showLatest("instant");
    return questions.store(core).subscribe((state, before) => {
      const isAsked = state.pending !== undefined && state.pending !== before.pending;
      const isChanged = state.turns !== before.turns || state.failed !== before.failed;
      const isFollowed = box.scrollHeight - box.scrollTop - box.clientHeight <= nearEnd;
      if (!isAsked && !(isChanged && isFollowed)) return;
      const behavior = isMotionReduced() || before.loading ? "instant" : "smooth";
      requestAnimationFrame(() => showLatest(behavior));
    });
  }, [core, list]);
}
