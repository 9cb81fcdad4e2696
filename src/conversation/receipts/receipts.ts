import { getConversationReadReceipts } from "../../api/reading";
import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../../core/core";
import { isOpenConversation, type OpenConversation } from "../../core/navigation/view";
import { receiptState } from "./receipt-state";

const reloadDelayMs = 350;

/** Loads the read receipts of the open conversation; without them none are shown. */
export async function loadReadReceipts(core: Core, { id }: Pick<OpenConversation, "id">): Promise<void> {
  const guard = core.guards.latest("receipts", "opening");
  try {
    const { enabled: isEnabled, receipts } = await getConversationReadReceipts(id);
    const byMessage = new Map(receipts.map((receipt) => [receipt.messageId, receipt]));
    guard.apply(() => receiptState.patch(core, { isEnabled, byMessage }));
  } catch {
    // The next reader brings them.
  }
}

/** Somebody has read further: their receipt shows on the person's own messages. */
export function receiveReader(core: Core, event: RealtimeEventOf<"conversation.read.changed">): void {
  const { channelId, userId, accountId, sequence } = event;
  if (!isOpenConversation(core.state.view, channelId) || core.isMe({ id: userId, accountId })) return;
  const hasReadMine = core.state.timeline.messages.some(
    (message) =>
      message.sequence <= sequence && message.systemEvent === undefined && core.isMe(message.author),
  );
  if (!hasReadMine) return;
  // One load answers for all who read at the same time.
  const guard = core.guards.latest("receipts reload", "opening");
  const reload = () => guard.apply(() => void loadReadReceipts(core, { id: channelId }));
  const timer = setTimeout(reload, reloadDelayMs);
  guard.signal.addEventListener("abort", () => clearTimeout(timer), { once: true });
}
