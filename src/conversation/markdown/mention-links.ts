import type { Mentions } from "../../core/messages/mentions-me";

const nobody: Mentions = { mentions: [], groupMentions: [], channelMention: null };

/** One of those mentioned, and the link target that stands for them in the text. */
export interface MentionLink {
  target: string;
  name: string;
  title?: string;
  /** Set for people, who have a profile to open. */
  userId?: string;
  /** This mention alone. */
  mentions: Mentions;
}

export interface MentionLinks {
  byName: ReadonlyMap<string, MentionLink>;
  byTarget: ReadonlyMap<string, MentionLink>;
}

/** Finds mentions by their lower-case names and by their targets. A group's name beats a person's, `all` beats both. */
export function buildMentionLinks({ mentions, groupMentions, channelMention }: Mentions): MentionLinks {
  const links: MentionLink[] = [
    ...mentions.map((mention) => ({
      target: `#mention-${encodeURIComponent(mention.user.id)}`,
      name: mention.mentionName,
      mentions: { ...nobody, mentions: [mention] },
      ...(mention.user.kind === "human" && { userId: mention.user.id }),
    })),
    ...groupMentions.map((mention) => ({
      target: `#group-mention-${encodeURIComponent(mention.id)}`,
      name: mention.mentionName,
      title: `${mention.notifiedMemberCount} notified members`,
      mentions: { ...nobody, groupMentions: [mention] },
    })),
    ...(channelMention?.mentionNames ?? []).map((name) => ({
      target: `#channel-mention-${name}`,
      name,
      title: `${channelMention?.targetMemberCount} target members`,
      mentions: { ...nobody, channelMention },
    })),
  ];
  return {
    byName: new Map(links.map((link) => [link.name.toLowerCase(), link])),
    byTarget: new Map(links.map((link) => [link.target, link])),
  };
}
