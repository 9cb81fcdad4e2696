import { useMemo } from "react";
import type { Attachment } from "../../contracts/attachments";
import { openAttachmentPreview } from "../../conversation/attachments/open-preview";
import { pinState, setMessagePinned } from "../../conversation/pins/pins";
import { useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import { useFeatureState } from "../../core/feature-state";
import { closePanel } from "../../core/navigation/navigate";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import {
  applyChannelChange,
  changeChannelSettings,
  closeDirectMessage,
  saveChannelDetails,
  toggleDirectMessageFavorite,
} from "../../core/team/conversations";
import { canManageConversation } from "../../core/team/rights";
import { useLanguage } from "../../language/useTranslate";
import { openProfilePopover } from "../profile/open-profile";
import { ChannelInfoPanel } from "./ChannelInfoPanel";
import { DirectMessageInfoPanel } from "./DirectMessageInfoPanel";
import { openInfo } from "./feature";
import type { InfoPanelView } from "./info-panel";
import { infoPanelViews } from "./info-panel";

/** What the conversation on screen is about, who is in it and what they have shared. */
export function InfoPanel() {
  const language = useLanguage();
  const core = useCore();
  const direct = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const canManage = useSlice(canManageConversation);
  const view = useSlice(
    ({ view: { panel } }) => infoPanelViews.find((name) => name === panel?.subject) ?? "info",
  );
  const pinnedCount = useFeatureState(pinState, ({ messageIds }) => messageIds.size);
  const callbacks = useMemo(() => createCallbacks(core), [core]);
  const shared = { initialView: view, pinnedCount, language, ...callbacks };
  if (direct !== undefined) {
    return (
      <DirectMessageInfoPanel
        key={direct.id}
        conversation={direct}
        {...shared}
        onToggleFavorite={() => void toggleDirectMessageFavorite(core)}
        onCloseConversation={() => {
          closePanel(core);
          void closeDirectMessage(core);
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
      onChannelChanged={(change) => applyChannelChange(core, change)}
      onUpdateSettings={(change) => void changeChannelSettings(core, change)}
      onUpdateDetails={(details) => saveChannelDetails(core, channel.id, details)}
    />
  );
}

function createCallbacks(core: Core) {
  return {
    onViewChange: (view: InfoPanelView) => openInfo(core, view),
    onClose: () => closePanel(core),
    onOpenProfile: (userId: string, row: HTMLElement) => openProfilePopover(core, userId, row),
    onPinnedIdsChange: (ids: string[]) => pinState.patch(core, { messageIds: new Set(ids) }),
    async onTogglePin(id: string, pinned: boolean) {
      const channelId = core.state.view.conversation?.id;
      return channelId !== undefined && (await setMessagePinned(core, { id, channelId }, pinned));
    },
    onAttachmentPreview: (attachment: Attachment) => openAttachmentPreview(core, attachment),
  };
}
