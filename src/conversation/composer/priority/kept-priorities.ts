import type { MessagePriority } from "../../../contracts/messages";
import type { Composer } from "../composer";
import { type ComposerState, getUnsent } from "../composer-state";
import { buildKey } from "../files/kept-files";

/** What was chosen for messages that have no word yet, and so no draft. */
const keptPriorities = new Map<string, MessagePriority>();

/** Keeps the priority of a composer for whoever looks elsewhere before they write; returns the end. */
export function keepPriority(composer: Composer): () => void {
  const key = buildKey(composer.core, composer.place);
  const keep = (state: ComposerState) => {
    const { text, priority } = getUnsent(state);
    if (text.trim() === "" && priority !== "standard") keptPriorities.set(key, priority);
    else keptPriorities.delete(key);
  };
  const priority = keptPriorities.get(key);
  if (priority && composer.state.content.text.trim() === "") composer.change({ priority });
  keep(composer.state);
  return composer.store.subscribe(keep);
}
