import { getBootstrap } from "../../api/bootstrap";
import {
  createTeamChannel,
  deleteChannelMembership,
  joinChannel,
  setChannelArchived,
  updateChannel,
} from "../../api/conversations";
import { HttpError } from "../../api/request";
import { makeOnce, removeOnce } from "../../api/unanswered";
import type { Channel, ChannelManagement, CreateTeamChannelRequest } from "../../contracts/conversations";
import { openNewConversation } from "../../conversation/open-new-conversation";
import type { Core } from "../../core/core";
import { getShownChannel } from "../../core/navigation/view";
import { changeConversations, leaveConversation } from "../../core/team/leave-conversation";
import { addChannel, changeChannel, findChannel } from "../../core/team/team";
import { findChanges } from "../../lib/find-changes";
import { keysOf } from "../../lib/keys-of";
import type { ChannelDetails } from "./channel-details";

/** Creates a channel and opens it; a failure is for the dialog to show. */
export function createChannel(core: Core, request: CreateTeamChannelRequest): Promise<void> {
  const known = core.state.team.bootstrap.channels;
  // Somebody else's new channel is not among the person's own.
  const findMade = async () =>
    (await getBootstrap()).channels.find(
      (one) =>
        one.name === request.name &&
        one.displayName === request.displayName &&
        one.visibility === request.visibility &&
        !known.some(({ id }) => id === one.id),
    );
  return openNewConversation(core, () =>
    takeIn(
      core,
      makeOnce(() => createTeamChannel(request), findMade),
    ),
  );
}

/** Makes the person a member of a public channel and opens it; a failure is for the dialog to show. */
export function joinPublicChannel(core: Core, channelId: string, leave: () => void): Promise<void> {
  return openNewConversation(core, () => takeIn(core, joinChannel(channelId)), leave);
}

async function takeIn(core: Core, answer: Promise<Channel>): Promise<Channel> {
  const channel = await answer;
  core.patch("team", ({ bootstrap }) => ({ bootstrap: addChannel(bootstrap, channel) }));
  return channel;
}

/**
 * Changes some of what a channel tells about itself. Whatever is still as the person has found it stays out of it, for others
 * may have changed it meanwhile; a failure is for the dialog or panel to show.
 */
export async function saveChannelDetails(
  core: Core,
  channel: Channel,
  details: Partial<ChannelDetails>,
): Promise<void> {
  const changes = findChanges<Partial<ChannelDetails>>(channel, details);
  if (keysOf(changes).length > 0) applyChannelChange(core, await updateChannel(channel.id, changes));
}

/** Makes a public channel private or the other way round; a failure is for the dialog to show. */
export function toggleChannelVisibility(core: Core, channel: Channel): Promise<void> {
  return saveChannelDetails(core, channel, {
    visibility: channel.visibility === "public" ? "private" : "public",
  });
}

/** Archives a channel or brings it back; a failure is for the dialog to show. */
export async function toggleChannelArchived(core: Core, { id, archivedAt }: Channel): Promise<void> {
  applyChannelChange(core, await setChannelArchived(id, archivedAt === null));
}

/** Takes in a channel that its managers have changed; one that was archived may leave the list. */
export function applyChannelChange(core: Core, { channel }: Pick<ChannelManagement, "channel">): void {
  changeConversations(core, changeChannel(core.state.team.bootstrap, channel), true);
}

/** Leaves the channel on screen, if the person confirms it. */
export async function leaveChannel(core: Core): Promise<void> {
  const channel = getShownChannel(core.state.team.bootstrap, core.state.view);
  if (channel === undefined || !confirm(core.t("채널에서 나가시겠습니까?"))) return;
  try {
    await removeOnce(
      () => deleteChannelMembership(channel.id),
      async () => findChannel(await getBootstrap(), channel.id) === undefined,
    );
  } catch (error) {
    const isLastManager = error instanceof HttpError && error.code === "CHANNEL_REQUIRES_MANAGER";
    core.failIn(
      channel.id,
      isLastManager ? "마지막 관리자는 채널에서 나갈 수 없습니다." : "채널에서 나가지 못했습니다.",
    );
    return;
  }
  leaveConversation(core, channel.id);
}
