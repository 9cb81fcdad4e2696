import type { Message } from "../contracts/messages";
import type { ConversationType, MessageNotification, Notification } from "../contracts/notifications";

interface MessageToast {
  message: Message;
  conversationName: string;
  conversationType: ConversationType;
  target: string;
  organizationId: string;
}

/** What fails and mends itself later: it takes back its own error and no other. */
export type ErrorSource = "loading" | "catching up" | "sending";

/** What calls for the person's attention, and what the last action had to say. */
export interface NoticeState {
  notifications: Notification[];
  unreadCount: number;
  mentions: Notification[];
  mentionsLoading: boolean;
  mentionsFailed: boolean;
  saved: Message[];
  savedLoading: boolean;
  savedFailed: boolean;
  messageToast: MessageToast | undefined;
  reminderToast: MessageNotification | undefined;
  /** The browser has not been asked yet for leave to show notifications, and may be. */
  permissionPrompt: boolean;
  /** The last failure, above the composer; it stays until something succeeds. */
  error: string | undefined;
  errorSource: ErrorSource | undefined;
  /** The last success, for a moment. */
  notice: string | undefined;
}

export const noNotices: NoticeState = {
  notifications: [],
  unreadCount: 0,
  mentions: [],
  mentionsLoading: false,
  mentionsFailed: false,
  saved: [],
  savedLoading: false,
  savedFailed: false,
  messageToast: undefined,
  reminderToast: undefined,
  permissionPrompt: false,
  error: undefined,
  errorSource: undefined,
  notice: undefined,
};
