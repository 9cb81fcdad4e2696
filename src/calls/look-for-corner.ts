import { getFreeHeight, isNarrowScreen } from "../lib/screen";
import { type Corner, findOpenCorner, findUpperPlace } from "./window-place";

const fields = "textarea, [contenteditable='true'], input:focus";
/** Says at the foot of a list what is wrong, with the way out at its right. */
const notices = ".mail-trouble";
const menus = "[role='menu'], [role='listbox']";
/** What is to be filled in where a dialog is open, or played by. */
const dialogFields = "input:not([type='checkbox'], [type='radio']), select, [type='submit'], .tank-cockpit";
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

interface Outlook {
  /** Where the window stands now. */
  readonly corner: Corner;
  /** Where it stands while neither a menu nor a dialog is open. */
  readonly usual: Corner | undefined;
  /** Whether something that was opened over the conversation fills a phone's screen. */
  readonly isScreenFilled: boolean;
}

/** Its size where nothing limits it. */
function measureWanted(own: HTMLElement): { width: number; height: number } {
  const { maxHeight } = own.style;
  own.style.maxHeight = "";
  const { width, height } = own.getBoundingClientRect();
  own.style.maxHeight = maxHeight;
  return { width, height };
}

/** Looks over the page for the place of the window `own`, which has had `usual` so far. */
export function lookForCorner(own: HTMLElement, staysLong: boolean, usual: Corner | undefined): Outlook {
  const wanted = measureWanted(own);
  const page = { width: innerWidth, height: Math.min(getFreeHeight(), innerHeight) };
  const hidden = innerHeight - page.height;
  const raise = (free: Corner, by = hidden) => ({ ...free, bottom: free.bottom + by });
  const find = (taken: readonly DOMRect[], present: Corner | undefined) =>
    raise(findOpenCorner(wanted, page, taken, present && raise(present, -hidden)));

  const dialog = findDialog();
  const messagesTop = dialog ? undefined : findMessagesTop();
  const isNarrow = isNarrowScreen();
  const isScreenFilled = isNarrow && messagesTop === undefined;
  const lasting = [fields, notices, !isNarrow && bars].filter(Boolean).join();
  const written = listBoxes(own, lasting, dialog ?? document);
  const present = dialog ? usual : find(written, usual);
  const upper =
    staysLong && messagesTop !== undefined ? findUpperPlace(wanted, page, messagesTop, written) : undefined;
  const resting = upper ? raise(upper) : (present ?? find(written, undefined));
  const used = [menus, dialog && dialogFields, isScreenFilled && waysOut, !isNarrow && panels]
    .filter(Boolean)
    .join();
  const opened = listBoxes(own, used, dialog ?? document);
  const corner = opened.length === 0 ? resting : find([...written, ...opened], resting);
  return { corner, usual: present, isScreenFilled };
}
