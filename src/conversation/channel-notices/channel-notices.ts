import { listChannelAnnouncements, setChannelAnnouncement } from "../../api/resources";
import type { Message } from "../../contracts/messages";
import type { ChannelAnnouncement } from "../../contracts/resources";
import type { Core } from "../../core/core";
import { buildMessagePath, closeMenu, navigate } from "../../core/navigation/navigate";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import { watch } from "../../core/watch";

const shownForMs = 5000;

/** Loads the notices above the open channel; after a failure the known ones stay. */
export async function loadChannelNotices(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation?.kind !== "channel") return;
  const guard = core.guards.latest("channel notices", "opening");
  try {
    const notices = await listChannelAnnouncements(conversation.id, guard.signal);
    guard.apply(() => core.patch("conversation", { notices }));
  } catch {
    // Their next change loads them again.
  }
}

/** Makes a message a notice of its channel, or no longer one. */
export async function toggleChannelNotice(core: Core, { id, channelId }: Message): Promise<void> {
  closeMenu(core);
  const isNotice = core.state.conversation.notices.some(({ message }) => message.id === id);
  await core.attempt("채널 공지를 변경하지 못했습니다.", async () => {
    const notices = await setChannelAnnouncement(channelId, id, !isNotice);
    if (!isOpenConversation(core.state.view, channelId)) return;
    core.guards.bump("channel notices");
    core.patch("conversation", { notices });
  });
}

/** Takes the reader to the message that a notice repeats. */
export function openChannelNotice(core: Core, { message }: ChannelAnnouncement): void {
  core.scroll.stopFollowing();
  navigate(core, buildMessagePath(core, message));
}

/** Shows the notices of a channel in turn. */
export function startNoticeRotation(core: Core): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const showNext = () =>
    core.patch("conversation", ({ notices, noticeIndex }) => ({
      noticeIndex: (noticeIndex + 1) % notices.length,
    }));
  const stopWatching = watch(
    core,
    ({ conversation }) => conversation.notices,
    ({ length }) => {
      clearInterval(timer);
      core.patch("conversation", { noticeIndex: 0 });
      if (length > 1) timer = setInterval(showNext, shownForMs);
    },
  );
  return () => {
    stopWatching();
    clearInterval(timer);
  };
}
