import { getConversationReadReceipts } from "../../api/reading";
import type { Message } from "../../contracts/messages";
import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../../core/core";
import { isOpenConversation, type OpenConversation } from "../../core/navigation/view";
import { pause } from "../../lib/pause";
import { receiptState } from "./receipt-state";

const reloadDelayMs = 350;
/** Whoever has read the person's latest message reads all that follows, too. */
const restMs = 10_000;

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
  const { timeline, thread } = core.state;
  const isMine = (message: Message) =>
    message.sequence <= sequence && message.systemEvent === undefined && core.isMe(message.author);
  const latest = [timeline.messages.findLast(isMine), thread.thread?.replies.findLast(isMine)];
  const readMine = latest.filter((message) => message !== undefined);
  if (readMine.length === 0) return;
  if (!readMine.some(({ id }) => awaitsReader(core, id, userId))) {
    const team = core.guards.workspace();
    void core.once(`later receipts ${channelId}`, async () => {
      await pause(restMs);
      if (isOpenConversation(core.state.view, channelId))
        team.apply(() => void loadReadReceipts(core, { id: channelId }));
    });
    return;
  }
  // One load answers for all who read at the same time.
  const guard = core.guards.latest("receipts reload", "opening");
  const reload = () => guard.apply(() => void loadReadReceipts(core, { id: channelId }));
  const timer = setTimeout(reload, reloadDelayMs);
  guard.signal.addEventListener("abort", () => clearTimeout(timer), { once: true });
}

/** Whether somebody's name is missing among the readers of a message, which names only the first of many. */
function awaitsReader(core: Core, messageId: string, userId: string): boolean {
  const { isEnabled, byMessage } = receiptState.get(core);
  const { readers = [], count = 0 } = byMessage.get(messageId) ?? {};
  return isEnabled && readers.length === count && !readers.some((reader) => reader.userId === userId);
}
