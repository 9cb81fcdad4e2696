/*
 * Connects the poll dialog to one conversation: its name is looked up in the team's data, and the
 * finished poll goes to submitPoll.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findConversation } from "../../core/team/team";
import { PollComposerDialog } from "./PollComposerDialog";
import { submitPoll } from "./polls";

export function NewPoll({ conversationId }: { conversationId: string }) {
  const core = useCore();
  // Undefined when the conversation is not found; the dialog then gets an empty name.
  const name = useSlice(({ team }) => findConversation(team.bootstrap, conversationId)?.displayName);
  return (
    <PollComposerDialog
      conversationName={name ?? ""}
      onClose={useDialogClose()}
      onSubmit={(poll) => submitPoll(core, conversationId, poll)}
    />
  );
}
