/*
 * Opens and closes the AI writing help for the composer around it, through the shared writing
 * state from which WritingHelp decides whether to show the panel. It renders nothing while the
 * feature is not offered or a message is being edited.
 */
import { useComposer, useComposerState } from "../../conversation/composer/composer";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { useAiFeature } from "../ai-features";
import { changeWriting, closeWriting, useWriting } from "./writing";

export function WritingButton() {
  const t = useTranslate();
  const composer = useComposer();
  const isOffered = useAiFeature("writing.transform");
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const isSending = useComposerState(({ busy }) => busy);
  const isOpen = useWriting((writing) => writing.isOpen);
  if (!isOffered || isEditing) return null;
  const toggle = () => {
    if (!isOpen) return changeWriting(composer, { isOpen: true });
    // This also drops a shown error; the focus then goes back to the text box, if there is one.
    closeWriting(composer);
    composer.box?.focus();
  };
  return (
    <Button
      kind="quiet"
      small
      icon="sparkles"
      aria-label={t("AI 글쓰기")}
      title={t("AI 글쓰기")}
      aria-expanded={isOpen}
      disabled={isSending}
      onClick={toggle}
    >
      AI
    </Button>
  );
}
