import "./TouchedMessageBar.css";
import { useEffect, useLayoutEffect, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { findMessage } from "../../core/messages/timeline";
import { closeMenu } from "../../core/navigation/navigate";
import { isWritable } from "../../ui/focus";
import { MessageActionBar } from "./MessageActionBar";
import { buildMessageMenuName, findMenuMessageId, type MessageSurface } from "./message-menus";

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
    // Nobody may act on what they no longer see. The keyboard that comes up to search for an emoji may cover it.
    const observer = new IntersectionObserver((moves) => {
      const isSearching = document.activeElement?.matches(".message-reaction-picker input");
      if (moves.at(-1)?.isIntersecting === false && !isSearching) closeMenu(core);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [core, isShown, id]);
  if (!isShown) return null;
  return (
    <div ref={bar} className="touched-message-bar">
      <MessageActionBar key={message.id} message={message} surface={surface} />
    </div>
  );
}
