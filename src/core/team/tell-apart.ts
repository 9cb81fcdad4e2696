import type { Channel } from "../../contracts/conversations";

/** The channels for a list to choose from: of several that are called the same, each shows its id as well. */
export function tellChannelsApart<Listed extends Pick<Channel, "name" | "displayName">>(
  channels: readonly Listed[],
): Listed[] {
  const counts = new Map<string, number>();
  for (const { displayName } of channels) counts.set(displayName, (counts.get(displayName) ?? 0) + 1);
  return channels.map((channel) => {
    const { name, displayName } = channel;
    return counts.get(displayName) === 1 ? channel : { ...channel, displayName: `${displayName} (${name})` };
  });
}
