import { listChannelAnnouncements, setChannelAnnouncement } from "../../api/resources";
import type { Message } from "../../contracts/messages";
import type { ChannelAnnouncement } from "../../contracts/resources";
import type { Core } from "../../core/core";
import { renewHeld } from "../../core/messages/renew-held";
import { buildMessagePath, goTo } from "../../core/navigation/navigate";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import { noticeState } from "./notice-state";

const shownForMs = 5000;

/** Loads the notices above the open channel; after a failure the known ones stay. */
export async function loadChannelNotices(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation?.kind !== "channel") return;
  const guard = core.guards.latest("channel notices", "opening");
  const { list: before } = noticeState.get(core);
  const renew = core.messageChanges.watch();
  try {
    const list = renewHeld(await listChannelAnnouncements(conversation.id, guard.signal), renew);
    guard.apply(() => {
      // What the person has changed meanwhile may be missing in the answer.
      if (noticeState.get(core).list !== before) void loadChannelNotices(core);
      else noticeState.patch(core, { list });
    });
  } catch {
    // Their next change loads them again.
  }
}

/** Makes a message a notice of its channel, or no longer one. */
export async function toggleChannelNotice(core: Core, { id, channelId }: Message): Promise<void> {
  const { list: before } = noticeState.get(core);
  const isNotice = before.some(({ message }) => message.id === id);
  const renew = core.messageChanges.watch();
  await core.attemptIn(channelId, "채널 공지를 변경하지 못했습니다.", async () => {
    const list = renewHeld(await setChannelAnnouncement(channelId, id, !isNotice), renew);
    core.speak(core.t("변경사항을 저장했습니다."));
    if (!isOpenConversation(core.state.view, channelId)) return;
    // A list that has come before this answer may know of later changes.
    const isOvertaken = noticeState.get(core).list !== before;
    noticeState.patch(core, { list });
    if (isOvertaken) void loadChannelNotices(core);
  });
}

/** A deleted message is no notice any more. */
export function forgetChannelNotice(core: Core, messageId: string): void {
  noticeState.patch(core, ({ list }) =>
    list.some(({ message }) => message.id === messageId)
      ? { list: list.filter(({ message }) => message.id !== messageId) }
      : {},
  );
}

/** Takes the reader to the message that a notice repeats. */
export function openChannelNotice(core: Core, { message }: ChannelAnnouncement): void {
  core.scroll.stopFollowing();
  goTo(core, buildMessagePath(core, message));
}

/** Shows the notices of a channel in turn. */
export function startNoticeRotation(core: Core): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const showNext = () =>
    noticeState.patch(core, ({ list, shownIndex }) => ({ shownIndex: (shownIndex + 1) % list.length }));
  const stopWatching = noticeState.watch(
    core,
    ({ list }) => list,
    ({ length }) => {
      clearInterval(timer);
      noticeState.patch(core, { shownIndex: 0 });
      if (length > 1) timer = setInterval(showNext, shownForMs);
    },
  );
  return () => {
    stopWatching();
    clearInterval(timer);
  };
}
