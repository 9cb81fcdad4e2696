import { flushSync } from "react-dom";
import { pause } from "../../lib/pause";
import { press } from "../../ui/kept-keys";

const checkMs = 50;
const unsaved = "data-unsaved";

const isAwaiting = (field: HTMLInputElement) => field.dataset.awaits === "true";

/** A search in which names are being chosen while the person is busy with something else beside it. */
interface LeftSearch {
  readonly field: HTMLInputElement;
  /** The dialog or form that it stands in. */
  readonly around: Element;
  /** What sends them, if that has been pressed already. */
  sender?: HTMLElement;
}

/**
 * Names that somebody types one after the other, each with Enter, are looked for one after the other. Whoever goes on to what
 * stands beside them, such as a role, has them all chosen, and the button that sends them waits for the last. Returns the way
 * to stop.
 */
export function chooseLeftNames(): () => void {
  const life = new AbortController();
  let isPressing = false;
  let left: LeftSearch | undefined;

  const chooseAll = async (search: LeftSearch, keys: string) => {
    left = search;
    const isMissed = await choose(search.field, keys);
    left = undefined;
    const { around, sender } = search;
    // Sending would take away what is said of a name that was not found.
    if (sender?.isConnected && !(isMissed && around.querySelector('[role="alert"]'))) sender.click();
  };

  const notePress = () => {
    isPressing = true;
    setTimeout(() => {
      isPressing = false;
    });
  };
  const takeOver = ({ target, relatedTarget }: FocusEvent) => {
    const field = document.querySelector<HTMLInputElement>('[data-awaits="true"]');
    const around = field?.closest('[role="dialog"], form');
    if (!isPressing || !field || !around || relatedTarget === field) return;
    if (!(target instanceof HTMLTextAreaElement) || !target.matches(".typing-ahead")) return;
    const { value } = target;
    if (!value.startsWith("\n")) return;
    target.value = "";
    void chooseAll({ field, around }, value);
  };
  const holdSender = (event: MouseEvent) => {
    const button = event.target instanceof Element ? event.target.closest("button") : null;
    if (!left || !event.isTrusted || !button?.matches('.button-primary, [type="submit"]')) return;
    if (!left.around.contains(button)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    left.sender = button;
  };

  /** Whom Enter was to take in at once goes with the page or the entry beside a list: the person is asked. */
  const keepField = async ({ key, target }: KeyboardEvent) => {
    if (key !== "Enter" || !(target instanceof HTMLInputElement) || !isAwaiting(target)) return;
    if (target.hasAttribute(unsaved) || target.closest('[role="dialog"]')) return;
    target.setAttribute(unsaved, "");
    do await pause(checkMs);
    while (target.isConnected && (isAwaiting(target) || left?.field === target));
    target.removeAttribute(unsaved);
  };

  const { signal } = life;
  addEventListener("keydown", (event) => void keepField(event), { capture: true, signal });
  addEventListener("mousedown", notePress, { capture: true, signal });
  addEventListener("focusout", takeOver, { capture: true, signal });
  addEventListener("click", holdSender, { capture: true, signal });
  return () => life.abort();
}

/** Does in the field what the keys would have done, without taking the focus there. Tells whether some name was not found. */
async function choose(field: HTMLInputElement, keys: string): Promise<boolean> {
  let isMissed = false;
  const [, ...names] = keys.split("\n");
  for (const [index, name] of names.entries()) {
    do await pause(checkMs);
    while (isAwaiting(field) && field.isConnected && document.activeElement !== field);
    if (!field.isConnected) return isMissed;
    if (document.activeElement === field) {
      press(`\n${names.slice(index).join("\n")}`);
      return isMissed;
    }
    const enter = new KeyboardEvent("keydown", {
      key: "Enter",
      code: "Enter",
      bubbles: true,
      cancelable: true,
    });
    flushSync(() => field.dispatchEvent(enter));
    if (field.value !== "") isMissed = true;
    if (name === "") continue;
    field.setRangeText(name, 0, field.value.length, "end");
    flushSync(() => field.dispatchEvent(new InputEvent("input", { bubbles: true })));
  }
  return isMissed;
}
