import * as z from "zod";
import { AuthorKind } from "./conversations";
import { DateTime, hasAnyField, IdString } from "./fields";
import { User, UserIdentity, UserStatus } from "./people";

export const ChannelMentionName = z.enum(["all", "channel", "here"]);
export type ChannelMentionName = z.infer<typeof ChannelMentionName>;

/** Whom a conversation-wide mention reaches: every member, or the members present now. */
export const ChannelMentionScope = z.enum(["channel", "here"]);
export type ChannelMentionScope = z.infer<typeof ChannelMentionScope>;

export const UserGroupSource = z.enum(["manual", "ldap"]);
export type UserGroupSource = z.infer<typeof UserGroupSource>;

export const UserGroupRole = z.enum(["member", "manager"]);
export type UserGroupRole = z.infer<typeof UserGroupRole>;

export const UserMention = z.object({
  user: UserIdentity.extend({ kind: AuthorKind }),
  mentionName: z.string().trim().min(1).max(80),
});
export type UserMention = z.infer<typeof UserMention>;

export const ChannelMention = z.object({
  scope: ChannelMentionScope,
  mentionNames: z.array(ChannelMentionName).min(1).max(3),
  targetMemberCount: z.int().min(0).max(100_000),
});
export type ChannelMention = z.infer<typeof ChannelMention>;

export const GroupMentionName = z
  .string()
  .trim()
  .toLowerCase()
  .min(1)
  .max(64)
  .regex(/^[a-z0-9](?:[a-z0-9_-]*[a-z0-9])?$/)
  .refine((name) => !isChannelMentionName(name), "all, channel and here are reserved channel mention names");
export type GroupMentionName = z.infer<typeof GroupMentionName>;

export const UserGroup = z.object({
  id: z.uuid(),
  name: z.string().trim().min(1).max(80),
  mentionName: GroupMentionName,
});
export type UserGroup = z.infer<typeof UserGroup>;

export const GroupMention = UserGroup.extend({ notifiedMemberCount: z.int().min(0).max(256) });
export type GroupMention = z.infer<typeof GroupMention>;

export const UserMentionCandidate = UserMention.extend({
  kind: z.literal("user"),
  membership: z.enum(["member", "non_member"]),
  canAddToChannel: z.boolean(),
});
export type UserMentionCandidate = z.infer<typeof UserMentionCandidate>;

export const GroupMentionCandidate = z.object({
  kind: z.literal("group"),
  group: UserGroup,
  mentionName: GroupMentionName,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  totalMemberCount: z.int().min(0).max(256),
  channelMemberCount: z.int().min(0).max(256),
});
export type GroupMentionCandidate = z.infer<typeof GroupMentionCandidate>;

export const ChannelMentionCandidate = z.object({
  kind: z.literal("channel"),
  mentionName: ChannelMentionName,
  scope: ChannelMentionScope,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  canUse: z.boolean(),
  targetMemberCount: z.int().min(0).max(100_000),
});
export type ChannelMentionCandidate = z.infer<typeof ChannelMentionCandidate>;

export const MentionCandidate = z.discriminatedUnion("kind", [
  UserMentionCandidate,
  GroupMentionCandidate,
  ChannelMentionCandidate,
]);
export type MentionCandidate = z.infer<typeof MentionCandidate>;

export const MentionCandidateList = z.object({ candidates: z.array(MentionCandidate).max(50) });
export type MentionCandidateList = z.infer<typeof MentionCandidateList>;

export const MentionCandidateQuery = z.object({
  q: z.string().trim().max(80).default(""),
  limit: z.coerce.number().int().min(1).max(50).default(20),
});
export type MentionCandidateQuery = z.infer<typeof MentionCandidateQuery>;

export const ValidateMentionsRequest = z.object({ text: z.string().max(16_000) });
export type ValidateMentionsRequest = z.infer<typeof ValidateMentionsRequest>;

/** What the server found in a draft before it is sent. */
export const MentionValidation = z.object({
  mentions: z.array(UserMention).max(20),
  nonMembers: z.array(UserMentionCandidate).max(20),
  groupMentions: z.array(GroupMention).max(20).default([]),
  channelMention: ChannelMention.nullable().default(null),
});
export type MentionValidation = z.infer<typeof MentionValidation>;

export const QuotaPriority = z.int().min(0).max(1000);
export type QuotaPriority = z.infer<typeof QuotaPriority>;

/** How much AI the members of a group may use in a day. */
export const AiUsageQuota = z.discriminatedUnion("mode", [
  z.object({ mode: z.literal("none"), dailyLimit: z.null(), priority: QuotaPriority }),
  z.object({ mode: z.literal("unlimited"), dailyLimit: z.null(), priority: QuotaPriority }),
  z.object({
    mode: z.literal("requests"),
    dailyLimit: z.int().min(1).max(100_000),
    priority: QuotaPriority,
  }),
  z.object({
    mode: z.literal("tokens"),
    dailyLimit: z.int().min(1000).max(1_000_000_000),
    priority: QuotaPriority,
  }),
]);
export type AiUsageQuota = z.infer<typeof AiUsageQuota>;

