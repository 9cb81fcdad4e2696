import { updateChannelSettings } from "../../api/own-conversations";
import type { Channel, UpdateChannelSettingsRequest } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import { getShownChannel } from "../../core/navigation/view";

/** Changes the person's own settings of the channel on screen. */
export async function changeChannelSettings(
  core: Core,
  setting: UpdateChannelSettingsRequest,
): Promise<void> {
  const channel = getShownChannel(core.state.team.bootstrap, core.state.view);
  if (channel === undefined) return;
  await core.attempt("채널 설정을 변경하지 못했습니다.", async () => {
    // Counts that events have raised meanwhile are newer than those of the answer.
    const { favorite, muted, notificationLevel } = await updateChannelSettings(channel.id, setting);
    const change = (entry: Channel) =>
      entry.id === channel.id ? { ...entry, favorite, muted, notificationLevel } : entry;
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: { ...bootstrap, channels: bootstrap.channels.map(change) },
    }));
  });
}
