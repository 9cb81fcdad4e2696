/*
 * Picks out of a channel the five fields that describe it, so that its counts and the person's own
 * settings stay out.
 */
import type { Channel } from "../../contracts/conversations";

/** What a channel tells about itself. */
export type ChannelDetails = Pick<Channel, "name" | "displayName" | "purpose" | "header" | "visibility">;

export type ChannelEditField = "displayName" | "purpose" | "header";

export function getChannelDetails(channel: Channel): ChannelDetails {
  const { name, displayName, purpose, header, visibility } = channel;
  return { name, displayName, purpose, header, visibility };
}
