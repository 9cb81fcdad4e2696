import "./TouchedMessageBar.css";
import { useEffect } from "react";
import { useSlice } from "../../core/context";
import { findMessage } from "../../core/messages/timeline";
import { MessageActionBar } from "./MessageActionBar";
import { findMenuMessageId, type MessageSurface } from "./message-menus";

/** What can be done with the touched message. Below the list it covers nothing that somebody reads. */
export function TouchedMessageBar({ surface }: { surface: MessageSurface }) {
  const id = useSlice(({ view }) => findMenuMessageId(surface, view.menu));
  const message = useSlice((state) => (id === undefined ? undefined : findMessage(state, id)));
  const isShown = message !== undefined;
  useEffect(() => {
    // The bar takes its room from the end of the list, where the message may stand.
    if (isShown) document.querySelector(".message-touched")?.scrollIntoView({ block: "nearest" });
  }, [isShown]);
  if (!isShown) return null;
  return (
    <div className="touched-message-bar">
      <MessageActionBar key={message.id} message={message} surface={surface} />
    </div>
  );
}
