import type { MessagePriority, SystemEventKind } from "../../../../src/contracts/messages";
import type { FileName } from "../../../seed/files";

/** What comes with a message besides its text. People are named by their keys, several by a space between. */
interface Extras {
  /** Emoji to those who reacted with it. */
  reactions?: Record<string, string>;
  replies?: readonly Line[];
  files?: readonly FileName[];
  priority?: MessagePriority;
  event?: SystemEventKind;
  pinnedBy?: string;
  noticeBy?: string;
  edited?: true;
}

/** Who says what. */
export type Line = readonly [by: string, text: string, extras?: Extras];
