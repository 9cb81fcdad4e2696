import type { ReadReceipt } from "../../contracts/reading";
import type { ChannelAnnouncement } from "../../contracts/resources";

/** The person's own "unread from here", kept in the browser. */
export interface UnreadMarker {
  conversationId: string;
  messageId: string;
  sequence: number;
  rootMessageId?: string;
}

/** What hangs off the messages of the open conversation. */
export interface ConversationState {
  unreadMarker: UnreadMarker | undefined;
  receiptsEnabled: boolean;
  receipts: ReadonlyMap<string, ReadReceipt>;
  pinnedIds: ReadonlySet<string>;
  notices: ChannelAnnouncement[];
  /** The one that shows while they take turns. */
  noticeIndex: number;
}

export const emptyConversation: ConversationState = {
  unreadMarker: undefined,
  receiptsEnabled: false,
  receipts: new Map(),
  pinnedIds: new Set(),
  notices: [],
  noticeIndex: 0,
};
