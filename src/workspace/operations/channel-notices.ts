import { listChannelAnnouncements } from "../../api/conversations";
import type { Core } from "../core/core";
import { getOpenConversation } from "../state/view";

/** Loads the notices above the open channel; after a failure there are none. */
export async function loadChannelNotices(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation?.kind !== "channel") return;
  const guard = core.guards.latest("channel notices", "opening");
  const notices = await listChannelAnnouncements(conversation.id, guard.signal).catch(() => []);
  guard.apply(() => core.patch("conversation", { notices }));
}
