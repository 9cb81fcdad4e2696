/** What the composer asks of the field that is written in. The field owns the words; the composer follows it. */
export interface TextBox {
  readonly selectionStart: number;
  readonly selectionEnd: number;
  readonly isComposing: boolean;
  readonly hasFocus: boolean;
  /** Puts another text in; what stood there cannot be brought back by undoing. */
  load(text: string): void;
  /** Changes the text in one step that the person can undo. */
  edit(text: string, selectionStart: number, selectionEnd: number): void;
  /** Ends an input method's composition: the syllable being built becomes part of the text. */
  settle(): void;
  /** Makes a change as soon as no syllable is being built: it would be torn apart. */
  afterComposition(change: () => void): void;
  focus(): void;
}

/** The stretch in which two texts differ: where it starts, where it ends in the first, and what the second has there. */
export function findChange(before: string, after: string): { start: number; end: number; piece: string } {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let tail = 0;
  while (tail < shorter - start && before.at(-1 - tail) === after.at(-1 - tail)) tail++;
  return { start, end: before.length - tail, piece: after.slice(start, after.length - tail) };
}

/**
 * Puts a text in place of the selection. The browser's own editing commands are the only changes that its undo knows;
 * the one for plain text takes Chromium seconds for a thousand lines.
 */
function insertUndoably(text: string): void {
  const asHtml = text.replaceAll("&", "&amp;").replaceAll("<", "&lt;");
  if (text.includes("\n") && document.execCommand("insertHTML", false, asHtml)) return;
  document.execCommand(text === "" ? "delete" : "insertText", false, text);
}

const growsByItself = typeof CSS !== "undefined" && CSS.supports("field-sizing", "content");

/** Makes the field as high as its text, for browsers whose fields don't do that themselves. */
export function fitHeight(field: HTMLTextAreaElement): void {
  if (growsByItself) return;
  field.style.height = "auto";
  const { scrollHeight, offsetHeight, clientHeight } = field;
  // A hidden field has no height to go by.
  if (scrollHeight > 0) field.style.height = `${scrollHeight + offsetHeight - clientHeight}px`;
}

class FieldTextBox implements TextBox {
  readonly #field: HTMLTextAreaElement;
  #isComposing = false;
  #waitingChange: (() => void) | undefined;

  constructor(field: HTMLTextAreaElement) {
    this.#field = field;
    field.addEventListener("compositionstart", () => {
      this.#isComposing = true;
    });
    for (const event of ["compositionend", "blur"]) {
      field.addEventListener(event, () => {
        this.#isComposing = false;
        const change = this.#waitingChange;
        this.#waitingChange = undefined;
        change?.();
      });
    }
  }

  get selectionStart() {
    return this.#field.selectionStart;
  }

  get selectionEnd() {
    return this.#field.selectionEnd;
  }

  get isComposing() {
    return this.#isComposing;
  }

  get hasFocus() {
    return document.activeElement === this.#field;
  }

  load(text: string): void {
    this.#field.value = text;
    fitHeight(this.#field);
  }

  edit(text: string, selectionStart: number, selectionEnd: number): void {
    const field = this.#field;
    this.focus();
    const { start, end, piece } = findChange(field.value, text);
    field.setSelectionRange(start, end);
    if (start < end || piece !== "") insertUndoably(piece);
    if (field.value !== text) field.value = text;
    field.setSelectionRange(selectionStart, selectionEnd);
    fitHeight(field);
  }

  settle(): void {
    if (!this.#isComposing) return;
    // Input methods end a composition when the field loses the focus, and only then for certain.
    this.#field.blur();
    this.focus();
  }

  afterComposition(change: () => void): void {
    if (!this.#isComposing) {
      change();
      return;
    }
    const earlier = this.#waitingChange;
    this.#waitingChange = () => {
      earlier?.();
      change();
    };
  }

  focus(): void {
    this.#field.focus({ preventScroll: true });
  }
}

export function createTextBox(field: HTMLTextAreaElement): TextBox {
  return new FieldTextBox(field);
}
