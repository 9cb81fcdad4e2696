/*
 * Connects a composer to the features that follow it while it is on the screen, and gathers their
 * ends into one function for its caller.
 */
import { flushDraftsEvent } from "../../lib/update-restart";
import { keepComposerDraft } from "../drafts/keep-composer-draft";
import type { Composer } from "./composer";
import { keepUnfinishedEdit } from "./editing";
import { keepComposerFiles } from "./files/kept-files";
import { mountComposer } from "./mounted-composers";
import { suggestNames } from "./suggestions/suggestions";

/** Brings a composer on the screen to life; the returned function ends what must not outlive that. */
export function startComposer(composer: Composer): () => void {
  // Held in a constant because removeEventListener needs the same function that was added.
  const keepEdit = () => keepUnfinishedEdit(composer);
  addEventListener(flushDraftsEvent, keepEdit);
  const stops = [
    mountComposer(composer),
    keepComposerFiles(composer),
    keepComposerDraft(composer),
    suggestNames(composer),
  ];
  return () => {
    removeEventListener(flushDraftsEvent, keepEdit);
    // An edit still open is kept here too, before the stops take the composer apart.
    keepEdit();
    for (const stop of stops) stop();
    composer.typing.stop();
  };
}
