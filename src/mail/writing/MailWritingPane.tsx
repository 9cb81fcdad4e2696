import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { mailState } from "../mail-state";
import { mailbox } from "../mailbox/mailbox";
import { MailAnswerButtons } from "./MailAnswerButtons";
import { MailComposer } from "./MailComposer";
import { leaveComposer, restoreUnsavedMail } from "./write-mail";

/** Below the mails: the one that is being written, or the ways to answer the open conversation. */
export function MailWritingPane() {
  const core = useCore();
  const draft = useFeatureState(mailbox, (state) => state.draft);
  const newest = useFeatureState(mailbox, ({ openThread, messages }) => openThread && messages?.at(-1));
  useEffect(() => {
    restoreUnsavedMail(core);
    return mailState.watch(
      core,
      ({ accounts }) => accounts,
      () => restoreUnsavedMail(core),
    );
  }, [core]);

  if (draft) {
    return (
      <MailComposer
        key={draft.id}
        initial={draft}
        onSent={() => leaveComposer(core, true)}
        onClose={() => leaveComposer(core, false)}
      />
    );
  }
  if (!newest) return null;
  return (
    <div className="mail-quick-answer">
      <MailAnswerButtons message={newest} />
    </div>
  );
}
