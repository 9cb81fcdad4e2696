import { type RefObject, useLayoutEffect, useRef } from "react";
import { useCore } from "../../core/context";
import { isMotionReduced } from "../../ui/appearance";
import { type QuestionState, questions } from "./question-state";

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
  // In a low panel the settings stand in its way.
  box.parentElement?.scrollTo({ top: box.parentElement.scrollHeight, behavior });
}

/** How many questions have no answer yet. */
const countOpen = ({ pending, waiting }: QuestionState) => (pending ? 1 : 0) + waiting.length;

/**
 * Brings the reader to a new question, and then to the beginning of its answer: what is being read never moves away.
 * Whoever reads something else by then is left in peace.
 */
export function useFollowAnswers(list: RefObject<HTMLElement | null>): void {
  const core = useCore();
  /** What stood last when another panel took this one's place. */
  const left = useRef<Element>(undefined);
  useLayoutEffect(() => {
    const box = list.current?.closest(".side-panel-body");
    if (!box) return;
    const show = (turn: Element | null | undefined, behavior: ScrollBehavior) => {
      if (turn) showTurn(box, turn, behavior);
    };
    const findTurns = () => [...box.querySelectorAll(".ai-turn")];
    const last = findTurns().at(-1);
    // Whoever comes back from a source goes on reading where they were, unless an answer has come since.
    if (last !== left.current || countOpen(questions.get(core)) > 0) show(last, "instant");
    const stop = questions.store(core).subscribe((state, before) => {
      const isAsked = countOpen(state) > countOpen(before);
      const latest = state.turns.at(-1);
      const isAnswered = latest !== undefined && latest.id !== before.turns.at(-1)?.id;
      const isFailed = state.failed.length > before.failed.length;
      const isFollowed = isNearEnd(box) || isInSight(box, box.querySelector(".ai-turn-pending"));
      if (!isAsked && !((isAnswered || isFailed) && isFollowed)) return;
      const behavior = isMotionReduced() || before.loading ? "instant" : "smooth";
      // Earlier answers come in above a question that is still on its way.
      const isLastWanted = isAsked || before.loading;
      requestAnimationFrame(() => {
        const answered = isAnswered && !isLastWanted && document.getElementById(`ai-turn-${latest.id}`);
        // Questions that still wait stand below the one that has just failed.
        show(answered || findTurns().at(isLastWanted ? -1 : -1 - countOpen(questions.get(core))), behavior);
      });
    });
    return () => {
      left.current = findTurns().at(-1);
      stop();
    };
  }, [core, list]);
}

function isNearEnd(box: Element): boolean {
  return box.scrollHeight - box.scrollTop - box.clientHeight <= nearEnd;
}

function isInSight(box: Element, turn: Element | null): boolean {
  if (!turn) return false;
  const [area, place] = [box.getBoundingClientRect(), turn.getBoundingClientRect()];
  return place.bottom > area.top && place.top < area.bottom;
}
