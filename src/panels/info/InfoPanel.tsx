import { useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { ChannelInfoPanel } from "./ChannelInfoPanel";
import { DirectMessageInfoPanel } from "./DirectMessageInfoPanel";

/** What the conversation on screen is about, who is in it and what they have shared. */
export function InfoPanel() {
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  if (direct !== undefined) return <DirectMessageInfoPanel key={direct.id} conversation={direct} />;
  return channel && <ChannelInfoPanel key={channel.id} channel={channel} />;
}
