import "./TouchedMessageBar.css";
import { useEffect, useLayoutEffect, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import { findMessage } from "../../core/messages/timeline";
import { closeMenu } from "../../core/navigation/navigate";
import { isWritable } from "../../ui/focus";
import { MessageActionBar } from "./MessageActionBar";
import { buildMessageMenuName, findMenuMessageId, type MessageSurface } from "./message-menus";

/**
 * Keeps the list from following its latest message, which would take the touched one out of sight. Gives what lets it go on,
 * unless its reader has gone elsewhere meanwhile.
 */
function holdList({ scroll }: Core, message: Element): () => void {
  const list = message.closest(".message-scroll");
  const wasFollowing = scroll.isFollowing;
  const hold = () => scroll.stopFollowing();
  hold();
  // Near its end it would follow again after each move.
  list?.addEventListener("scroll", hold);
  const place = list?.scrollTop;
  return () => {
    list?.removeEventListener("scroll", hold);
    if (scroll.isAtLatest || (wasFollowing && list?.scrollTop === place)) scroll.followLatest();
  };
}

/** What can be done with the touched message. Below the list it covers nothing that somebody reads. */
export function TouchedMessageBar({ surface }: { surface: MessageSurface }) {
  const core = useCore();
  const id = useSlice(({ view }) => findMenuMessageId(surface, view.menu));
  const message = useSlice((state) => (id === undefined ? undefined : findMessage(state, id)));
  // There is nothing to do with what tells of an event, such as a message that has just been deleted elsewhere.
  const isShown = message !== undefined && message.systemEvent === undefined;
  const bar = useRef<HTMLDivElement>(null);
  const hasJustCome = useSlice(({ view }) => view.menu === buildMessageMenuName("bar", surface, id ?? ""));
  useEffect(() => {
    // Screen readers follow the focus: behind all later messages nobody would look for the bar.
    const isWriting = isWritable(document.activeElement);
    if (hasJustCome && id && !isWriting) bar.current?.querySelector("button")?.focus({ preventScroll: true });
  }, [hasJustCome, id]);
  useEffect(() => {
    if (id !== undefined && !isShown) closeMenu(core);
  }, [core, id, isShown]);
  useLayoutEffect(() => {
    if (!isShown || id === undefined) return;
    return () => {
      // Whoever has closed it or its menu by a key goes on from the message.
      if (document.activeElement !== document.body) return;
      const element = document.getElementById(
        surface === "timeline" ? `message-${id}` : `thread-message-${id}`,
      );
      element?.focus({ preventScroll: true });
    };
  }, [isShown, id, surface]);
  useEffect(() => {
    const element = id === undefined ? null : document.querySelector(".message-touched");
    if (!isShown || element === null) return;
    // The bar takes its room from the end of the list, where the message may stand.
    element.scrollIntoView({ block: "nearest" });
    const letListGo = surface === "timeline" ? holdList(core, element) : undefined;
    // Nobody may act on what they no longer see. The keyboard that comes up to search for an emoji may cover it.
    const observer = new IntersectionObserver((moves) => {
      const isSearching = document.activeElement?.matches(".message-reaction-picker input");
      if (moves.at(-1)?.isIntersecting === false && !isSearching) closeMenu(core);
    });
    observer.observe(element);
    return () => {
      observer.disconnect();
      letListGo?.();
    };
  }, [core, surface, isShown, id]);
  if (!isShown) return null;
  return (
    <div ref={bar} className="touched-message-bar">
      <MessageActionBar key={message.id} message={message} surface={surface} />
    </div>
  );
}
