import { updateChannelSettings, updateDirectMessageSettings } from "../../api/conversations";
import type {
  Channel,
  DirectConversation,
  UpdateChannelSettingsRequest,
} from "../../contracts/conversations";
import type { Core } from "../core/core";
import { getShownChannel, getShownDirectMessage } from "../state/view";

/** Changes the person's own settings of the channel on screen. */
export async function changeChannelSettings(
  core: Core,
  setting: UpdateChannelSettingsRequest,
): Promise<void> {
  const channel = getShownChannel(core.state.team.bootstrap, core.state.view);
  if (channel === undefined) return;
  try {
    // Counts that events have raised meanwhile are newer than those of the answer.
    const { favorite, muted, notificationLevel } = await updateChannelSettings(channel.id, setting);
    const change = (entry: Channel) =>
      entry.id === channel.id ? { ...entry, favorite, muted, notificationLevel } : entry;
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: { ...bootstrap, channels: bootstrap.channels.map(change) },
    }));
    core.clearError();
  } catch {
    core.fail("채널 설정을 변경하지 못했습니다.");
  }
}

/** Makes the direct message on screen a favourite, or no longer one. */
export async function toggleDirectMessageFavorite(core: Core): Promise<void> {
  const conversation = getShownDirectMessage(core.state.team.bootstrap, core.state.view);
  if (conversation === undefined) return;
  try {
    const { favorite } = await updateDirectMessageSettings(conversation.id, !conversation.favorite);
    const change = (entry: DirectConversation) =>
      entry.id === conversation.id ? { ...entry, favorite } : entry;
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: { ...bootstrap, directMessages: bootstrap.directMessages.map(change) },
    }));
    core.clearError();
  } catch {
    core.fail("다이렉트 메시지 즐겨찾기를 변경하지 못했습니다.");
  }
}
