import type { Message, MessagePriority, SendMessageRequest } from "../../contracts/messages";
import type { FilePolicy } from "../../contracts/policies";
import type { Translate } from "../../language/translate";

/** What a draft keeps of a composer's content. */
export interface DraftContent {
  text: string;
  priority: MessagePriority;
}

export type SendOptions = Pick<
  SendMessageRequest,
  "clientMessageId" | "priority" | "allowNonMemberMentions" | "confirmChannelMention"
>;

export interface MessageComposerProps {
  /** The text field's element id. */
  inputId?: string;
  conversationName: string;
  conversationId: string;
  direct: boolean;
  /** Absent in direct messages. */
  canManageChannelMembers?: boolean | undefined;

  initialDraft?: DraftContent | undefined;
  /** Tells the draft from others of the conversation; a thread's composer has its own. */
  draftId?: string;
  /** Without it nothing is kept when the composer goes. */
  onDraftChange?: ((draft: DraftContent) => void) | undefined;
  /** Resolves once the message has been taken; until then, and when it fails, the composer keeps its content. */
  onSend: (text: string, files: readonly File[], options: SendOptions) => Promise<unknown>;
  /** Answers with the text that goes back into the composer. */
  onExecuteSlashCommand: (command: string, invocationId: string) => Promise<string | null>;
  /** Returns whether a message is being edited now. */
  onEditLastMessage?: (() => boolean) | undefined;
  onTypingChange: (active: boolean) => void;
  /** Absent in direct messages. */
  onAddMember?: ((userId: string) => Promise<unknown>) | undefined;
  filePolicy: FilePolicy;
  enterToSend: boolean;
  spellcheck: boolean;

  editingMessage?: Message | undefined;
  /** Resolves once the edit is stored; whoever gave `editingMessage` then takes it away. */
  onSaveEdit: (
    messageId: string,
    text: string,
    allowNonMemberMentions: boolean,
    priority: MessagePriority,
  ) => Promise<unknown>;
  onCancelEdit: () => void;
  t: Translate;
}
