/*
 * Shows all emoji in a floating layer beside the button that opened it, and toggles the chosen one
 * on the message. The picker's code is loaded apart from this module, with a loading text in its
 * place until then; prepareReactionPicker gives it and the emoji data a head start. The layer is
 * placed by hand through place, which may run often but moves it only when a size has changed.
 */
import "./ReactionPicker.css";
import { type RefObject, useRef } from "react";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { FieldSuspense } from "../../core/navigation/FieldSuspense";
import type { Language } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { getFreeHeight } from "../../lib/screen";
import { FloatingLayer } from "../../ui/FloatingLayer";
import { Loading } from "../../ui/Loading";
import { prepareEmojis } from "../emoji/emojis";
import { leaveActionBar } from "../message-actions/message-menus";
import { useFocusReturn } from "../message-actions/useFocusReturn";
import { placeReactionPicker } from "./picker-placement";
import { toggleReaction } from "./toggle-reaction";

const MessageEmojiPicker = lazyScreen(
  () => import("../emoji/MessageEmojiPicker"),
  (module) => module.MessageEmojiPicker,
);

/** Fetches what the picker needs before it is asked for. */
export function prepareReactionPicker(language: Language): void {
  // Nobody waits for these promises, so a failure is swallowed here instead of surfacing as an
  // unhandled rejection.
  for (const part of [MessageEmojiPicker.prepare(), prepareEmojis(language)]) part.catch(() => {});
}

interface ReactionPickerProps {
  message: Message;
  /** The button that opened it. */
  anchor: RefObject<HTMLButtonElement | null>;
}

/** The choice of all emoji beside a message. */
export function ReactionPicker({ message, anchor }: ReactionPickerProps) {
  const t = useTranslate();
  const core = useCore();
  const layer = useRef<HTMLDivElement>(null);
  // The sizes the layer was last placed for; a ref, because noting them must not cause another
  // render.
  const placedFor = useRef("");
  useFocusReturn(layer, anchor);

  function place(element: HTMLElement) {
    const size = { width: element.offsetWidth, height: element.offsetHeight };
    const page = { width: innerWidth, height: getFreeHeight() };
    // Compared as text, since freshly made objects are never equal. The place is worked out anew
    // when the layer grows, as when emoji take the place of the loading text, or when the free
    // room changes.
    const situation = JSON.stringify([size, page]);
    // Messages that come in move the button, but nobody wants to hit the emoji beside the chosen one.
    if (!anchor.current || situation === placedFor.current) return;
    // Noted only once there is a button to measure, so a call without one does not keep the next
    // from placing the layer.
    placedFor.current = situation;
    const { top, left } = placeReactionPicker(anchor.current.getBoundingClientRect(), size, page);
    element.style.top = `${top}px`;
    element.style.left = `${left}px`;
  }

  return (
    <FloatingLayer ref={layer} className="message-reaction-picker" place={place}>
      <FieldSuspense fallback={<Loading text={t("불러오는 중…")} />}>
        <MessageEmojiPicker
          onSelect={(emoji) => {
            // The action bar is left at once, without waiting for the server; a failure of the
            // toggle has to show elsewhere.
            leaveActionBar(core);
            void toggleReaction(core, message, emoji);
          }}
        />
      </FieldSuspense>
    </FloatingLayer>
  );
}
