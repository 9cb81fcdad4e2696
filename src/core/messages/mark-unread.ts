import { markConversationUnread } from "../../api/reading";
import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import { isOpenConversation } from "../navigation/view";
import { markUnreadAfter } from "../team/team";
import { isCounted, markerPlace } from "./read";
import { writeUnreadMarker } from "./unread-marker";

/** Remembers from which message on everything is unread, and shows it in the open conversation. */
export function pinUnreadMarker(core: Core, message: Message): void {
  const { id: messageId, channelId: conversationId, sequence, rootMessageId } = message;
  const marker = { conversationId, messageId, sequence, ...(rootMessageId ? { rootMessageId } : {}) };
  writeUnreadMarker(markerPlace(core, conversationId), marker);
  if (!isOpenConversation(core.state.view, conversationId)) return;
  core.patch("timeline", { unreadMarker: marker, hasJustMarked: true });
  core.scroll.endUserScroll();
}

/** Makes a message and all later ones unread, and remembers the place until they have been read. */
export async function markUnreadFrom(core: Core, message: Message): Promise<void> {
  const { id: messageId, channelId: conversationId } = message;
  try {
    const lastReadSequence = await markConversationUnread(conversationId, messageId);
    core.readPositions.goBack(conversationId, lastReadSequence);
    const uncounted = core.state.timeline.messages.filter(
      (message) =>
        message.channelId === conversationId &&
        message.sequence > lastReadSequence &&
        !isCounted(core, message),
    );
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: markUnreadAfter(bootstrap, conversationId, lastReadSequence, uncounted.length),
    }));
    pinUnreadMarker(core, message);
    core.showSuccess(core.t("이 메시지부터 읽지 않음으로 표시했습니다."));
  } catch {
    core.failIn(conversationId, "읽지 않음 위치를 저장하지 못했습니다.");
  }
}
