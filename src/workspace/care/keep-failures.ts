import type { Core, WorkspaceState } from "../../core/core";
import { findKnownConversation } from "../../core/team/team";
import { readingMs } from "../../lib/reading-time";

/**
 * The line above the composer has room for one failure, and the next message, conversation or failure takes it away. Whoever
 * goes on before they can have read what was not done in a conversation finds it among the notices.
 */
export function keepFailures(core: Core): () => void {
  let failedAt = 0;
  return core.store.subscribe((state, before) => {
    const { error } = state.feedback;
    const isOther = error !== before.feedback.error;
    const isLeft = state.view.conversation?.id !== before.view.conversation?.id;
    const isCovered = isOther && error !== undefined;
    const isSent = state.sending.pending.length > before.sending.pending.length;
    if ((isLeft || isCovered || isSent) && Date.now() - failedAt < readingMs) keepFailure(core, before);
    if (isOther) failedAt = Date.now();
  });
}

function keepFailure(core: Core, { feedback: { error, errorSource }, team }: WorkspaceState): void {
  const place = findKnownConversation(team, errorSource);
  if (!place || error === undefined) return;
  // What failed after the conversation was left bears its name already.
  const name = `${place.displayName} · `;
  core.notify({ text: error.startsWith(name) ? error : name + error });
}
