import { useMemo } from "react";
import { addChannelMember } from "../../api/conversations";
import type { Message, MessagePriority } from "../../contracts/messages";
import { useActions, useCore, usePreferences, useSlice } from "../../core/context";
import type { WorkspaceState } from "../../core/core";
import { findMessage } from "../../core/messages/timeline";
import type { OpenConversation } from "../../core/navigation/view";
import { findChannel } from "../../core/team/team";
import { useLanguage } from "../../language/useTranslate";
import type { SendOptions } from "./props";

function findEditedMessage(state: WorkspaceState): Message | undefined {
  const { editingMessageId } = state.view;
  return editingMessageId === undefined ? undefined : findMessage(state, editingMessageId);
}

/**
 * What the composers of a conversation and of its thread have in common. All that they do belongs to the
 * conversation that they were mounted for: they finish their work after the reader has opened another one.
 */
export function useComposerProps({ id, kind }: OpenConversation, replyToMessageId?: string) {
  const language = useLanguage();
  const core = useCore();
  const actions = useActions();
  const canManageChannelMembers = useSlice(({ team }) => findChannel(team.bootstrap, id)?.canManageMembers);
  const filePolicy = useSlice(({ team }) => team.bootstrap.filePolicy);
  const { enterToSend, spellcheck } = usePreferences();
  // While a thread is open, its composer is the one that edits.
  const editingMessage = useSlice((state) =>
    (state.view.threadRootId !== undefined) === (replyToMessageId !== undefined)
      ? findEditedMessage(state)
      : undefined,
  );

  const callbacks = useMemo(
    () => ({
      onSend: (text: string, files: readonly File[], options: SendOptions) =>
        actions.sendMessage({ id, kind, replyToMessageId }, text, files, options),
      onExecuteSlashCommand: (command: string, invocationId: string) =>
        actions.executeSlashCommand(id, command, invocationId),
      onTypingChange: (active: boolean) => core.services.sendTypingChange(id, active),
      onAddMember:
        kind === "direct"
          ? undefined
          : async (userId: string) => void (await addChannelMember(id, userId, "member")),
      onSaveEdit: (
        messageId: string,
        text: string,
        allowNonMemberMentions: boolean,
        priority: MessagePriority,
      ) => actions.saveMessageEdit(id, messageId, text, allowNonMemberMentions, priority),
      onEditLastMessage:
        replyToMessageId === undefined ? actions.editLastMessage : actions.editLastThreadMessage,
      onCancelEdit: () => core.patch("view", { editingMessageId: undefined }),
    }),
    [core, actions, id, kind, replyToMessageId],
  );
  return {
    conversationId: id,
    direct: kind === "direct",
    canManageChannelMembers,
    filePolicy,
    enterToSend,
    spellcheck,
    editingMessage,
    language,
    ...callbacks,
  };
}
