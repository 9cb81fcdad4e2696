/*
 * Stacks what stands below the messages: places that other features fill, the current error, the
 * typing line, and either the composer or a read-only bar. What shows depends on the open
 * conversation and on the right to post in it. Without an open conversation only the places and
 * the error line remain.
 */
import "./ComposerArea.css";
import { useCore, useSlice } from "../../core/context";
import { retryOpening } from "../../core/messages/open";
import { useComposerCovered } from "../../core/navigation/useComposerCovered";
import { isDirectMessage } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { canPostInConversation } from "../../core/team/rights";
import { findChannel, findConversation } from "../../core/team/team";
import { useFeedbackError } from "../../core/useFeedbackError";
import { Callout } from "../../ui/Callout";
import { MessageComposer } from "./MessageComposer";
import { ReadOnlyBar } from "./ReadOnlyBar";
import { TypingLine } from "./typing/TypingLine";

/** The foot of the conversation: what went wrong, who is writing, and the composer. */
export function ComposerArea() {
  // Also the key of the composer: another conversation mounts a new one instead of passing the old
  // one a new place.
  const id = useSlice(({ view }) => view.conversation?.id);
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  // Falls back to an empty name while the conversation is not found in the team's data.
  const name = useSlice(({ team }) => findConversation(team.bootstrap, id)?.displayName ?? "");
  const canPost = useSlice(canPostInConversation);
  // Whatever is not found as a channel counts as not archived. The flag matters only to the
  // read-only bar, which appears when posting is not allowed.
  const isArchived = useSlice(({ team }) => Boolean(findChannel(team.bootstrap, id)?.archivedAt));
  return (
    <div className="composer-area">
      <Place name="toasts" />
      <Place name="composerTop" />
      <ErrorLine />
      {id !== undefined && <TypingLine />}
      {id !== undefined &&
        (canPost ? (
          <MessageComposer
            key={id}
            place={{ id, kind: isDirect ? "direct" : "channel" }}
            name={name}
            inputId="message-input"
          />
        ) : (
          <ReadOnlyBar archived={isArchived} />
        ))}
    </div>
  );
}

/**
 * Shows the current error above the composer, or nothing while the composer is covered. Both are
 * checked after the last hook, so that the hooks run in the same order on every render.
 */
function ErrorLine() {
  const core = useCore();
  const error = useFeedbackError();
  // Retrying is offered only if the first page failed and the error shown came from loading. Other
  // errors, even after such a failure, get no retry button.
  const hasFailedToOpen = useSlice(
    ({ timeline, feedback }) => timeline.firstPageFailed && feedback.errorSource === "loading",
  );
  const isCovered = useComposerCovered();
  if (error === undefined || isCovered) return null;
  return (
    <Callout
      kind="danger"
      className="composer-error"
      onRetry={hasFailedToOpen ? () => retryOpening(core) : undefined}
    >
      {error}
    </Callout>
  );
}
