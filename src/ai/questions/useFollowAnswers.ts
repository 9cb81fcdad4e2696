import { type RefObject, useEffect } from "react";
import { useCore } from "../../core/context";
import { isMotionReduced } from "../../ui/appearance";
import { questions } from "./questions";

/** Within how many pixels of its end a list counts as followed. */
const nearEnd = 80;

/**
 * Brings the reader to a new question, and then to the beginning of its answer: what is being read never moves away.
 * Whoever reads further up is left in peace.
 */
export function useFollowAnswers(list: RefObject<HTMLElement | null>): void {
  const core = useCore();
  useEffect(() => {
    const box = list.current?.parentElement;
    if (!box) return;
    const scrollTo = (top: number, behavior: ScrollBehavior) => box.scrollTo({ top, behavior });
    const showLatest = (behavior: ScrollBehavior) => {
      const turns = box.querySelectorAll<HTMLElement>(".ai-turn");
      const latest = turns[turns.length - 1];
      if (latest) scrollTo(latest.offsetTop - box.offsetTop, behavior);
    };
    showLatest("instant");
    return questions.store(core).subscribe((state, before) => {
      const isAsked = state.pending !== undefined && state.pending !== before.pending;
      const isChanged =
        state.turns !== before.turns || state.progress !== before.progress || state.error !== before.error;
      const isFollowed = box.scrollHeight - box.scrollTop - box.clientHeight <= nearEnd;
      if (!isAsked && !(isChanged && isFollowed)) return;
      const behavior = isMotionReduced() || before.loading ? "instant" : "smooth";
      requestAnimationFrame(() => showLatest(behavior));
    });
  }, [core, list]);
}
