import { useAiFeature } from "../../ai/ai-features";
import { isAssistantShown, toggleAssistant } from "../../ai/assistant";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { mailbox } from "../mailbox/mailbox";
import { answerMail } from "../writing/write-mail";
import { MailAiPanel } from "./MailAiPanel";

const none: readonly never[] = [];

/** The assistant beside the mailbox, while the person has it open. */
export function MailAssistant() {
  const core = useCore();
  const isOpen = useSlice(isAssistantShown);
  const canAsk = useAiFeature("assistant.ask");
  const canWrite = useAiFeature("writing.transform");
  const messages = useFeatureState(mailbox, (state) => (state.openThread && state.messages) ?? none);
  const chosenId = useFeatureState(mailbox, (state) => state.assistedMessageId);
  const isWriting = useFeatureState(mailbox, ({ draft }) => draft !== undefined);
  if (!isOpen || !canAsk) return null;
  const message = messages.find(({ id }) => id === chosenId) ?? messages.at(-1);
  return (
    <MailAiPanel
      key={message?.id}
      messages={messages}
      message={message}
      canReply={!isWriting}
      onSelect={(id) => mailbox.patch(core, { assistedMessageId: id })}
      onClose={() => toggleAssistant(core)}
      onReply={
        canWrite
          ? (source, text) => {
              if (answerMail(core, source, "reply", text)) toggleAssistant(core);
            }
          : undefined
      }
    />
  );
}
