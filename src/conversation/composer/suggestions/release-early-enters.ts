import { isNamed } from "../../../lib/find-meant";
import { typeFurtherAhead } from "../../../ui/typing-ahead";
import { deleteDraft, getDraft } from "../../drafts/drafts";
import type { Composer } from "../composer";
import type { Suggestions } from "../composer-state";
import { createContent } from "../content";
import { keepFiles } from "../files/kept-files";
import { findMountedComposer } from "../mounted-composers";
import { putBack } from "../put-back";
import { submitComposer } from "../submission";
import { type EarlyEnters, isStillMeant } from "./early-enter";
import { findMentionQuery } from "./queries";
import { completeWith } from "./suggestions";

/** The first of several Enters was for this list: it chooses, unless there is nothing to choose. */
export function answerEarlyEnters(
  composer: Composer,
  suggestions: Suggestions | undefined,
  query: string,
): void {
  // A command that stands there in full is to be run, unless Tab asks for its next word.
  const isComplete =
    !composer.state.earlyEnters?.otherwise &&
    suggestions?.kind === "commands" &&
    suggestions.options.some(({ trigger }) => isNamed(trigger, query));
  if (!suggestions?.options.length || isComplete) releaseEarlyEnters(composer);
  else
    releaseEarlyEnters(composer, (before) => completeWith(composer, suggestions, before.trimEnd()) ?? before);
}

const leaveUnchosen = (otherwise?: string) =>
  otherwise === undefined ? undefined : (before: string) => before.trimEnd() + otherwise;

/**
 * Does what each Enter was for. The first one has chosen where `complete` puts the choice in place of what stood before the
 * caret; all others send what stood there.
 */
function releaseEarlyEnters(
  composer: Composer,
  complete = leaveUnchosen(composer.state.earlyEnters?.otherwise),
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
