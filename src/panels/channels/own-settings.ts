import { updateChannelSettings } from "../../api/own-conversations";
import type { Channel, UpdateChannelSettingsRequest } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { getShownChannel } from "../../core/navigation/view";
import { PressLine } from "../../lib/press-line";

/** Each answer holds all settings of its channel: an earlier one that came later would take the next change back. */
const changes = new FeatureState(() => ({ line: new PressLine() }));

/** Changes the person's own settings of the channel on screen. */
export async function changeChannelSettings(
  core: Core,
  setting: UpdateChannelSettingsRequest,
): Promise<void> {
  const channel = getShownChannel(core.state.team.bootstrap, core.state.view);
  if (channel === undefined) return;
  await core.attemptIn(channel.id, "채널 설정을 변경하지 못했습니다.", async () => {
    const { line } = changes.get(core);
    // Counts that events have raised meanwhile are newer than those of the answer.
    const { favorite, muted, notificationLevel } = await line.add(() =>
      updateChannelSettings(channel.id, setting),
    );
    const change = (entry: Channel) =>
      entry.id === channel.id ? { ...entry, favorite, muted, notificationLevel } : entry;
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: { ...bootstrap, channels: bootstrap.channels.map(change) },
    }));
  });
}
