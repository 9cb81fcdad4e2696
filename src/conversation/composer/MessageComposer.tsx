/*
 * Puts one composer together for a place and ties its life to that of the component. The Composer
 * object holds the state; the parts inside the form reach it through ComposerContext, and
 * submitting the form hands it to submitComposer. Layout effects start the composer and keep it in
 * step with the message being edited.
 */
import "./MessageComposer.css";
import { useLayoutEffect, useRef, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { Place } from "../../core/Place";
import type { MessagePlace } from "../../core/sending/send-message";
import { useTranslate } from "../../language/useTranslate";
import { useUpdateRestartGuard } from "../../lib/update-restart";
import { Icon } from "../../ui/Icon";
import { ComposerErrors } from "./ComposerErrors";
import { ComposerField } from "./ComposerField";
import { ComposerToolbar } from "./ComposerToolbar";
import { Composer, ComposerContext } from "./composer";
import { EditBanner } from "./EditBanner";
import { findEditedMessage, followEditedMessage } from "./editing";
import { ComposerAttachments } from "./files/ComposerAttachments";
import { useFileDrop } from "./files/useFileDrop";
import { MentionWarnings } from "./mention-check/MentionWarnings";
import { startComposer } from "./start-composer";
import { submitComposer } from "./submission";

interface MessageComposerProps {
  /** Another place needs another composer: give it a `key` of its own. */
  place: MessagePlace;
  /** What the person writes to. */
  name: string;
  /** The text field's element id. */
  inputId: string;
}

/**
 * Where people write, edit and answer. It keeps what it holds until that has been sent, saved or thrown away; its
 * unsent text outlives it as a draft.
 */
export function MessageComposer({ place, name, inputId }: MessageComposerProps) {
  const t = useTranslate();
  const composer = useNewComposer(place);
  const form = useRef<HTMLFormElement>(null);
  const isDragging = useFileDrop(composer, form);
  return (
    <ComposerContext value={composer}>
      <form
        ref={form}
        className="message-composer"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page.
          event.preventDefault();
          void submitComposer(composer);
        }}
      >
        <EditBanner />
        <ComposerAttachments />
        {isDragging && (
          <p className="message-composer-drop" aria-hidden="true">
            <Icon name="paperclip" />
            {t("여기에 파일을 놓으세요")}
          </p>
        )}
        <MentionWarnings />
        <ComposerField inputId={inputId} name={name} />
        <Place name="composerHelp" />
        <ComposerErrors />
        <ComposerToolbar />
      </form>
    </ComposerContext>
  );
}

function useNewComposer(place: MessagePlace): Composer {
  const core = useCore();
  // The initializer runs on mount only, so a later change of the place prop has no effect on an
  // existing composer. That is why another place needs another key.
  const [composer] = useState(() => new Composer(core, place));
  const editedMessage = useSlice((state) =>
    findEditedMessage(state, composer.place.replyToMessageId !== undefined, composer.state.editing),
  );
  // React runs these two effects in the order they are written, so on mount the composer has been
  // started before it is told of an edited message.
  useLayoutEffect(() => startComposer(composer), [composer]);
  useLayoutEffect(() => followEditedMessage(composer, editedMessage), [composer, editedMessage]);
  useUpdateRestartGuard(() => {
    // Read from the store when the guard asks, not when the component was drawn, so the answer is
    // current. It is true only with no decision being carried out and no edit open.
    const { busy, editing } = composer.state;
    return !busy && !editing;
  });
  return composer;
}
