import { useMemo } from "react";
import type { Actions } from "../../core/actions";
import { useActions, useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import {
  getSelectedConversationId,
  getShownChannel,
  getShownDirectMessage,
} from "../../core/navigation/view";
import { canManageConversation } from "../../core/team/rights";
import { ChannelInfoPanel } from "./ChannelInfoPanel";
import { DirectMessageInfoPanel } from "./DirectMessageInfoPanel";
import type { InfoPanelView } from "./info-panel";

/** What the conversation on screen is about, who is in it and what they have shared. */
export function InfoPanel() {
  const core = useCore();
  const actions = useActions();
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const canManage = useSlice(canManageConversation);
  const view = useSlice(({ overlays }) => overlays.info.view);
  const pinnedCount = useSlice(({ conversation }) => conversation.pinnedIds.size);
  const callbacks = useMemo(() => createCallbacks(core, actions), [core, actions]);
  const shared = { initialView: view, pinnedCount, ...callbacks };
  if (direct !== undefined) {
    return (
      <DirectMessageInfoPanel
        key={direct.id}
        conversation={direct}
        {...shared}
        onToggleFavorite={() => void actions.toggleDirectMessageFavorite()}
        onCloseConversation={() => {
          actions.closeInfoPanel();
          void actions.closeDirectMessage();
        }}
      />
    );
  }
  if (channel === undefined) return null;
  return (
    <ChannelInfoPanel
      key={channel.id}
      channel={channel}
      currentUserId={core.userId}
      memberCount={channel.memberCount}
      canManage={canManage}
      canManageMembers={channel.canManageMembers ?? false}
      canManageRoles={channel.canManageRoles ?? false}
      {...shared}
      onChannelChanged={actions.applyChannelChange}
      onUpdateSettings={(change) => void actions.changeChannelSettings(change)}
      onUpdateDetails={(details) => actions.saveChannelDetails(channel.id, details)}
    />
  );
}

function createCallbacks(core: Core, actions: Actions) {
  return {
    onViewChange: (view: InfoPanelView) =>
      core.patch("overlays", ({ info }) => ({ info: { ...info, view } })),
    onClose: actions.closeInfoPanel,
    onOpenProfile: (userId: string, row: HTMLElement) => void actions.openProfilePopover(userId, row),
    onPinnedIdsChange: (ids: string[]) => core.patch("conversation", { pinnedIds: new Set(ids) }),
    async onTogglePin(id: string, pinned: boolean) {
      const channelId = getSelectedConversationId(core.state.view);
      return channelId !== undefined && (await actions.setMessagePinned({ id, channelId }, pinned));
    },
    onAttachmentPreview: actions.openAttachmentPreview,
  };
}
