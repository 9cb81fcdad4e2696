import { markConversationUnread } from "../../api/reading";
import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import { isOpenConversation } from "../navigation/view";
import { reloadBootstrapSoon } from "../team/load";
import { markUnreadAfter } from "../team/team";
import { dropUnreadMarker, isCounted, markerPlace, readStoredMarker, readWhatIsSeen } from "./read";
import { type UnreadMarker, writeUnreadMarker } from "./unread-marker";

function pin(core: Core, marker: UnreadMarker): void {
  const { conversationId } = marker;
  writeUnreadMarker(markerPlace(core, conversationId), marker);
  if (!isOpenConversation(core.state.view, conversationId)) return;
  core.patch("timeline", { unreadMarker: marker, hasJustMarked: true });
  core.scroll.endUserScroll();
}

/** Remembers from which message on everything is unread, and shows it in the open conversation. */
export function pinUnreadMarker(core: Core, message: Message): void {
  const { id: messageId, channelId: conversationId, sequence, rootMessageId } = message;
  pin(core, { conversationId, messageId, sequence, ...(rootMessageId ? { rootMessageId } : {}) });
}

const isMarked = (core: Core, { id, channelId }: Message) =>
  (readStoredMarker(core, channelId) ?? core.state.timeline.unreadMarker)?.messageId === id;

/**
 * Keeps what comes in sight of the person from being read, and with it all that they are about to mark as unread. Returns the
 * way back.
 */
function holdReading(core: Core, message: Message): () => void {
  const { channelId: conversationId, sequence } = message;
  const { readPositions } = core;
  const [position, isTold] = [readPositions.get(conversationId), readPositions.isTold(conversationId)];
  const earlier = readStoredMarker(core, conversationId);
  readPositions.goBack(conversationId, sequence - 1);
  pinUnreadMarker(core, message);
  return () => {
    // The person may have marked another one since.
    if (!isMarked(core, message)) return;
    readPositions.goBack(conversationId, position - 1);
    readPositions.note(conversationId, position, isTold);
    if (earlier) pin(core, earlier);
    else dropUnreadMarker(core, conversationId);
    void readWhatIsSeen(core);
  };
}

/** How many of the known messages after a sequence are never unread, those that were deleted among them. */
function countUncounted(
  core: Core,
  messages: readonly Message[],
  conversationId: string,
  sequence: number,
): number {
  const known = messages.filter(({ channelId }) => channelId === conversationId);
  const [first, last] = [known[0], known.at(-1)];
  if (first === undefined || last === undefined) return 0;
  const from = Math.max(sequence, first.sequence - 1);
  const counted = known.filter((message) => message.sequence > from && isCounted(core, message));
  return Math.max(0, last.sequence - from) - counted.length;
}

/** Makes a message and all later ones unread, and remembers the place until they have been read. */
export async function markUnreadFrom(core: Core, message: Message): Promise<void> {
  const { id: messageId, channelId: conversationId } = message;
  const { messages } = core.state.timeline;
  const goOnReading = holdReading(core, message);
  try {
    const lastReadSequence = await markConversationUnread(conversationId, messageId);
    core.showSuccess(core.t("이 메시지부터 읽지 않음으로 표시했습니다."));
    if (!isMarked(core, message)) {
      // A reading was told of meanwhile: only the server knows whether it came before the mark.
      void reloadBootstrapSoon(core);
      return;
    }
    core.readPositions.goBack(conversationId, lastReadSequence);
    // Whoever has gone elsewhere by now has left these behind.
    const isOpen = isOpenConversation(core.state.view, conversationId);
    const uncounted = countUncounted(
      core,
      isOpen ? core.state.timeline.messages : messages,
      conversationId,
      lastReadSequence,
    );
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: markUnreadAfter(bootstrap, conversationId, lastReadSequence, uncounted),
    }));
  } catch {
    goOnReading();
    core.failIn(conversationId, "읽지 않음 위치를 저장하지 못했습니다.");
  }
}
