import type { ChannelMention, GroupMention, UserMention } from "../../contracts/mentions";
import type { Core } from "../core";

/** Whom a message mentions. */
export interface Mentions {
  mentions: readonly UserMention[];
  groupMentions: readonly GroupMention[];
  channelMention?: ChannelMention | null | undefined;
}

/** Whether the person is among those mentioned: by name, with a group or with everybody. */
export function mentionsMe(core: Core, { channelMention, groupMentions, mentions }: Mentions): boolean {
  const { userGroupIds } = core.state.team.bootstrap;
  return (
    channelMention != null ||
    groupMentions.some(({ id }) => userGroupIds.includes(id)) ||
    mentions.some(({ user }) => core.isMe(user))
  );
}
