import type { Feature } from "../../core/feature";
import { loadReadReceipts, receiptState, receiveReader } from "./receipts";

export const readReceipts: Feature = {
  events: { "conversation.read.changed": receiveReader },
  on: {
    conversationLeft: (core) => receiptState.reset(core),
    conversationOpened: loadReadReceipts,
  },
};
