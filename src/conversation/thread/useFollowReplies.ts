import { type RefObject, useEffect } from "react";
import { useCore } from "../../core/context";

/** Brings the person to a reply of their own, and to those of others while they are at the end of the thread. */
export function useFollowReplies(end: RefObject<HTMLElement | null>): void {
  const core = useCore();
  useEffect(() => {
    const element = end.current;
    if (element === null) return;
    let isAtEnd = false;
    const observer = new IntersectionObserver((entries) => {
      isAtEnd = entries.at(-1)?.isIntersecting ?? false;
    });
    observer.observe(element);

    const unsubscribe = core.store.subscribe(({ thread: { thread } }, { thread: before }) => {
      const reply = thread?.replies.at(-1);
      const isNew = reply !== undefined && reply.id !== before.thread?.replies.at(-1)?.id;
      // The next page of a thread is read from where it begins.
      if (!isNew || thread?.root.id !== before.thread?.root.id || before.loadingMore) return;
      if (isAtEnd || core.isMe(reply.author)) {
        requestAnimationFrame(() => element.scrollIntoView({ block: "end" }));
      }
    });
    return () => {
      observer.disconnect();
      unsubscribe();
    };
  }, [core, end]);
}
