import type { MessagePriority } from "../../contracts/messages";

/** Text left unsent in one conversation's composer. */
export interface ConversationDraft {
  organizationId: string;
  conversationId: string;
  text: string;
  priority: MessagePriority;
  updatedAt: string;
}
