import type { MessagePriority, SystemEventKind } from "../../../src/contracts/messages";
import type { FileName } from "../files";

/** What comes with a message besides its text. People are named by their keys, several by a space between. */
export interface Extras {
  /** Emoji to those who reacted with it. */
  reactions?: Record<string, string>;
  replies?: readonly Line[];
  files?: readonly FileName[];
  priority?: MessagePriority;
  event?: SystemEventKind;
  /** A poll with this question: its options and those who chose them. */
  poll?: {
    options: Record<string, string>;
    isMultiple?: true;
    isAnonymous?: true;
    closesInHours?: number;
    isClosed?: true;
  };
  pinnedBy?: string;
  noticeBy?: string;
  edited?: true;
}

/** Who says what. */
export type Line = readonly [by: string, text: string, extras?: Extras];
