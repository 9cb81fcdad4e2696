import type { Channel } from "../../contracts/conversations";

/** What a channel tells about itself. */
export type ChannelDetails = Pick<Channel, "name" | "displayName" | "purpose" | "header" | "visibility">;

export type ChannelEditField = "displayName" | "purpose" | "header";

export function getChannelDetails(channel: Channel): ChannelDetails {
  const { name, displayName, purpose, header, visibility } = channel;
  return { name, displayName, purpose, header, visibility };
}

/** What saves the details: all but a name that nobody has changed, of which more may be stored than is shown. */
export function buildChannelUpdate(details: ChannelDetails, stored: ChannelDetails): Partial<ChannelDetails> {
  const { displayName, ...others } = details;
  return displayName === stored.displayName ? others : details;
}
