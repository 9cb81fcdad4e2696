/*
 * Finds the conversation on screen and hands the matching menu its record or favorite mark along
 * with callbacks. The callbacks bind the core, and where a call takes it the channel, so the
 * choices go from here to the info panel, the settings page or the conversation calls. A complete
 * menu is given a larger set of callbacks.
 */
import { useCore, useSlice } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import {
  changeChannelSettings,
  closeDirectMessage,
  leaveChannel,
  toggleDirectMessageFavorite,
} from "../../core/team/conversations";
import { canManageConversation } from "../../core/team/rights";
import { buildChannelSettingsPath } from "../../lib/routes";
import { confirmChannelAction, editChannel } from "../../panels/channels/feature";
import { openInfo } from "../../panels/info/feature";
import type { InfoPanelView } from "../../panels/info/info-panel";
import { moveToCategory } from "../../panels/sidebar/feature";
import { ChannelMenu } from "./ChannelMenu";
import { DirectMessageMenu } from "./DirectMessageMenu";

interface OpenConversationMenuProps {
  /** Phones have no buttons beside the conversation's name: their menu holds all that those do. */
  isComplete: boolean;
  /**
   * Passed on as it is; the callbacks built here do not call it themselves.
   */
  onClose: () => void;
}

/** What can be done with the conversation on screen. */
export function OpenConversationMenu({ isComplete, onClose }: OpenConversationMenuProps) {
  const core = useCore();
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  // Only the channel branch uses this, but a hook has to run on each render, so it stands before
  // the branches.
  const canManage = useSlice(canManageConversation);
  // Returns a handler and opens nothing yet: show("pins") gives a function that opens the pins
  // when it is called.
  const show = (view: InfoPanelView) => () => openInfo(core, view);
  const onViewInfo = show("info");
  const onViewMembers = show("members");
  const onViewPins = show("pins");
  const onViewFiles = show("files");
  // Both branches add these two only for a complete menu. Members, pins and files are kept apart
  // because a direct message gets them in either case.
  const others = { onViewMedia: show("media"), onViewLinks: show("links") };

  // A channel is tried first; the direct message is considered only when there is none.
  if (channel !== undefined) {
    const { id, favorite, muted } = channel;
    return (
      <ChannelMenu
        channel={channel}
        canManage={canManage}
        onClose={onClose}
        onViewInfo={onViewInfo}
        {...(isComplete && {
          // When isComplete is false the spread receives false, which adds no properties at all,
          // so these callbacks are absent and not merely undefined.
          onToggleFavorite: () => void changeChannelSettings(core, { favorite: !favorite }),
          onViewMembers,
          onViewPins,
          onViewFiles,
          ...others,
        })}
        onOpenNotifications={show("notifications")}
        onToggleMute={() => void changeChannelSettings(core, { muted: !muted })}
        onMoveToCategory={() => moveToCategory(core, id)}
        onManageChannel={() => navigate(core, buildChannelSettingsPath(id))}
        onEditField={(field) => editChannel(core, channel, field)}
        onConfirmAction={(action) => confirmChannelAction(core, channel, action)}
        onLeave={() => void leaveChannel(core)}
      />
    );
  }
  // With no direct message either, the expression is undefined and nothing is drawn.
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
          // The new value is not passed here, unlike for a channel, where the opposite of the
          // current mark is sent.
          onToggleFavorite: () => void toggleDirectMessageFavorite(core),
          ...others,
        })}
        onCloseConversation={() => void closeDirectMessage(core)}
      />
    )
  );
}
