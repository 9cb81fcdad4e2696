import { useActions, useCore, useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { canManageConversation } from "../../core/team/rights";
import { buildChannelSettingsPath } from "../../lib/routes";
import type { InfoPanelView } from "../../panels/info/info-panel";
import { ChannelMenu } from "./ChannelMenu";
import { DirectMessageMenu } from "./DirectMessageMenu";

interface OpenConversationMenuProps {
  /** Phones have no buttons beside the conversation's name: their menu holds all that those do. */
  isComplete: boolean;
  onClose: () => void;
}

/** What can be done with the conversation on screen. */
export function OpenConversationMenu({ isComplete, onClose }: OpenConversationMenuProps) {
  const core = useCore();
  const actions = useActions();
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const canManage = useSlice(canManageConversation);
  const show = (view: InfoPanelView) => () => actions.openInfoPanelView(view);
  const onViewInfo = show("info");
  const onViewMembers = show("members");
  const onViewPins = show("pins");
  const onViewFiles = show("files");
  const others = { onViewMedia: show("media"), onViewLinks: show("links") };

  if (channel !== undefined) {
    const { id, favorite, muted } = channel;
    return (
      <ChannelMenu
        channel={channel}
        canManage={canManage}
        onClose={onClose}
        onViewInfo={onViewInfo}
        {...(isComplete && {
          onToggleFavorite: () => void actions.changeChannelSettings({ favorite: !favorite }),
          onViewMembers,
          onViewPins,
          onViewFiles,
          ...others,
        })}
        onOpenNotifications={show("notifications")}
        onToggleMute={() => void actions.changeChannelSettings({ muted: !muted })}
        onMoveToCategory={() => core.patch("overlays", { moveCategory: true })}
        onManageChannel={() => actions.navigate(buildChannelSettingsPath(id))}
        onEditField={(channelEdit) => core.patch("overlays", { channelEdit })}
        onConfirmAction={(channelConfirm) => core.patch("overlays", { channelConfirm })}
        onLeave={() => void actions.leaveChannel()}
      />
    );
  }
  return (
    direct && (
      <DirectMessageMenu
        favorite={direct.favorite}
        onClose={onClose}
        onViewInfo={onViewInfo}
        onViewMembers={onViewMembers}
        onViewPins={onViewPins}
        onViewFiles={onViewFiles}
        {...(isComplete && {
          onToggleFavorite: () => void actions.toggleDirectMessageFavorite(),
          ...others,
        })}
        onCloseConversation={() => void actions.closeDirectMessage()}
      />
    )
  );
}
