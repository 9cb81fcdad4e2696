/*
 * Gathers what a composer needs from the workspace: settings and rights read from the state, and
 * callbacks that carry its work back to the core. The conversation's composer calls it without a
 * replyToMessageId and the thread's with one; that difference decides where a message goes, which
 * message the up-to-date edit applies to and which one is offered for editing. Both share one
 * editingMessageId in the view, so starting or cancelling an edit shows in the props through the
 * state, not through a return value.
 */
import { useMemo } from "react";
import { addChannelMember } from "../../api/conversations";
import type { Message, MessagePriority } from "../../contracts/messages";
import { useCore, usePreferences, useSlice } from "../../core/context";
import type { WorkspaceState } from "../../core/core";
import { findMessage } from "../../core/messages/timeline";
import type { OpenConversation } from "../../core/navigation/view";
import { getThreadRootId } from "../../core/navigation/view";
import { sendMessage } from "../../core/sending/send-message";
import { findChannel } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { editLastMessage, editLastThreadMessage, saveMessageEdit } from "../message-actions/edit-message";
import { executeSlashCommand } from "../slash-commands/slash-commands";
import type { SendOptions } from "./props";

/**
 * Knows nothing of threads: the selector in useComposerProps asks it only for the composer whose
 * turn it is. With a thread open, the conversation's composer compares true with false and gets
 * undefined, while the thread's compares true with true and gets the message.
 */
function findEditedMessage(state: WorkspaceState): Message | undefined {
  const { editingMessageId } = state.view;
  return editingMessageId === undefined ? undefined : findMessage(state, editingMessageId);
}

/**
 * What the composers of a conversation and of its thread have in common. All that they do belongs to the
 * conversation that they were mounted for: they finish their work after the reader has opened another one.
 */
export function useComposerProps({ id, kind }: OpenConversation, replyToMessageId?: string) {
  const t = useTranslate();
  const core = useCore();
  // Undefined when no channel has this id, so it must not be read as a plain yes or no.
  const canManageChannelMembers = useSlice(({ team }) => findChannel(team.bootstrap, id)?.canManageMembers);
  const filePolicy = useSlice(({ team }) => team.bootstrap.filePolicy);
  const { enterToSend, spellcheck } = usePreferences();
  // While a thread is open, its composer is the one that edits.
  const editingMessage = useSlice((state) =>
    (getThreadRootId(state.view) !== undefined) === (replyToMessageId !== undefined)
      ? findEditedMessage(state)
      : undefined,
  );

  // The callbacks stay the same objects until the core or the conversation's coordinates change,
  // so a change of preferences or of the edited message does not renew them.
  const callbacks = useMemo(
    () => ({
      onSend: (text: string, files: readonly File[], options: SendOptions) =>
        sendMessage(core, { id, kind, replyToMessageId }, text, files, options),
      onExecuteSlashCommand: (command: string, invocationId: string) =>
        executeSlashCommand(core, id, command, invocationId),
      // Only the conversation's id is passed on, so writing in a thread is reported for the whole
      // conversation.
      onTypingChange: (active: boolean) => core.services.sendTypingChange(id, active),
      onAddMember:
        kind === "direct"
          ? undefined
          : async (userId: string) => void (await addChannelMember(id, userId, "member")),
      // The message's id comes from the caller and not from the view, whose editingMessageId may
      // have changed by the time of saving.
      onSaveEdit: (
        messageId: string,
        text: string,
        allowNonMemberMentions: boolean,
        priority: MessagePriority,
      ) => saveMessageEdit(core, id, messageId, text, allowNonMemberMentions, priority),
      onEditLastMessage:
        replyToMessageId === undefined ? () => editLastMessage(core) : () => editLastThreadMessage(core),
      onCancelEdit: () => core.patch("view", { editingMessageId: undefined }),
    }),
    [core, id, kind, replyToMessageId],
  );
  return {
    conversationId: id,
    direct: kind === "direct",
    canManageChannelMembers,
    filePolicy,
    enterToSend,
    spellcheck,
    editingMessage,
    t,
    ...callbacks,
  };
}
