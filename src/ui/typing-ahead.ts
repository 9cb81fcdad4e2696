import "./typing-ahead.css";
import { flushSync } from "react-dom";
import type { Translate } from "../language/translate";
import { isTouchScreen } from "../lib/screen";
import { isWritable } from "./focus";
import { lineBreak, press, readWords, sendKey, tabKey, write, writeInto } from "./kept-keys";
import { findReachableLayer } from "./modal-layer";
import { focusStandIn } from "./useDialogFocus";

/** A syllable that has stood unchanged for so long is finished. */
const syllablePauseMs = 600;

/**
 * Takes the focus, and with it all keys, while the field that people mean is still on its way. In the end they go there in
 * their order, Enter and Tab among them. A field with `data-takes-keys` gets those that nobody can have meant for the first one.
 */
export class TypingAhead {
  readonly #field = document.createElement("textarea");
  readonly #origin = document.activeElement;
  readonly #listeners = new Set<() => void>();
  readonly #forget: () => void;
  #isComposing = false;
  #hasEnded = false;
  /** Whether people have pressed something else meanwhile. */
  #isLeft = false;

  /** `keys` have been pressed already. */
  constructor(t: Translate, keys = "") {
    const field = this.#field;
    field.className = "typing-ahead";
    // What it holds goes along, whatever is left.
    field.dataset.draft = "";
    field.ariaLabel = t("불러오는 중…");
    field.value = keys;
    findReachableLayer().append(field);
    // Nobody wants a keyboard on the screen who had none.
    const isWanted = !isTouchScreen() || isWritable(this.#origin);
    this.#forget = isWanted ? focusStandIn(field) : () => {};

    const leave = (event: PointerEvent) => {
      const target = event.target instanceof Element ? event.target : undefined;
      const isIdle = target?.matches(":disabled, :disabled *") || target?.closest("button") === this.#origin;
      // One more press on a button that is busy already takes the focus nowhere.
      if (isIdle && this.isFocused()) event.preventDefault();
      else this.#isLeft = true;
    };
    addEventListener("pointerdown", leave, { capture: true, once: true });

    let timer: ReturnType<typeof setTimeout> | undefined;
    const compose = (isComposing: boolean) => {
      clearTimeout(timer);
      if (isComposing) timer = setTimeout(compose, syllablePauseMs, false);
      if (this.#isComposing === isComposing) return;
      this.#isComposing = isComposing;
      for (const listener of this.#listeners) listener();
    };
    const writeLines = (event: Event, text: string) => {
      event.preventDefault();
      document.execCommand("insertText", false, text.replace(/\r?\n/g, lineBreak));
    };
    field.addEventListener("paste", (event) => {
      const text = event.clipboardData?.getData("text/plain");
      if (text?.includes("\n")) writeLines(event, text);
    });
    const copy = (event: ClipboardEvent) => {
      const selected = field.value.slice(field.selectionStart, field.selectionEnd);
      if (!selected.includes(lineBreak)) return;
      event.preventDefault();
      event.clipboardData?.setData("text/plain", selected.replaceAll(lineBreak, "\n"));
      if (event.type === "cut") document.execCommand("delete");
    };
    field.addEventListener("copy", copy);
    field.addEventListener("cut", copy);
    let isTabDown = false;
    field.addEventListener("keydown", (event) => {
      const isEnter = event.key === "Enter" && !event.isComposing;
      if (isEnter && (event.ctrlKey || event.metaKey)) {
        event.preventDefault();
        field.value += sendKey;
      } else if (isEnter && event.shiftKey) writeLines(event, "\n");
      if (event.key !== "Tab" || event.shiftKey) return;
      event.preventDefault();
      if (event.isComposing) finishSyllable(field);
      // An input method may report one press twice.
      if (!isTabDown) field.value += tabKey;
      isTabDown = true;
    });
    field.addEventListener("keyup", ({ code }) => {
      if (code === "Tab") isTabDown = false;
    });
    field.addEventListener("compositionstart", () => compose(true));
    field.addEventListener("compositionupdate", () => compose(true));
    field.addEventListener("compositionend", () => compose(false));
  }

  readonly isFocused = (): boolean => document.activeElement === this.#field;

  readonly isComposing = (): boolean => this.#isComposing;

  /** The letters that have come to no field yet. */
  readonly getLetters = (): string => this.#field.value;

  /** Tells when a syllable has been begun or finished. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /**
   * Brings what people wait for, as soon as that cuts no syllable in two, and writes into the field that has the focus then.
   * Without Enter only the words go there: nobody has seen yet what it would send, or the key was pressed out of impatience.
   */
  bring(open: () => void, withEnter = true): Promise<void> {
    return this.#end(async () => {
      // What comes gives the focus back to where people were, when it closes.
      this.#field.blur();
      this.#returnFocus();
      flushSync(open);
      // A field that stood there already takes the focus right afterwards.
      await undefined;
      if (withEnter) this.#writeHere();
      else if (isWritable(document.activeElement)) write(readWords(this.#field.value).replace(/^\n+/, ""));
    });
  }

  /**
   * Writes into the field that has come by itself and has taken the focus; where none has, the letters go back. Whoever has
   * gone elsewhere while a panel came finds them in its field, and so does whoever was nowhere that they could go back to.
   */
  handOn(panel?: Element | null): void {
    const isHere = document.activeElement === this.#field;
    if (isHere && panel && !isWritable(this.#origin)) void this.#end(() => this.#writeInPanel(panel));
    else if (isHere) this.giveBack(false);
    else if (!panel || !this.#isLeft) void this.#end(() => this.#writeHere());
    else if (this.#hasEnded) this.#writeInPanel(panel);
    else void this.#end(() => this.#writeInPanel(panel));
  }

  /**
   * Leads back to where the keys began, and presses them there, or only writes where what Enter was for has not come.
   * Whoever has gone elsewhere meanwhile stays there.
   */
  giveBack(withEnter = true): void {
    void this.#end(() => {
      const origin = this.#origin;
      if (document.activeElement === this.#field) this.#returnFocus();
      if (!isWritable(origin)) return;
      const letters = this.#takeLetters();
      if (withEnter && document.activeElement === origin) press(letters);
      else writeInto(origin, letters);
    });
  }

  /**
   * Ends where another conversation was meant that has not come. The words wait where people were, but what they type next is
   * not for there either: it goes nowhere until they press a field.
   */
  giveUp(): void {
    void this.#end(() => {
      if (isWritable(this.#origin)) writeInto(this.#origin, this.#takeLetters());
    });
  }

  /** Ends at once, and gives the letters to whoever knows better where they belong. */
  take(): string {
    const letters = this.#takeLetters();
    this.giveBack();
    return readWords(letters);
  }

  #takeLetters(): string {
    const { value } = this.#field;
    this.#field.value = "";
    return value;
  }

  #returnFocus(): void {
    if (this.#origin instanceof HTMLElement) this.#origin.focus({ preventScroll: true });
  }

  #writeInPanel(panel: Element): void {
    const fields = [...panel.querySelectorAll("textarea")];
    const field = fields.find((one) => one.getClientRects().length > 0) ?? this.#origin;
    const letters = this.#takeLetters().replace(/\n+$/, "");
    if (document.activeElement === this.#field && field instanceof HTMLElement) field.focus();
    if (letters !== "" && isWritable(field)) writeInto(field, letters);
  }

  #writeHere(): void {
    const value = this.#takeLetters();
    if (value !== "" && !value.startsWith(tabKey)) {
      document.activeElement?.closest("form")?.querySelector<HTMLElement>("[data-takes-keys]")?.focus();
    }
    if (isWritable(document.activeElement)) press(value);
    else if (isWritable(this.#origin)) writeInto(this.#origin, value);
  }

  async #end(act: () => unknown): Promise<void> {
    if (this.#hasEnded) return;
    this.#hasEnded = true;
    // Never while React draws: what is written has to be drawn, too.
    await this.#untilSyllable();
    await act();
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

/** Puts keys behind those that are being kept for a field on its way; tells whether there is any. */
export function typeFurtherAhead(keys: string): boolean {
  const field = document.querySelector<HTMLTextAreaElement>(".typing-ahead:focus");
  if (field) field.value += keys;
  return field !== null;
}

function finishSyllable(field: HTMLElement): void {
  field.blur();
  field.focus({ preventScroll: true });
}