export const AdminUserGroup = UserGroup.extend({
  description: z.string().trim().max(250),
  source: UserGroupSource,
  aiUsageQuota: AiUsageQuota,
  memberCount: z.int().min(0).max(256),
  managerCount: z.int().min(0).max(256),
  archivedAt: DateTime.nullable(),
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type AdminUserGroup = z.infer<typeof AdminUserGroup>;

export const AdminUserGroupPage = z.object({
  groups: z.array(AdminUserGroup),
  nextCursor: z.string().max(512).nullable(),
});
export type AdminUserGroupPage = z.infer<typeof AdminUserGroupPage>;

export const AdminUserGroupMember = z.object({
  accountId: IdString,
  userId: IdString,
  displayName: User.shape.displayName,
  email: z.email(),
  status: UserStatus,
  role: UserGroupRole,
  addedAt: DateTime,
});
export type AdminUserGroupMember = z.infer<typeof AdminUserGroupMember>;

export const AdminUserGroupMemberList = z.object({ members: z.array(AdminUserGroupMember).max(256) });
export type AdminUserGroupMemberList = z.infer<typeof AdminUserGroupMemberList>;

export const GroupCandidate = z.object({
  accountId: IdString,
  displayName: User.shape.displayName,
  email: z.email().nullable(),
  status: UserStatus,
});
export type GroupCandidate = z.infer<typeof GroupCandidate>;

export const GroupCandidatePage = z.object({
  candidates: z.array(GroupCandidate),
  nextCursor: z.string().max(512).nullable(),
});
export type GroupCandidatePage = z.infer<typeof GroupCandidatePage>;

export const CreateAdminGroupRequest = z.object({
  name: UserGroup.shape.name,
  mentionName: GroupMentionName,
  description: z.string().trim().max(250).default(""),
  aiUsageQuota: AiUsageQuota.optional(),
});
export type CreateAdminGroupRequest = z.infer<typeof CreateAdminGroupRequest>;

export const UpdateAdminGroupRequest = z
  .object({
    name: UserGroup.shape.name,
    mentionName: GroupMentionName,
    description: z.string().trim().max(250),
    aiUsageQuota: AiUsageQuota,
    archived: z.boolean(),
  })
  .partial()
  .refine(hasAnyField, "At least one user group field is required");
export type UpdateAdminGroupRequest = z.infer<typeof UpdateAdminGroupRequest>;

export const SaveAdminGroupMemberRequest = z.object({
  accountId: IdString,
  role: UserGroupRole.default("member"),
});
export type SaveAdminGroupMemberRequest = z.infer<typeof SaveAdminGroupMemberRequest>;

/** Whether a name is one of the words that mention a whole conversation. */
export function isChannelMentionName(name: string): boolean {
  return ChannelMentionName.options.some((option) => option === name.toLocaleLowerCase());
}

/** The form in which the labels of Markdown references are compared. */
export function normalizeLinkLabel(label: string): string {
  return label.trim().replace(/\s+/g, " ").toLocaleLowerCase();
}

/** Puts the filler in place of each stretch, given by its start and end; a stretch inside another goes with it. */
function cut(text: string, stretches: ReadonlyMap<number, number>, filler = " "): string {
  let kept = "";
  let position = 0;
  for (const [start, end] of [...stretches].sort(([a], [b]) => a - b)) {
    if (start < position) continue;
    kept += text.slice(position, start) + filler;
    position = end;
  }
  return kept + text.slice(position);
}

/** Each stretch between backticks, its end by its start; one may lie inside another. */
export function findCodeSpans(text: string): Map<number, number> {
  const spans = new Map<number, number>();
  const nextEnds = new Map<number, number>();
  for (const { index, 0: ticks } of [...text.matchAll(/`+/g)].reverse()) {
    const end = nextEnds.get(ticks.length);
    if (end !== undefined) spans.set(index, end);
    nextEnds.set(ticks.length, index + ticks.length);
  }
  return spans;
}

function cutCodeSpans(text: string): string {
  // A mention may follow a quotation mark as it may a space, but spaces could make the line look indented.
  return cut(text, findCodeSpans(text), '"');
}

function cutFencedCode(text: string): string {
  const blocks = new Map<number, number>();
  const nextEnds = new Map<string, number>();
  const fences = [...text.matchAll(/^[ \t]{0,3}(`{3,}|~{3,})(.*)$/gm)];
  for (const { index, 0: line, 1: fence = "", 2: info = "" } of fences.reverse()) {
    blocks.set(index, nextEnds.get(fence) ?? text.length);
    if (info.trim() === "") nextEnds.set(fence, index + line.length);
  }
  return cut(text, blocks);
}

const hiddenMarkup: readonly (readonly [opening: RegExp, closing: RegExp])[] = [
  [/<!--/g, /-->/g],
  [/<\?/g, /\?>/g],
  [/<!\[CDATA\[/g, /\]\]>/g],
  [/<![a-z]/gi, />/g],
  [/<script(?![\w-])/gi, /<\/script\s*>/gi],
  [/<pre(?![\w-])/gi, /<\/pre\s*>/gi],
  [/<style(?![\w-])/gi, /<\/style\s*>/gi],
  [/<textarea(?![\w-])/gi, /<\/textarea\s*>/gi],
];

function cutBetween(text: string, opening: RegExp, closing: RegExp): string {
  const stretches = new Map<number, number>();
  let end = 0;
  for (const { index, 0: opener } of text.matchAll(opening)) {
    if (index < end) continue;
    closing.lastIndex = index + opener.length;
    if (!closing.test(text)) break;
    end = closing.lastIndex;
    stretches.set(index, end);
  }
  return cut(text, stretches);
}

function pairBrackets(text: string, opening: string, closing: string): Map<number, number> {
  const pairs = new Map<number, number>();
  const open: number[] = [];
  for (let index = 0; index < text.length; index++) {
    const character = text[index];
    if (character === "\\") index++;
    else if (character === opening) open.push(index);
    else if (character === closing) {
      const start = open.pop();
      if (start !== undefined) pairs.set(start, index + 1);
    }
  }
  return pairs;
}

/** Cuts every bracketed text together with the target in `opening` and `closing` that directly follows it. */
function cutLinks(text: string, opening: string, closing: string): string {
  const links = new Map<number, number>();
  const targets = pairBrackets(text, opening, closing);
  for (const [start, labelEnd] of pairBrackets(text, "[", "]")) {
    const end = targets.get(labelEnd);
    if (end !== undefined) links.set(start, end);
  }
  return cut(text, links);
}

const indentedCodePattern = /^(?: {4}|\t).*$/gm;
const htmlBlockPattern = /^[ \t]{0,3}<\/?[a-z][a-z0-9-]*(?:[ \t/][^>\n]*)?>[ \t]*$(?:\n(?![ \t]*$).*)*/gim;
const linkDefinitionPattern = /^[ \t]{0,3}\[([^[\]\n]+)\]:.*(?:\n[ \t].*){0,2}/gm;
/** A name after an at sign that mentions somebody; a full stop belongs to the name. */
export const mentionPattern = /(?<=^|[\s([{>"'])@([\p{L}\p{N}_.-]{1,80})(?![\p{L}\p{N}_.-])/gmu;

/**
 * The distinct names mentioned in a Markdown text, as first written, in their order. Names in code, HTML and
 * links don't count. The time grows with the length of the text alone, whatever it holds.
 */
export function extractMentionNames(text: string): string[] {
  let prose = cutFencedCode(cutCodeSpans(text)).replace(indentedCodePattern, " ");
  for (const [opening, closing] of hiddenMarkup) prose = cutBetween(prose, opening, closing);

  const definedLabels = new Set<string>();
  prose = prose.replace(htmlBlockPattern, " ").replace(linkDefinitionPattern, (_, label: string) => {
    definedLabels.add(normalizeLinkLabel(label));
    return " ";
  });
  prose = cutLinks(cutLinks(prose, "(", ")"), "[", "]").replace(
    /\[([^[\]]+)\]/g,
    (reference, label: string) => (definedLabels.has(normalizeLinkLabel(label)) ? " " : reference),
  );

  const names = new Map<string, string>();
  for (const { 1: name = "" } of prose.matchAll(mentionPattern)) {
    const key = name.toLocaleLowerCase();
    if (!names.has(key)) names.set(key, name);
  }
  return [...names.values()];
}

/** The names that are worth a check by the server before a draft is sent. */
export function collectMentionNames(text: string): string[] {
  return extractMentionNames(text).slice(0, 40);
}

export function extractChannelMentionNames(text: string): ChannelMentionName[] {
  const names = extractMentionNames(text).map((name) => name.toLocaleLowerCase());
  return names.flatMap((name) => ChannelMentionName.options.filter((option) => option === name));
}

/** Whom the conversation-wide mentions of a text reach together, or null if it has none. */
export function detectChannelMentionScope(text: string): ChannelMentionScope | null {
  const names = extractChannelMentionNames(text);
  if (names.includes("all") || names.includes("channel")) return "channel";
  return names.includes("here") ? "here" : null;
}
