import { createStore, type StoreApi, useStore } from "zustand";
import type { Translate } from "../../language/translate";
import { createUuidV4 } from "../../lib/uuid";
import { type ComposerState, type Content, createContent, maxTextLength, textTooLong } from "./content";
import type { MessageComposerProps } from "./props";
import type { TextBox } from "./text-box";
import { TypingSignal } from "./typing-signal";

/** One composer from its mount to its end. Components draw what it holds and decide nothing. */
export class Composer {
  readonly store: StoreApi<ComposerState>;
  readonly typing = new TypingSignal((active) => this.props.onTypingChange(active));
  /** As last drawn. */
  props: MessageComposerProps;
  /** There while the composer is on the screen. */
  box: TextBox | undefined;
  /** Formatted text that is still on its way into the text field; false when it did not get there. */
  pasting: Promise<boolean> | undefined;
  /** What was submitted last, for as long as the text in the field begins with it. */
  #submitted: Content | undefined;

  constructor(props: MessageComposerProps) {
    const { text = "", priority = "standard" } = props.initialDraft ?? {};
    this.props = props;
    this.store = createStore<ComposerState>(() => ({
      content: createContent({ text, priority }),
      caret: text.length,
      busy: false,
      editing: undefined,
      stash: undefined,
      suggestions: undefined,
      findings: undefined,
      mentionError: undefined,
      error: undefined,
      editError: undefined,
    }));
  }

  get state(): ComposerState {
    return this.store.getState();
  }

  patch(change: Partial<ComposerState>): void {
    this.store.setState(change);
  }

  get t(): Translate {
    return this.props.t;
  }

  /** Takes over what the person typed, pasted or undid. */
  type(text: string, caret: number): void {
    if (text === this.state.content.text) {
      if (caret !== this.state.caret) this.patch({ caret });
      return;
    }
    this.#changeText(text, caret);
  }

  /** Changes the text on the person's behalf, unless it grows too long. They can undo it and go on writing there. */
  edit(text: string, selectionStart: number, selectionEnd = selectionStart): void {
    if (text.length > maxTextLength) {
      this.patch({ error: this.t(textTooLong) });
      return;
    }
    this.box?.settle();
    this.#changeText(text, selectionEnd);
    this.patch({ error: undefined });
    this.box?.edit(text, selectionStart, selectionEnd);
  }

  #changeText(text: string, caret: number): void {
    if (!this.state.editing && !text.startsWith(this.#submitted?.text ?? "")) this.#submitted = undefined;
    this.patch({
      content: { ...this.state.content, text, id: createUuidV4() },
      caret,
      findings: undefined,
      editError: undefined,
    });
    if (this.state.editing || text.trim() === "") this.typing.stop();
    else this.typing.signal();
  }

  /** Changes what goes with the text. */
  change(change: Partial<Pick<Content, "files" | "priority">>): void {
    this.patch({ content: { ...this.state.content, ...change, id: createUuidV4() } });
  }

  /** Puts another content in the place of the whole one. */
  load(content: Content): void {
    this.box?.settle();
    this.patch({ content, caret: content.text.length, findings: undefined });
    this.box?.load(content.text);
  }

  /** Puts the next content in the place of one that has been dealt with; what the person has added since stays. */
  replace(done: Content, next: Content): void {
    const change = () => {
      const { content, stash } = this.state;
      const rest = this.#takeOut(done, stash ?? content, next);
      if (stash) this.patch({ stash: rest });
      else this.load(rest);
    };
    if (this.box) this.box.afterComposition(change);
    else change();
  }

  #takeOut(done: Content, now: Content, next: Content): Content {
    if (now === done) return next;
    // Words that were changed, and not only added to, are no longer those that have been dealt with.
    const text =
      this.#submitted === done ? next.text + now.text.slice(done.text.length).trimStart() : now.text;
    const files = now.files.filter((file) => !done.files.includes(file));
    const priority = now.priority === done.priority ? next.priority : now.priority;
    return createContent({ text, files, priority });
  }

  /** Runs one submission at a time; another one that comes meanwhile is dropped. */
  async runAlone(content: Content, submission: () => Promise<void>): Promise<void> {
    if (this.state.busy) return;
    this.#submitted = content;
    this.patch({ busy: true });
    try {
      await submission();
    } finally {
      this.patch({ busy: false });
    }
  }
}

/** Draws again when the selected value changes; the selector returns what the state holds, or a plain value. */
export function useComposer<T>(composer: Composer, selector: (state: ComposerState) => T): T {
  return useStore(composer.store, selector);
}
