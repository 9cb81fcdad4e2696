import { flushDraftsEvent } from "../../lib/update-restart";
import type { Composer } from "../composer/composer";
import { getUnsent } from "../composer/composer-state";
import { createContent } from "../composer/content";
import { watchDrafts } from "./draft-state";
import { type DraftContent, getDraft, updateDrafts } from "./drafts";

const delayMs = 150;

const isSameDraft = (one: DraftContent, other: DraftContent): boolean =>
  one.text.trim() === ""
    ? other.text.trim() === ""
    : one.text === other.text && one.priority === other.priority;

/**
 * Keeps what stands unsent in a composer on the screen as the draft of its place, soon after it was written and before
 * it could go. Returns what to call when the composer goes.
 */
export function keepComposerDraft(composer: Composer): () => void {
  const { core, place } = composer;
  const readDraft = (): DraftContent => getDraft(core, place) ?? { text: "", priority: "standard" };
  /** The draft, as far as this composer knows. */
  let known = readDraft();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const keep = () => {
    clearTimeout(timer);
    timer = undefined;
    const { text, priority } = getUnsent(composer.state);
    // Words that this composer was only given may be out of date by now.
    if (isSameDraft({ text, priority }, known)) return;
    known = { text, priority };
    updateDrafts(core, place, known);
  };

  /** Takes over what became of the draft elsewhere, unless newer words stand here. */
  const follow = () => {
    const before = known;
    const draft = readDraft();
    if (isSameDraft(draft, before)) return;
    known = draft;
    const { content, editing } = composer.state;
    if (editing || !isSameDraft(content, before)) return;
    composer.load(createContent({ text: draft.text, priority: draft.priority, files: content.files }));
    composer.typing.stop();
  };

  const unsubscribe = composer.store.subscribe((state, before) => {
    const unsent = getUnsent(state);
    const previous = getUnsent(before);
    // The last words before an edit must not wait until it is over.
    if (state.editing && !before.editing && timer !== undefined) keep();
    if (unsent.text === previous.text && unsent.priority === previous.priority) return;
    clearTimeout(timer);
    timer = setTimeout(keep, delayMs);
  });
  const stopFollowing = watchDrafts(core, follow);
  addEventListener("pagehide", keep, true);
  addEventListener(flushDraftsEvent, keep);
  return () => {
    unsubscribe();
    stopFollowing();
    removeEventListener("pagehide", keep, true);
    removeEventListener(flushDraftsEvent, keep);
    keep();
  };
}
