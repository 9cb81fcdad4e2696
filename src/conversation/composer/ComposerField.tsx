import { Suspense, useCallback } from "react";
import { maxMessageLength } from "../../contracts/fields";
import { usePreferences } from "../../core/context";
import { getThreadRootId } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { isTouchScreen } from "../../lib/screen";
import { askShell } from "../../lib/shell";
import { type Composer, useComposer, useComposerState } from "./composer";
import { handleComposerKey } from "./keys";
import { takePaste } from "./pasting/early-paste";
import { createTextBox, fitHeight } from "./text-box";

export const SuggestionList = lazyScreen(
  () => import("../prepared"),
  (module) => module.SuggestionList,
);

/** Whoever has turned to another field, a menu or a dialog goes on there: a thread that was slow to come must not take their words. */
function isBusyElsewhere(): boolean {
  const places = "input, textarea:not(.typing-ahead), [aria-modal=true], [role=menu], [aria-expanded=true]";
  return document.activeElement?.closest(places) != null;
}

/** Whether the person has come to write here: not where another conversation was open, nor beside the thread that is. */
function isWanted({ core, place }: Composer): boolean {
  const { view } = core.state;
  const isThread = place.replyToMessageId !== undefined;
  return isThread || (view.conversation?.isStandIn !== true && getThreadRootId(view) === undefined);
}

/** The text field. It owns its words and is never written to by a redraw, so no key waits for the screen. */
export function ComposerField({ inputId, name }: { inputId: string; name: string }) {
  const t = useTranslate();
  const composer = useComposer();
  const { spellcheck } = usePreferences();
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const attach = useCallback(
    (field: HTMLTextAreaElement) => {
      const { text } = composer.state.content;
      field.value = text;
      field.setSelectionRange(text.length, text.length);
      fitHeight(field);
      composer.box = createTextBox(field);
      // Whoever opens a conversation on a phone wants to read it, not to see half of it under a keyboard.
      if (!isTouchScreen() && isWanted(composer) && !isBusyElsewhere()) composer.box.focus();
      return () => {
        composer.box?.settle();
        composer.box = undefined;
      };
    },
    [composer],
  );
  const hasOptions = useComposerState(({ suggestions }) => Boolean(suggestions?.options.length));
  const activeOption = useComposerState(({ suggestions }) => suggestions?.active);
  const listId = `${inputId}-suggestions`;
  const label = isEditing ? t("메시지 수정") : `${name} · ${t("메시지 보내기")}`;
  return (
    <>
      <label className="visually-hidden" htmlFor={inputId}>
        {label}
      </label>
      <textarea
        ref={attach}
        id={inputId}
        className="message-composer-field"
        data-draft
        rows={1}
        maxLength={maxMessageLength}
        placeholder={isEditing || composer.place.kind === "direct" ? label : `#${label}`}
        spellCheck={spellcheck}
        autoComplete="off"
        aria-autocomplete="list"
        aria-controls={hasOptions ? listId : undefined}
        aria-activedescendant={
          hasOptions && activeOption !== undefined ? `${listId}-${activeOption}` : undefined
        }
        enterKeyHint={askShell("keepsEnter") ? "enter" : undefined}
        onInput={({ currentTarget: field }) => {
          fitHeight(field);
          composer.type(field.value, field.selectionStart);
        }}
        onSelect={({ currentTarget: field }) => composer.type(field.value, field.selectionStart)}
        onKeyDown={(event) => handleComposerKey(composer, event.nativeEvent)}
        onPaste={(event) => takePaste(composer, event)}
        onBlur={() => composer.typing.stop()}
      />
      {hasOptions && (
        <Suspense>
          <SuggestionList id={listId} />
        </Suspense>
      )}
    </>
  );
}
