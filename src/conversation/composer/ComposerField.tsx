import { useCallback } from "react";
import { useTranslate } from "../../language/useTranslate";
import { isNativeWebMode } from "../../lib/android";
import { type Composer, useComposer } from "./composer";
import { maxTextLength } from "./content";
import { handleComposerKey } from "./keys";
import { handleComposerPaste } from "./paste";
import type { MessageComposerProps } from "./props";
import { SuggestionList } from "./SuggestionList";
import { createTextBox, fitHeight } from "./text-box";

type ComposerFieldProps = Pick<
  MessageComposerProps,
  "inputId" | "conversationName" | "direct" | "spellcheck"
> & { composer: Composer; isEditing: boolean };

/** Whoever has turned to another field goes on there: a thread that was slow to come must not take their words. */
const isWritingElsewhere = () => document.activeElement instanceof HTMLTextAreaElement;

/** The text field. It owns its words and is never written to by a redraw, so no key waits for the screen. */
export function ComposerField({
  composer,
  isEditing,
  inputId = "message-input",
  conversationName,
  direct,
  spellcheck,
}: ComposerFieldProps) {
  const t = useTranslate();
  const attach = useCallback(
    (field: HTMLTextAreaElement) => {
      const { text } = composer.state.content;
      field.value = text;
      field.setSelectionRange(text.length, text.length);
      fitHeight(field);
      composer.box = createTextBox(field);
      if (!isWritingElsewhere()) composer.box.focus();
      return () => {
        composer.box?.settle();
        composer.box = undefined;
      };
    },
    [composer],
  );
  const activeOption = useComposer(composer, ({ suggestions }) =>
    suggestions && suggestions.options.length > 0 ? suggestions.active : undefined,
  );
  const listId = `${inputId}-suggestions`;
  const purpose = t(isEditing ? "메시지 수정" : "메시지 보내기");
  const label = isEditing ? purpose : `${conversationName} · ${purpose}`;
  return (
    <>
      <label className="visually-hidden" htmlFor={inputId}>
        {label}
      </label>
      <textarea
        ref={attach}
        id={inputId}
        className="message-composer-field"
        rows={1}
        maxLength={maxTextLength}
        placeholder={isEditing || direct ? label : `#${label}`}
        spellCheck={spellcheck}
        autoComplete="off"
        aria-autocomplete="list"
        aria-controls={activeOption === undefined ? undefined : listId}
        aria-activedescendant={activeOption === undefined ? undefined : `${listId}-${activeOption}`}
        enterKeyHint={isNativeWebMode() ? "enter" : undefined}
        onInput={({ currentTarget: field }) => {
          fitHeight(field);
          composer.type(field.value, field.selectionStart);
        }}
        onSelect={({ currentTarget: field }) => composer.type(field.value, field.selectionStart)}
        onKeyDown={(event) => handleComposerKey(composer, event.nativeEvent)}
        onPaste={(event) => handleComposerPaste(composer, event)}
        onBlur={() => composer.typing.stop()}
      />
      <SuggestionList composer={composer} id={listId} />
    </>
  );
}
