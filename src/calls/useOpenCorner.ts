import { type RefObject, useEffect, useState } from "react";
import { keysOf } from "../lib/keys-of";
import { getFreeHeight, isNarrowScreen } from "../lib/screen";
import { type Corner, findOpenCorner, findUpperPlace } from "./window-place";

const fields = "textarea, [contenteditable='true'], input:focus";
const menus = "[role='menu'], [role='listbox']";
/** What is to be filled in where a dialog is open. */
const dialogFields = "input:not([type='checkbox'], [type='radio']), select, [type='submit']";
/** The ways out of what fills a phone's screen. */
const waysOut = ".dialog-close, .dialog-footer button, .side-panel-header button";
/** What stands around the conversation on a larger screen. */
const bars = ".global-header, .conversation-header";
const panels = ".side-panel";

const findDialog = () =>
  [...document.querySelectorAll("[aria-modal='true'], dialog:modal:not(.page-cover)")].at(-1);

/** What people are using or are about to type into, with the buttons around it. */
function listBoxes(own: Element, selector: string, root: ParentNode): DOMRect[] {
  const isFoot = (around: Element) => around.clientHeight < innerHeight / 2;
  return [...root.querySelectorAll(selector)]
    .filter((element) => !own.contains(element) && !element.closest("[inert]"))
    .filter((element) => element.getClientRects().length > 0)
    .map((element) => {
      const around = element.matches(fields) && element.closest("form");
      return (around && isFoot(around) ? around : element).getBoundingClientRect();
    });
}

const messages = ".message-list:not([inert] *, [hidden] *), .thread-panel .side-panel-body";

/** Where the messages begin that a window would hide, as on a phone. */
const findMessagesTop = () =>
  isNarrowScreen() ? document.querySelector(messages)?.getBoundingClientRect().top : undefined;

/**
 * Keeps the window off what people type into, also as that grows or a keyboard comes up, and off a panel, a menu or the
 * fields of a dialog for as long as it is open. One that `staysLong` leaves the newest messages in sight as well.
 */
export function useOpenCorner(
  element: RefObject<HTMLElement | null>,
  isFollowing: boolean,
  staysLong: boolean,
): { corner: Corner | undefined; isScreenFilled: boolean } {
  const [corner, setCorner] = useState<Corner>();
  /** Whether something that was opened over the conversation fills a phone's screen. */
  const [isScreenFilled, setScreenFilled] = useState(false);

  useEffect(() => {
    const own = element.current;
    if (!isFollowing || own === null) return;
    const life = new AbortController();
    const options = { capture: true, passive: true, signal: life.signal };
    /** Where it stands while neither a menu nor a dialog is open. */
    let usual: Corner | undefined;
    const place = () => {
      const { maxHeight } = own.style;
      own.style.maxHeight = "";
      const { width, height } = own.getBoundingClientRect();
      own.style.maxHeight = maxHeight;
      const wanted = { width, height };
      const page = { width: innerWidth, height: Math.min(getFreeHeight(), innerHeight) };
      const hidden = innerHeight - page.height;
      const raise = (free: Corner, by = hidden) => ({ ...free, bottom: free.bottom + by });
      const find = (taken: readonly DOMRect[], present: Corner | undefined) =>
        raise(findOpenCorner(wanted, page, taken, present && raise(present, -hidden)));

      const dialog = findDialog();
      const messagesTop = dialog ? undefined : findMessagesTop();
      const isNarrow = isNarrowScreen();
      const isFilled = isNarrow && messagesTop === undefined;
      setScreenFilled(isFilled);
      const written = listBoxes(own, isNarrow ? fields : `${bars}, ${fields}`, dialog ?? document);
      if (!dialog) usual = find(written, usual);
      const upper =
        staysLong && messagesTop !== undefined
          ? findUpperPlace(wanted, page, messagesTop, written)
          : undefined;
      const resting = upper ? raise(upper) : (usual ?? find(written, undefined));
      const used = [menus, dialog && dialogFields, isFilled && waysOut, !isNarrow && panels]
        .filter(Boolean)
        .join();
      const opened = listBoxes(own, used, dialog ?? document);
      const next = opened.length === 0 ? resting : find([...written, ...opened], resting);
      setCorner((now) => (now && keysOf(next).every((key) => next[key] === now[key]) ? now : next));
    };
    // What a press opens is there a moment later, and what has to be fetched comes by itself.
    let nextFrame = 0;
    const placeSoon = () => {
      cancelAnimationFrame(nextFrame);
      nextFrame = requestAnimationFrame(place);
    };
    const size = new ResizeObserver(place);
    size.observe(own);
    const page = new MutationObserver(placeSoon);
    page.observe(document.body, { childList: true, subtree: true });
    for (const type of ["focusin", "input", "click", "keyup", "popstate", "resize"])
      addEventListener(type, placeSoon, options);
    visualViewport?.addEventListener("resize", place, options);
    return () => {
      size.disconnect();
      page.disconnect();
      cancelAnimationFrame(nextFrame);
      life.abort();
    };
  }, [element, isFollowing, staysLong]);

  return { corner, isScreenFilled: isFollowing && isScreenFilled };
}
