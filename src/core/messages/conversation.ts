import type { DrawingQuizState } from "../../contracts/drawing-quiz";
import type { Poll } from "../../contracts/polls";
import type { MessageReadReceipt, ReadReceipt } from "../../contracts/reading";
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
  receiptDetail:
    | {
        messageId: string;
        detail: MessageReadReceipt | undefined;
        loading: boolean;
        error: string | undefined;
      }
    | undefined;
  pinnedIds: ReadonlySet<string>;
  notices: ChannelAnnouncement[];
  /** The one that shows while they take turns. */
  noticeIndex: number;
  noticesOpen: boolean;
  polls: Poll[];
  /** A poll is being created, or the one with this id is being changed. */
  busyPoll: string | undefined;
  drawingQuiz: DrawingQuizState;
  /** Counts what a command or another player asked the games to do. */
  drawingQuizStarts: number;
  tankBattleRevision: number;
}

export const emptyConversation: ConversationState = {
  unreadMarker: undefined,
  receiptsEnabled: false,
  receipts: new Map(),
  receiptDetail: undefined,
  pinnedIds: new Set(),
  notices: [],
  noticeIndex: 0,
  noticesOpen: false,
  polls: [],
  busyPoll: undefined,
  drawingQuiz: { game: null, leaderboard: [] },
  drawingQuizStarts: 0,
  tankBattleRevision: 0,
};
