import { flushDraftsEvent } from "../../lib/update-restart";
import type { Composer } from "./composer";
import { type ComposerState, type Content, createContent } from "./content";
import type { DraftContent } from "./props";

const delayMs = 150;

/** The composer that each draft stands in now. */
const holders = new Map<string, Composer>();

const getDraftId = ({ props }: Composer): string => props.draftId ?? props.conversationId;

/** The unsent content, wherever it is while a message is edited. */
const getUnsent = ({ stash, content }: ComposerState): Content => stash ?? content;

/** What is kept of a content: of a blank one, nothing. */
const toDraft = ({ text, priority }: Content): DraftContent | undefined =>
  text.trim() === "" ? undefined : { text, priority };

const isSameDraft = (one: DraftContent | undefined, other: DraftContent | undefined): boolean =>
  one?.text === other?.text && one?.priority === other?.priority;

/** Hands what stands unsent in a composer to the drafts store, soon after it was written and before it could go. */
export class DraftKeeper {
  readonly #composer: Composer;
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** What is stored, as far as this composer knows. */
  #stored: DraftContent | undefined;

  constructor(composer: Composer) {
    this.#composer = composer;
    if (!composer.props.onDraftChange) return;
    composer.store.subscribe((state, before) => {
      const unsent = getUnsent(state);
      const previous = getUnsent(before);
      // The last words before an edit must not wait until it is over.
      if (state.editing && !before.editing && this.#timer !== undefined) this.#handOut();
      if (unsent.text === previous.text && unsent.priority === previous.priority) return;
      if (composer.box) this.#handOutSoon();
      else this.#handOutLate(previous);
    });
  }

  /** Call when the composer is mounted; returns what to call when it goes. */
  start(): () => void {
    if (!this.#composer.props.onDraftChange) return () => {};
    const draftId = getDraftId(this.#composer);
    const flush = () => {
      if (!this.#composer.state.editing) this.#handOut();
    };
    holders.set(draftId, this.#composer);
    addEventListener("pagehide", flush, true);
    addEventListener(flushDraftsEvent, flush);
    return () => {
      if (holders.get(draftId) === this.#composer) holders.delete(draftId);
      removeEventListener("pagehide", flush, true);
      removeEventListener(flushDraftsEvent, flush);
      flush();
    };
  }

  /** Takes over what became of the stored draft elsewhere, unless newer words stand here. */
  followStored(stored: DraftContent | undefined): void {
    const before = this.#stored;
    this.#stored = stored;
    const { content, editing } = this.#composer.state;
    if (editing || isSameDraft(stored, before) || !isSameDraft(toDraft(content), before)) return;
    const { text = "", priority = "standard" } = stored ?? {};
    this.#composer.load(createContent({ text, priority, files: content.files }));
    this.#composer.typing.stop();
  }

  #handOutSoon(): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#handOut(), delayMs);
  }

  #handOut(): void {
    clearTimeout(this.#timer);
    this.#timer = undefined;
    const unsent = getUnsent(this.#composer.state);
    const draft = toDraft(unsent);
    // Words that this composer was only given may be out of date by now.
    if (isSameDraft(draft, this.#stored)) return;
    this.#stored = draft;
    this.#composer.props.onDraftChange?.({ text: unsent.text, priority: unsent.priority });
  }

  /** A send or a command that ended after the person had left: what they come back to must know of it. */
  #handOutLate(previous: Content): void {
    const holder = holders.get(getDraftId(this.#composer));
    if (!holder) this.#handOut();
    else if (holder.state.content.text === previous.text) {
      const { text, priority } = getUnsent(this.#composer.state);
      holder.load(createContent({ text, priority }));
    }
  }
}
