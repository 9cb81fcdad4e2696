import * as z from "zod/mini";
import { Count, DateTime, IdString, list, PositiveInteger, shownName, text } from "./fields";

export const MarkReadRequest = z.object({ sequence: Count });
export type MarkReadRequest = z.infer<typeof MarkReadRequest>;

/** Makes this message and all later ones unread. */
export const MarkUnreadRequest = z.object({ messageId: IdString });
export type MarkUnreadRequest = z.infer<typeof MarkUnreadRequest>;

export const UnreadMarkResult = z.object({ lastReadSequence: Count });
export type UnreadMarkResult = z.infer<typeof UnreadMarkResult>;

export const ReadReceiptReader = z.object({
  userId: IdString,
  displayName: shownName(text(1, 80)),
  readAt: DateTime,
});
export type ReadReceiptReader = z.infer<typeof ReadReceiptReader>;

/** How many people have read a message; `readers` names some of them. */
export const ReadReceipt = z.object({
  messageId: IdString,
  count: PositiveInteger,
  readers: list(ReadReceiptReader, 0, 20),
  readAt: DateTime,
});
export type ReadReceipt = z.infer<typeof ReadReceipt>;

export const ReadReceiptList = z.object({
  enabled: z.boolean(),
  receipts: list(ReadReceipt, 0, 100),
});
export type ReadReceiptList = z.infer<typeof ReadReceiptList>;

/** When `exact` is false the times are derived from the readers' later positions, not observed. */
export const MessageReadReceipt = z.object({
  enabled: z.boolean(),
  messageId: IdString,
  count: Count,
  readers: list(ReadReceiptReader, 0, 20),
  readAt: z.nullable(DateTime),
  exact: z.boolean(),
});
export type MessageReadReceipt = z.infer<typeof MessageReadReceipt>;
