import type { ChannelMention, GroupMention, UserMention } from "../../contracts/mentions";

/** What a message says of those it mentions. */
export interface MentionLists {
  mentions: readonly UserMention[];
  groupMentions: readonly GroupMention[];
  channelMention?: ChannelMention | null | undefined;
}

/** One of those mentioned, and the link target that stands for them in the text. */
interface MentionLink {
  target: string;
  name: string;
  title?: string;
  /** Set for people, who have a profile to open. */
  userId?: string;
}

export interface MentionLinks {
  byName: ReadonlyMap<string, MentionLink>;
  byTarget: ReadonlyMap<string, MentionLink>;
}

/** Finds mentions by their lower-case names and by their targets. A group's name beats a person's, `all` beats both. */
export function buildMentionLinks({ mentions, groupMentions, channelMention }: MentionLists): MentionLinks {
  const links: MentionLink[] = [
    ...mentions.map(({ user, mentionName }) => ({
      target: `#mention-${encodeURIComponent(user.id)}`,
      name: mentionName,
      ...(user.kind === "human" && { userId: user.id }),
    })),
    ...groupMentions.map(({ id, mentionName, notifiedMemberCount }) => ({
      target: `#group-mention-${encodeURIComponent(id)}`,
      name: mentionName,
      title: `${notifiedMemberCount} notified members`,
    })),
    ...(channelMention?.mentionNames ?? []).map((name) => ({
      target: `#channel-mention-${name}`,
      name,
      title: `${channelMention?.targetMemberCount} target members`,
    })),
  ];
  return {
    byName: new Map(links.map((link) => [link.name.toLowerCase(), link])),
    byTarget: new Map(links.map((link) => [link.target, link])),
  };
}
