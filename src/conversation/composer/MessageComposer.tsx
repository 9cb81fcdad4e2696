import "./MessageComposer.css";
import { memo, useLayoutEffect, useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { useUpdateRestartGuard } from "../../lib/update-restart";
import { Icon } from "../../ui/Icon";
import { ComposerAttachments } from "./ComposerAttachments";
import { ComposerErrors } from "./ComposerErrors";
import { ComposerField } from "./ComposerField";
import { ComposerToolbar } from "./ComposerToolbar";
import { Composer, useComposer } from "./composer";
import { DraftKeeper } from "./drafts";
import { EditBanner } from "./EditBanner";
import { followEditedMessage, keepUnfinishedEdit } from "./editing";
import { MentionWarnings } from "./MentionWarnings";
import type { MessageComposerProps } from "./props";
import { submitComposer } from "./submission";
import { SuggestionFinder } from "./suggestions";
import { useFileDrop } from "./useFileDrop";

/**
 * Where people write, edit and answer. It keeps what it holds until that has been sent, saved or thrown away, and
 * hands the unsent text to `onDraftChange` before it goes. Give it a `key` of its conversation or thread.
 */
export const MessageComposer = memo(function MessageComposer(props: MessageComposerProps) {
  const t = useTranslate();
  const composer = useNewComposer(props);
  const isEditing = useComposer(composer, (state) => state.editing !== undefined);
  const form = useRef<HTMLFormElement>(null);
  const isDragging = useFileDrop(composer, form);
  return (
    <form
      ref={form}
      className="message-composer"
      onSubmit={(event) => {
        event.preventDefault();
        void submitComposer(composer);
      }}
    >
      {isEditing ? <EditBanner composer={composer} /> : <ComposerAttachments composer={composer} />}
      {isDragging && (
        <p className="message-composer-drop" aria-hidden="true">
          <Icon name="paperclip" />
          {t("여기에 파일을 놓으세요")}
        </p>
      )}
      <MentionWarnings composer={composer} isEditing={isEditing} />
      <ComposerField composer={composer} isEditing={isEditing} {...props} />
      <ComposerErrors composer={composer} />
      <ComposerToolbar composer={composer} isEditing={isEditing} {...props} />
    </form>
  );
});

function useNewComposer(props: MessageComposerProps): Composer {
  const [{ composer, drafts, suggestions }] = useState(() => {
    const composer = new Composer(props);
    return { composer, drafts: new DraftKeeper(composer), suggestions: new SuggestionFinder(composer) };
  });
  const { editingMessage, initialDraft } = props;

  useLayoutEffect(() => {
    composer.props = props;
  });

  useLayoutEffect(() => {
    const stopKeepingDrafts = drafts.start();
    return () => {
      keepUnfinishedEdit(composer);
      stopKeepingDrafts();
      suggestions.stop();
      composer.typing.stop();
    };
  }, [composer, drafts, suggestions]);

  useLayoutEffect(() => drafts.followStored(initialDraft), [drafts, initialDraft]);
  useLayoutEffect(() => followEditedMessage(composer, editingMessage), [composer, editingMessage]);

  useUpdateRestartGuard(() => {
    const { busy, content, editing } = composer.state;
    const isKept = composer.props.onDraftChange !== undefined || content.text.trim() === "";
    return !busy && !editing && content.files.length === 0 && isKept;
  });

  return composer;
}
