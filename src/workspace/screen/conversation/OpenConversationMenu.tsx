/*
 * Builds the menu for the conversation on screen, for a channel or a direct message. Callbacks
 * that need only the core and the actions are created together and memoized; those that depend on
 * the channel's current values are written inline. The menu entries lead to three kinds of effect:
 * opening a view of the info panel, patching the overlays state, or running an action.
 */
import { useMemo } from "react";
import { buildChannelSettingsPath } from "../../../lib/routes";
import type { ChannelConfirmAction } from "../../../panels/conversation/ChannelConfirmDialog";
import { ChannelMenu } from "../../../panels/conversation/ChannelMenu";
import type { ChannelEditField } from "../../../panels/conversation/channel-details";
import { DirectMessageMenu } from "../../../panels/conversation/DirectMessageMenu";
import { useActions, useCore, useSlice, useWorkspaceLanguage } from "../../core/context";
import type { Core } from "../../core/core";
import type { Actions } from "../../operations/actions";
import { canManageConversation } from "../../state/rights";
import { getShownChannel, getShownDirectMessage } from "../../state/view";

interface OpenConversationMenuProps {
  /** Phones have no buttons beside the conversation's name: their menu holds all that those do. */
  isComplete: boolean;
  onClose: () => void;
}

/** What can be done with the conversation on screen. */
export function OpenConversationMenu({ isComplete, onClose }: OpenConversationMenuProps) {
  const core = useCore();
  const actions = useActions();
  const language = useWorkspaceLanguage();
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const canManage = useSlice(canManageConversation);
  // Core and actions are the only inputs, so the callbacks keep their identity until one of those
  // is replaced.
  const { shared, ofChannel, ofDirect } = useMemo(() => createCallbacks(core, actions), [core, actions]);
  // A channel takes precedence; the direct message is looked at only when there is none.
  if (channel !== undefined) {
    return (
      <ChannelMenu
        channel={channel}
        canManage={canManage}
        language={language}
        onClose={onClose}
        onViewInfo={shared.onViewInfo}
        {...(isComplete && {
          ...shared,
          // Sends the opposite of the value last rendered: a favorite channel asks for favorite
          // false. When isComplete is false, the spread adds nothing, and this callback is left
          // out along with the shared ones, except onViewInfo, which is passed separately above.
          onToggleFavorite: () => void actions.changeChannelSettings({ favorite: !channel.favorite }),
        })}
        {...ofChannel}
        onToggleMute={() => void actions.changeChannelSettings({ muted: !channel.muted })}
        onManageChannel={() => actions.navigate(buildChannelSettingsPath(channel.id))}
      />
    );
  }
  // With neither kind of conversation shown there is nothing to act on, so no menu appears.
  if (direct === undefined) return null;
  // Media and links are split off because a direct message offers them only in the complete menu;
  // info, members, pins and files are passed in both.
  const { onViewMedia, onViewLinks, ...always } = shared;
  return (
    <DirectMessageMenu
      favorite={direct.favorite}
      language={language}
      onClose={onClose}
      {...always}
      {...(isComplete && { onViewMedia, onViewLinks, onToggleFavorite: ofDirect.onToggleFavorite })}
      onCloseConversation={ofDirect.onCloseConversation}
    />
  );
}

/**
 * None of these callbacks closes the menu; onClose goes to the menu component separately. A
 * callback marked with void drops the action's promise, so nothing here waits for its result.
 */
function createCallbacks(core: Core, actions: Actions) {
  return {
    shared: {
      onViewInfo: () => actions.openInfoPanelView("info"),
      onViewMembers: () => actions.openInfoPanelView("members"),
      onViewPins: () => actions.openInfoPanelView("pins"),
      onViewMedia: () => actions.openInfoPanelView("media"),
      onViewFiles: () => actions.openInfoPanelView("files"),
      onViewLinks: () => actions.openInfoPanelView("links"),
    },
    ofChannel: {
      onOpenNotifications: () => actions.openInfoPanelView("notifications"),
      onMoveToCategory: () => core.patch("overlays", { moveCategory: true }),
      onEditField: (field: ChannelEditField) => core.patch("overlays", { channelEdit: field }),
      onConfirmAction: (action: ChannelConfirmAction) => core.patch("overlays", { channelConfirm: action }),
      onLeave: () => void actions.leaveChannel(),
    },
    ofDirect: {
      onToggleFavorite: () => void actions.toggleDirectMessageFavorite(),
      onCloseConversation: () => void actions.closeDirectMessage(),
    },
  };
}
