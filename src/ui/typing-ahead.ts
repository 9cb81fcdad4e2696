import "./typing-ahead.css";
import { flushSync } from "react-dom";
import { isTouchScreen } from "../lib/screen";
import { findReachableLayer } from "./modal-layer";
import { focusStandIn } from "./useDialogFocus";

/** A syllable that has stood unchanged for so long is finished. */
const syllablePauseMs = 600;

/**
 * Takes the focus, and with it all keys, while the field that people mean is still on its way. In the end they go there in
 * their order, Enter among them.
 */
export class TypingAhead {
  readonly #field = document.createElement("textarea");
  readonly #origin = document.activeElement;
  readonly #listeners = new Set<() => void>();
  readonly #forget: () => void;
  #isComposing = false;
  #hasEnded = false;

  /** `label` is read out meanwhile; `keys` have been pressed already. */
  constructor(label: string, keys = "") {
    const field = this.#field;
    field.className = "typing-ahead";
    field.ariaLabel = label;
    field.value = keys;
    findReachableLayer().append(field);
    // Nobody wants a keyboard on the screen who had none.
    const isWanted = !isTouchScreen() || isWritable(this.#origin);
    this.#forget = isWanted ? focusStandIn(field) : () => {};

    let timer: ReturnType<typeof setTimeout> | undefined;
    const compose = (isComposing: boolean) => {
      clearTimeout(timer);
      if (isComposing) timer = setTimeout(compose, syllablePauseMs, false);
      if (this.#isComposing === isComposing) return;
      this.#isComposing = isComposing;
      for (const listener of this.#listeners) listener();
    };
    field.addEventListener("compositionstart", () => compose(true));
    field.addEventListener("compositionupdate", () => compose(true));
    field.addEventListener("compositionend", () => compose(false));
  }

  readonly isFocused = (): boolean => document.activeElement === this.#field;

  readonly isComposing = (): boolean => this.#isComposing;

  /** Tells when a syllable has been begun or finished. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** Brings what people wait for, as soon as that cuts no syllable in two, and writes into the field that has the focus then. */
  bring(open: () => void): Promise<void> {
    return this.#end(() => {
      // Fields that come take the focus from nobody else.
      this.#field.blur();
      flushSync(open);
      this.#writeHere();
    });
  }

  /** Writes into the field that has come by itself and has taken the focus; where none has, it is where it was. */
  handOn(): void {
    void this.#end(() => {
      if (document.activeElement === this.#field) this.#returnFocus();
      this.#writeHere();
    });
  }

  /**
   * Leads back to where the keys began, and presses them there, with Enter or without. Whoever has gone elsewhere meanwhile
   * stays there.
   */
  giveBack(withEnter = true): void {
    void this.#end(() => {
      const origin = this.#origin;
      const keys = withEnter ? this.#field.value : this.#field.value.replaceAll("\n", " ");
      if (document.activeElement === this.#field) this.#returnFocus();
      if (document.activeElement === origin) press(keys);
      else if (isWritable(origin)) writeInto(origin, keys);
    });
  }

  /** Ends at once, and gives the letters to whoever knows better where they belong. */
  take(): string {
    const { value } = this.#field;
    this.#field.value = "";
    this.giveBack();
    return value;
  }

  #returnFocus(): void {
    if (this.#origin instanceof HTMLElement) this.#origin.focus({ preventScroll: true });
  }

  #writeHere(): void {
    if (isWritable(document.activeElement)) press(this.#field.value);
    else if (isWritable(this.#origin)) writeInto(this.#origin, this.#field.value);
  }

  async #end(act: () => void): Promise<void> {
    if (this.#hasEnded) return;
    this.#hasEnded = true;
    // Never while React draws: what is written has to be drawn, too.
    await this.#untilSyllable();
    act();
    this.#forget();
    this.#field.remove();
  }

  async #untilSyllable(): Promise<void> {
    if (!this.#isComposing) return;
    await new Promise<void>((resolve) => {
      const stop = this.subscribe(() => {
        stop();
        resolve();
      });
    });
  }
}

/** Whether people can write in the element. */
export function isWritable(element: Element | null): element is HTMLInputElement | HTMLTextAreaElement {
  return element?.matches("textarea, input:not([type=checkbox], [type=radio], [type=file])") === true;
}

/** Writes where the focus is. In a field of one line Enter is pressed; elsewhere it is a new line, and sends nothing unseen. */
function press(keys: string): void {
  const field = document.activeElement;
  if (!isWritable(field)) return;
  const isLine = field instanceof HTMLInputElement;
  const end = isLine ? keys.indexOf("\n") : -1;
  const text = end === -1 ? keys : keys.slice(0, end);
  if (text !== "") flushSync(() => document.execCommand("insertText", false, text));
  if (end === -1) return;
  pressEnter(field);
  press(keys.slice(end + 1));
}

function pressEnter(field: HTMLInputElement | HTMLTextAreaElement): void {
  const event = new KeyboardEvent("keydown", {
    key: "Enter",
    code: "Enter",
    bubbles: true,
    cancelable: true,
  });
  let isLeftToForm = false;
  flushSync(() => {
    isLeftToForm = field.dispatchEvent(event);
  });
  if (!isLeftToForm || !field.form) return;
  const submit = [...field.form.elements].find(
    (element): element is HTMLButtonElement =>
      element instanceof HTMLButtonElement && element.type === "submit",
  );
  flushSync(() => submit?.click());
}

/** Writes into a field that cannot have the focus. */
function writeInto(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  field.setRangeText(text, field.selectionEnd ?? 0, field.selectionEnd ?? 0, "end");
  field.dispatchEvent(new InputEvent("input", { bubbles: true }));
}
