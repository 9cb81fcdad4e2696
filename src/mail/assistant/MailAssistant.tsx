/*
 * Connects the assistant panel with the mailbox: it decides which mail the panel reads and what
 * becomes of a reply draft. The panel appears only while it is open and asking is allowed. The
 * chosen mail is stored in the mailbox state, the last one shown only in this component.
 */
import { useState } from "react";
import { useAiFeature } from "../../ai/ai-features";
import { isAssistantShown, toggleAssistant } from "../../ai/assistant";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { setStandingPanel } from "../../core/navigation/navigate";
import { mailbox } from "../mailbox/mailbox";
import { answerMail } from "../writing/write-mail";
import { MailAiPanel } from "./MailAiPanel";
import { endMailAssistance } from "./mail-assistance";

/**
 * One shared array, so the selector returns the same reference each time while no thread is open.
 */
const none: readonly never[] = [];

/** The assistant beside the mailbox, while the person has it open. */
export function MailAssistant() {
  const isOpen = useSlice(isAssistantShown);
  const canAsk = useAiFeature("assistant.ask");
  return isOpen && canAsk && <OpenAssistant />;
}

function OpenAssistant() {
  const core = useCore();
  const canWrite = useAiFeature("writing.transform");
  const messages = useFeatureState(mailbox, (state) => (state.openThread && state.messages) ?? none);
  const chosenId = useFeatureState(mailbox, (state) => state.assistedMessageId);
  const isWriting = useFeatureState(mailbox, ({ writing }) => writing !== undefined);
  // A mail that arrives now takes nothing away from what is being asked about the last one.
  const [shownId, setShownId] = useState<string>();
  const find = (wanted: string | undefined) => messages.find(({ id }) => id === wanted);
  // A chosen mail comes first, then the one shown before, then the last. With m2 shown, the
  // arrival of m3 changes nothing.
  const message = find(chosenId) ?? find(shownId) ?? messages.at(-1);
  // Setting state while rendering makes React render again at once; the comparison ends this, as
  // the next pass finds both equal. An empty conversation resets it.
  if (message?.id !== shownId) setShownId(message?.id);
  return (
    <MailAiPanel
      messages={messages}
      message={message}
      canReply={!isWriting}
      onSelect={(id) => mailbox.patch(core, { assistedMessageId: id })}
      onClose={() => toggleAssistant(core)}
      onReply={
        canWrite
          ? (source, text) => {
              // If no answer could be begun, the panel and its text stay as they are.
              if (!answerMail(core, source, "reply", text)) return;
              endMailAssistance(core);
              setStandingPanel(core, undefined);
            }
          : undefined
      }
    />
  );
}
