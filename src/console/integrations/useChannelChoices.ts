/*
 * Turns the channels in the store into value and label pairs for a selection, leaving out archived
 * ones and those the caller's `isOffered` refuses. Without that argument, whatever is not archived
 * is offered.
 */
import type { Channel } from "../../contracts/conversations";
import { useSlice } from "../../core/context";
import { tellChannelsApart } from "../../core/team/tell-apart";

/** The person's channels that a webhook may serve, by name. */
export function useChannelChoices(isOffered: (channel: Channel) => boolean = () => true) {
  const channels = useSlice(({ team }) => team.bootstrap.channels);
  // Names are told apart over the whole list before filtering, so archived and refused channels
  // are part of that comparison too. Sorting in place is harmless to the store, as filter and map
  // have made new arrays by then.
  return tellChannelsApart(channels)
    .filter((channel) => !channel.archivedAt && isOffered(channel))
    .map(({ id, displayName }) => ({ value: id, label: displayName }))
    .sort((one, other) => one.label.localeCompare(other.label));
}
