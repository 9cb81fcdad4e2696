import { typeFurtherAhead } from "../../../ui/typing-ahead";
import { deleteDraft, getDraft } from "../../drafts/drafts";
import type { Composer } from "../composer";
import { createContent } from "../content";
import { keepFiles } from "../files/kept-files";
import { findMountedComposer } from "../mounted-composers";
import { putBack } from "../put-back";
import { submitComposer } from "../submission";
import { findMentionQuery } from "./queries";

/** Enter was pressed before the list had come that it may be meant for: it waits, and so does each one behind it. */
export interface EarlyEnters {
  /** What stood before the caret at each of them. */
  readonly before: readonly string[];
  readonly after: string;
  /** The first one was Tab, which completes a command and never sends it. */
  readonly isTab?: boolean | undefined;
}

/** Keeps Enter for a list that is on its way, if there is one. The person writes on behind it. */
export function keepEarlyEnter(composer: Composer, isTab = composer.state.earlyEnters?.isTab): boolean {
  const { isSuggesting, earlyEnters, content, caret } = composer.state;
  if (!isSuggesting && earlyEnters === undefined) return false;
  const before = content.text.slice(0, caret) + (earlyEnters ? "\n" : " ");
  const after = content.text.slice(caret);
  composer.patch({
    suggestions: undefined,
    earlyEnters: { before: [...(earlyEnters?.before ?? []), before], after, isTab },
  });
  composer.edit(before + after, before.length);
  return true;
}

/** Whether the person has only written on since. Whoever has changed what stood there has thought better of it. */
export function isStillMeant({ before, after }: EarlyEnters, text: string): boolean {
  const last = before.at(-1) ?? "";
  return text.startsWith(last) && text.slice(last.length).endsWith(after);
}

/**
 * Does what each Enter was for. The first one has chosen where `complete` puts the choice in place of what stood before the
 * caret; all others send what stood there.
 */
export function releaseEarlyEnters(
  composer: Composer,
  complete = composer.state.earlyEnters?.isTab ? (before: string) => before : undefined,
): void {
  const release = () => {
    const { earlyEnters, content } = composer.state;
    if (earlyEnters === undefined) return;
    composer.patch({ earlyEnters: undefined });
    const { after } = earlyEnters;
    const pieces = splitAtEnters(earlyEnters, content.text, complete);
    const [first = "", ...others] = pieces;
    if (complete && others.length > 0 && endsInName(first)) {
      keepEntersAgain(composer, pieces, after);
      return;
    }
    write(composer, first, after);
    submitBefore(composer, others);
  };
  if (composer.box) composer.box.afterComposition(release);
  else releaseLeft(composer, release, complete);
}

/** What was written up to each Enter, and behind the last one. One that has chosen a suggestion ends no piece. */
function splitAtEnters(
  { before, after }: EarlyEnters,
  text: string,
  complete?: (before: string) => string,
): string[] {
  const written = text.slice(0, text.length - after.length);
  const pieces = [...before, written].map((end, index) => end.slice(before[index - 1]?.length ?? 0));
  if (complete === undefined) return pieces;
  const [first = "", next = "", ...others] = pieces;
  return [complete(first) + next, ...others];
}

/** Sends what stands in the composer before each of the pieces that follow, and leaves the last one there. */
function submitBefore(composer: Composer, pieces: readonly string[]): void {
  for (const [index, piece] of pieces.entries()) {
    const isHere = composer.box?.hasFocus;
    void submitComposer(composer);
    // A command may lead elsewhere, and the rest with it.
    if (isHere && typeFurtherAhead(pieces.slice(index).join(""))) return;
    const next = composer.state.content;
    if (index < pieces.length - 1 && endsInName(piece)) {
      keepEntersAgain(composer, [next.text + piece, ...pieces.slice(index + 1)]);
      return;
    }
    composer.load(createContent({ ...next, text: next.text + piece }));
  }
}

/** Puts a text on both sides of where the person goes on writing. */
function write(composer: Composer, before: string, after: string): void {
  if (composer.box?.hasFocus) composer.edit(before + after, before.length);
  else composer.load(createContent({ ...composer.state.content, text: before + after }));
}

/** Whether a name was being typed at the Enter behind it. */
const endsInName = (piece: string) => findMentionQuery(piece, piece.length - 1) !== undefined;

/** Another name was being typed at the first of these Enters: it waits for a list of its own, and the others behind it. */
function keepEntersAgain(composer: Composer, [first = "", ...others]: readonly string[], after = ""): void {
  const pieces = [`${first.slice(0, -1)} `, ...others];
  const before = others.map((_, index) => pieces.slice(0, index + 1).join(""));
  composer.patch({ earlyEnters: { before, after } });
  write(composer, pieces.join(""), after);
}

/** Does it where the person has left the composer since: what they have sent goes on by itself. */
function releaseLeft(
  { core, place, state, store }: Composer,
  release: () => void,
  complete?: (before: string) => string,
): void {
  const { earlyEnters, content } = state;
  const present = findMountedComposer(core, place);
  if (present && earlyEnters && isStillMeant(earlyEnters, present.state.content.text)) {
    present.patch({ earlyEnters });
    releaseEarlyEnters(present, complete);
  } else if (!present && getDraft(core, place)?.text === content.text) {
    deleteDraft(core, place);
    keepFiles(core, place, []);
    release();
    putBack(core, place, store.getState().content);
  }
}
