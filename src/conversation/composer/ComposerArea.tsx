import "./ComposerArea.css";
import { useMemo } from "react";
import { useCore, useSlice } from "../../core/context";
import { useComposerCovered } from "../../core/navigation/useCovered";
import { isDirectMessage, type OpenConversation } from "../../core/navigation/view";
import { canPostInConversation } from "../../core/team/rights";
import { findChannel, findConversation } from "../../core/team/team";
import { useLanguage } from "../../language/useTranslate";
import { MessageToasts } from "../../panels/notifications/MessageToasts";
import { Notice } from "../../ui/Notice";
import { findDraft } from "../drafts/draft-list";
import { updateDrafts } from "../drafts/drafts";
import { MessageComposer } from "./MessageComposer";
import type { DraftContent } from "./props";
import { ReadOnlyNotice } from "./ReadOnlyNotice";
import { formatTypingText } from "./typing-text";
import { useComposerProps } from "./useComposerProps";

/** The foot of the conversation: what went wrong, who is writing, and the composer. */
export function ComposerArea() {
  const conversationId = useSlice(({ view }) => view.conversation?.id);
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const canPost = useSlice(canPostInConversation);
  const isArchived = useSlice(({ team }) => Boolean(findChannel(team.bootstrap, conversationId)?.archivedAt));
  return (
    <div className="composer-area">
      <MessageToasts />
      <ErrorLine />
      {conversationId !== undefined && (
        <>
          <TypingLine />
          {canPost ? (
            <ConversationComposer
              key={conversationId}
              id={conversationId}
              kind={isDirect ? "direct" : "channel"}
            />
          ) : (
            <ReadOnlyNotice archived={isArchived} />
          )}
        </>
      )}
    </div>
  );
}

function ErrorLine() {
  const error = useSlice(({ feedback }) => feedback.error);
  const isCovered = useComposerCovered();
  if (error === undefined || isCovered) return null;
  return (
    <Notice kind="danger" className="composer-error">
      {error}
    </Notice>
  );
}

/** Keeps its height when nobody is writing, so that nothing moves. */
function TypingLine() {
  const language = useLanguage();
  const typing = useSlice(({ people }) => people.typing);
  const names = typing.map(({ displayName }) => displayName);
  return (
    <p className="typing-indicator" aria-live="polite">
      {formatTypingText(names, language) || <span aria-hidden="true">&nbsp;</span>}
    </p>
  );
}

function ConversationComposer({ id, kind }: OpenConversation) {
  const { organizationId } = useCore();
  const core = useCore();
  const conversationName = useSlice(({ team }) => findConversation(team.bootstrap, id)?.displayName ?? "");
  const initialDraft = useSlice(({ drafts }) =>
    findDraft(drafts.list, { organizationId, conversationId: id }),
  );
  const onDraftChange = useMemo(() => (draft: DraftContent) => updateDrafts(core, id, draft), [core, id]);
  return (
    <MessageComposer
      {...useComposerProps({ id, kind })}
      conversationName={conversationName}
      initialDraft={initialDraft}
      onDraftChange={onDraftChange}
    />
  );
}
