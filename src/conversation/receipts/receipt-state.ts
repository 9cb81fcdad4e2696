import type { ReadReceipt } from "../../contracts/reading";
import { FeatureState } from "../../core/feature-state";

interface ReceiptState {
  /** Whether the team lets people see who has read their messages. */
  isEnabled: boolean;
  /** Who has read the person's own messages in the open conversation, by message. */
  byMessage: ReadonlyMap<string, ReadReceipt>;
}

export const receiptState = new FeatureState<ReceiptState>(() => ({
  isEnabled: false,
  byMessage: new Map(),
}));
