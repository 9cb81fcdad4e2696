import { useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { CloseMenu } from "../../ui/close-menu";
import { ChannelMenu } from "./ChannelMenu";
import { DirectMessageMenu } from "./DirectMessageMenu";

interface ConversationMenuProps {
  /** Phones have no buttons beside the conversation's name: their menu holds all that those do. */
  isComplete: boolean;
  onClose: () => void;
}

/** What can be done with the conversation on screen. */
export function ConversationMenu({ isComplete, onClose }: ConversationMenuProps) {
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  return (
    <CloseMenu value={onClose}>
      {channel && <ChannelMenu channel={channel} isComplete={isComplete} />}
      {direct && <DirectMessageMenu conversation={direct} isComplete={isComplete} />}
    </CloseMenu>
  );
}
