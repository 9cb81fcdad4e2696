import { createContext, useContext } from "react";
import { createStore, type StoreApi, useStore } from "zustand";
import { maxMessageLength } from "../../contracts/fields";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import type { PendingMessage } from "../../core/sending/pending-messages";
import type { MessagePlace } from "../../core/sending/send-message";
import type { Translate } from "../../language/translate";
import { localeOf } from "../../lib/locale";
import { createUuidV4 } from "../../lib/uuid";
import { getDraft } from "../drafts/drafts";
import type { ComposerState } from "./composer-state";
import { type Content, createContent } from "./content";
import { getKeptFiles } from "./files/kept-files";
import type { FormatPress } from "./formatting/format-presses";
import type { TextBox } from "./text-box";
import { TypingSignal } from "./typing/typing-signal";

/**
 * One composer from its mount to its end. Components draw what it holds and decide nothing. What was submitted goes on
 * by itself, wherever the reader has gone.
 */
export class Composer {
  readonly store: StoreApi<ComposerState>;
  readonly typing: TypingSignal;
  /** There while the composer is on the screen. */
  box: TextBox | undefined;
  /** The message as it was when its words began to change here. */
  editedFrom: Message | undefined;
  /** An edit that was saved or thrown away: nothing of it needs to be kept any more. */
  settledEdit: Content | undefined;
  /** The formats that wait for their code. */
  formatPresses: FormatPress[] = [];
  /** When the words of an edit have last become a message to be sent, as theirs was deleted. */
  rescuedAt = 0;
  /** The unsent messages that were taken back here, in the order in which they were written. */
  takenBack: readonly PendingMessage[] = [];

  constructor(
    readonly core: Core,
    readonly place: MessagePlace,
  ) {
    const { text = "", priority = "standard" } = getDraft(core, place) ?? {};
    this.typing = new TypingSignal((active) => core.services.sendTypingChange(place.id, active));
    this.store = createStore<ComposerState>(() => ({
      content: createContent({ text, priority, files: getKeptFiles(core, place) }),
      caret: text.length,
      busy: false,
      editing: undefined,
      stash: undefined,
      suggestions: undefined,
      isSuggesting: false,
      earlyEnters: undefined,
      findings: undefined,
      mentionError: undefined,
      error: undefined,
      commandError: undefined,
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
    return this.core.t;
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
    if (text.length > maxMessageLength) {
      this.refuseLength();
      return;
    }
    this.box?.settle();
    this.#changeText(text, selectionEnd);
    this.patch({ error: undefined });
    this.box?.edit(text, selectionStart, selectionEnd);
  }

  refuseLength(): void {
    const limit = maxMessageLength.toLocaleString(localeOf(this.core.language));
    const korean = `메시지는 최대 ${limit}자까지 입력할 수 있습니다.`;
    this.patch({ error: this.t(korean, `Messages can contain up to ${limit} characters.`) });
  }

  #changeText(text: string, caret: number): void {
    const { content, editing } = this.state;
    this.patch({
      content: { ...content, text, id: createUuidV4() },
      caret,
      findings: undefined,
      commandError: undefined,
      editError: undefined,
    });
    if (editing || text.trim() === "") this.typing.stop();
    else this.typing.signal();
  }

  /** Changes what goes with the text. */
  change(change: Partial<Pick<Content, "files" | "priority">>): void {
    this.patch({ content: { ...this.state.content, ...change, id: createUuidV4() } });
  }

  /** Puts another content in the place of the whole one. */
  load(content: Content): void {
    this.box?.settle();
    this.formatPresses = [];
    this.patch({ content, caret: content.text.length, findings: undefined });
    this.box?.load(content.text);
  }

  /** Puts another content in the place of what is still to be sent, wherever that is while a message is edited. */
  loadUnsent(content: Content): void {
    if (this.state.stash) this.patch({ stash: content });
    else this.load(content);
  }

  /** Shows that a decision is being carried out, before which nothing here can be sent. */
  async runBusy(task: () => Promise<void>): Promise<void> {
    this.patch({ busy: true });
    try {
      await task();
    } finally {
      this.patch({ busy: false });
    }
  }
}

export const ComposerContext = createContext<Composer | undefined>(undefined);

/** The composer that the component is a part of. */
export function useComposer(): Composer {
  const composer = useContext(ComposerContext);
  if (composer === undefined) throw new Error("Only a part of a composer can use it");
  return composer;
}

/** Draws again when the selected value changes; the selector returns what the state holds, or a plain value. */
export function useComposerState<T>(selector: (state: ComposerState) => T): T {
  return useStore(useComposer().store, selector);
}
