/*
 * Ties the receipts to the core: opening a conversation loads them, a reading event may refresh
 * them, and leaving clears them.
 */
import type { FeaturePart } from "../../core/feature";
import { receiptState } from "./receipt-state";
import { loadReadReceipts, receiveReader } from "./receipts";

export const later: FeaturePart = {
  events: { "conversation.read.changed": receiveReader },
  on: {
    // Without the reset, receipts of the conversation left behind would remain in the state.
    conversationLeft: (core) => receiptState.reset(core),
    conversationOpened: loadReadReceipts,
  },
};
