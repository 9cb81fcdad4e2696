/*
 * Connects channel dialogs to the core, so that whoever opens one passes at most a channel and
 * what to do with it. The components take the core from context and bind it into the callbacks
 * they pass down, next to the closing function of the surrounding dialog layer. They hold no state
 * of their own. useDialogClose is a hook although it is called among the props: it has to run on
 * each render and cannot move into a callback.
 */
import type { Channel } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { navigate, openConversation } from "../../core/navigation/navigate";
import {
  applyChannelChange,
  createChannel,
  saveChannelDetails,
  toggleChannelArchived,
  toggleChannelVisibility,
} from "../../core/team/conversations";
import { findChannel } from "../../core/team/team";
import { buildChannelSettingsPath } from "../../lib/routes";
import { addJoinedChannel } from "../sidebar/categories";
import { BrowseChannelsDialog } from "./BrowseChannelsDialog";
import { type ChannelConfirmAction, ChannelConfirmDialog } from "./ChannelConfirmDialog";
import { ChannelEditDialog } from "./ChannelEditDialog";
import { ChannelManagementDialog } from "./ChannelManagementDialog";
import { CreateChannelDialog } from "./CreateChannelDialog";
import type { ChannelEditField } from "./channel-details";

export function ConfirmChannelAction({
  channel,
  action,
}: {
  channel: Channel;
  action: ChannelConfirmAction;
}) {
  const core = useCore();
  return (
    <ChannelConfirmDialog
      channel={channel}
      action={action}
      onClose={useDialogClose()}
      onConfirm={() =>
        action === "archive" ? toggleChannelArchived(core, channel) : toggleChannelVisibility(core, channel)
      }
    />
  );
}

export function EditChannel({ channel, field }: { channel: Channel; field: ChannelEditField }) {
  const core = useCore();
  return (
    <ChannelEditDialog
      channel={channel}
      field={field}
      onClose={useDialogClose()}
      onSave={(details) => saveChannelDetails(core, channel.id, details)}
    />
  );
}

/**
 * Joining and opening are separate callbacks: addJoinedChannel gets the whole channel,
 * openConversation its id and the kind "channel".
 */
export function BrowseChannels() {
  const core = useCore();
  return (
    <BrowseChannelsDialog
      onClose={useDialogClose()}
      onJoined={(channel) => addJoinedChannel(core, channel)}
      onOpenChannel={(id) => openConversation(core, id, "channel")}
    />
  );
}

export function CreateChannel() {
  const core = useCore();
  return (
    <CreateChannelDialog onClose={useDialogClose()} onCreate={(request) => createChannel(core, request)} />
  );
}

export function ManageChannels() {
  const core = useCore();
  // A channel named by the route goes before the open conversation: with "c1" in the route and
  // "c2" open, the result is "c1". On another route, or when the route names no channel, the open
  // conversation is looked up among the channels, and the result is undefined if it is not found
  // there.
  const initialChannelId = useSlice(({ team, view: { route, conversation } }) =>
    route.kind === "channel-management" && route.channelId !== null
      ? route.channelId
      : findChannel(team.bootstrap, conversation?.id)?.id,
  );
  return (
    <ChannelManagementDialog
      currentUserId={core.userId}
      initialChannelId={initialChannelId}
      onChannelChanged={(change) => applyChannelChange(core, change)}
      onSelectedChannel={(id) => navigate(core, buildChannelSettingsPath(id), { replace: true })}
      onClose={useDialogClose()}
    />
  );
}
