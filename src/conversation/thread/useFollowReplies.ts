import { type RefObject, useEffect } from "react";
import { useCore } from "../../core/context";
import { readWhatIsSeen } from "../../core/messages/read";

/** Keeps the first reply in sight where it is while others are put above it. */
function holdPlace(body: Element): void {
  const edge = body.getBoundingClientRect().top;
  const topOf = (reply: Element) => reply.getBoundingClientRect().top;
  const replies = [...body.querySelectorAll(".thread-message:not(.thread-root-message)")];
  const reply = replies.find((one) => one.getBoundingClientRect().bottom > edge);
  if (reply === undefined) return;
  const before = topOf(reply);
  requestAnimationFrame(() => {
    body.scrollTop += topOf(reply) - before;
  });
}

/**
 * Brings the person to a reply of their own, and to those of others while they are at the end of the thread. Whoever has
 * come for a late reply stays there while the earlier ones are loaded.
 */
export function useFollowReplies(end: RefObject<HTMLElement | null>): void {
  const core = useCore();
  useEffect(() => {
    const element = end.current;
    if (element === null) return;
    // Where the panel's code comes after the replies, nothing else brings the person to the one that they came for.
    const { target } = core.state.view;
    document.getElementById(`thread-message-${target?.messageId}`)?.scrollIntoView({ block: "center" });
    let isAtEnd = false;
    const observer = new IntersectionObserver((entries) => {
      isAtEnd = entries.at(-1)?.isIntersecting ?? false;
      if (isAtEnd) void readWhatIsSeen(core);
    });
    observer.observe(element);
    core.isThreadEndInSight = () => isAtEnd;

    const unsubscribe = core.store.subscribe(({ thread: { thread } }, { thread: before }) => {
      if (thread === before.thread) return;
      if (thread?.root.id !== before.thread?.root.id) {
        // The end may have been in sight before the replies were there, and still be: it is looked for anew.
        observer.unobserve(element);
        observer.observe(element);
        return;
      }
      const reply = thread?.replies.at(-1);
      const isNew = reply !== undefined && reply.id !== before.thread?.replies.at(-1)?.id;
      if (!isNew && element.parentElement) holdPlace(element.parentElement);
      // The next page of a thread is read from where it begins.
      if (!isNew || before.loadingMore) return;
      if (isAtEnd || core.isMe(reply.author)) {
        requestAnimationFrame(() => element.scrollIntoView({ block: "end" }));
      }
    });
    return () => {
      observer.disconnect();
      core.isThreadEndInSight = () => false;
      unsubscribe();
    };
  }, [core, end]);
}
