/*
 * Shows the commands for one message in a floating layer, and in their place the times for a
 * reminder once that is chosen. Commands are listed anew at each render and reach the reader in
 * two ways: as menu items, and as single keys heard on the whole window. Leaving always returns
 * the focus before the menu is closed. The layer's own key handler runs before the window's
 * listener, so a key it has used up does not also start a command.
 */
import "./MessageMoreMenu.css";
import {
  Fragment,
  type KeyboardEvent,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { closeMenu } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { CloseMenu } from "../../ui/close-menu";
import { FloatingLayer } from "../../ui/FloatingLayer";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { getWindowEdges, placeBeside } from "../../ui/place-beside";
import { findMessageCommand, listMessageCommands } from "./message-commands";
import { type MessageSurface, writeReply } from "./message-menus";
import { ReminderMenu } from "./ReminderMenu";
import { useFocusReturn } from "./useFocusReturn";
import { useMessageStatus } from "./useMessageStatus";

/** The part of the window in which the message's list shows. */
function getListEdges(anchor: Element) {
  const page = getWindowEdges();
  const list = anchor.closest(".message-scroll, .side-panel-body")?.getBoundingClientRect();
  // A message outside both kinds of list is bounded by the window alone.
  if (list === undefined) return page;
  // The overlap of both: with a window from 0 to 800 and a list from 60 to 900, the menu has 60 to
  // 800.
  return {
    top: Math.max(page.top, list.top),
    right: Math.min(page.right, list.right),
    bottom: Math.min(page.bottom, list.bottom),
    left: Math.max(page.left, list.left),
  };
}

interface MessageMoreMenuProps {
  message: Message;
  surface: MessageSurface;
  /** The button that opened it. */
  anchor: RefObject<HTMLButtonElement | null>;
}

/** Everything that can be done with a message, by pointer, arrow keys or single keys. */
export function MessageMoreMenu({ message, surface, anchor }: MessageMoreMenuProps) {
  const t = useTranslate();
  const core = useCore();
  const layer = useRef<HTMLDivElement>(null);
  const returnFocus = useFocusReturn(layer, anchor);
  const [isReminding, setReminding] = useState(false);
  // The two commands that need something of this menu: the surface it is on, or its switch to the
  // reminder times.
  const steps = {
    onReply: () => writeReply(core, message, surface),
    onChooseReminder: () => setReminding(true),
  };
  const groups = listMessageCommands(core, message, useMessageStatus(message), steps, t);
  const leave = () => {
    // What a command opens gives the focus back to where it was, and the menu will be gone.
    returnFocus();
    closeMenu(core);
  };

  // An effect event sees the commands of the latest render, though its listener is added only
  // once.
  const runCommand = useEffectEvent((event: globalThis.KeyboardEvent) => {
    // Letters typed into a field or an editable text are no commands.
    const isTyping = event.target instanceof Element && event.target.matches(":read-write");
    const command = findMessageCommand(groups.flat(), event);
    if (command === undefined || isTyping || event.defaultPrevented) return;
    event.preventDefault();
    // The focus must be back before the command runs, or returning it would take it from whatever
    // the command opens.
    leave();
    command.run();
  });
  useEffect(() => {
    const listener = (event: globalThis.KeyboardEvent) => runCommand(event);
    window.addEventListener("keydown", listener);
    return () => window.removeEventListener("keydown", listener);
  }, []);

  // Tells the first opening from the way back out of the reminder times, as isReminding is false
  // in both.
  const wasReminding = useRef(false);
  useLayoutEffect(() => {
    // Going in, the focus skips the back entry and lands on the first time; coming back, it lands
    // on the first entry that opens something further; at first it takes the top item.
    const first = isReminding
      ? ".message-more-menu-back + .menu-item"
      : wasReminding.current
        ? "[aria-haspopup]"
        : ".menu-item";
    layer.current?.querySelector<HTMLElement>(first)?.focus({ preventScroll: true });
    // Noted only after the choice above, which needs the value from before.
    wasReminding.current = isReminding;
  }, [isReminding]);

  function handleKey(event: KeyboardEvent) {
    if (event.key === "Tab") {
      // Without this, Tab would move on from the element that leave has just focused.
      event.preventDefault();
      leave();
    } else if (isReminding && (event.key === "Escape" || event.key === "ArrowLeft")) {
      // Here these keys go back one step and leave the menu open.
      event.preventDefault();
      setReminding(false);
    }
  }

  return (
    <FloatingLayer
      ref={layer}
      className="message-more-menu"
      onKeyDown={handleKey}
      place={(element) => {
        if (anchor.current) placeBeside(element, anchor.current, "end", getListEdges(anchor.current));
      }}
    >
      <CloseMenu value={leave}>
        {isReminding ? (
          <ReminderMenu message={message} onBack={() => setReminding(false)} />
        ) : (
          <MenuList label={t("더보기")}>
            {groups.map((group, index) => (
              <Fragment key={group[0]?.label}>
                {index > 0 && <MenuDivider />}
                {group.map(({ key, run, ...entry }) => (
                  <MenuItem key={entry.label} {...entry} {...(key && { shortcut: key })} onChoose={run} />
                ))}
              </Fragment>
            ))}
          </MenuList>
        )}
      </CloseMenu>
    </FloatingLayer>
  );
}
