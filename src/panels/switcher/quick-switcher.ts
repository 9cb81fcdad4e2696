import type {
  Channel,
  ChannelVisibility,
  DirectConversation,
  DirectParticipant,
} from "../../contracts/conversations";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { isNamed } from "../../lib/find-meant";
import { putFirst } from "../../lib/list-order";
import { getAccountKey } from "../../lib/people";

interface EntryFields {
  key: string;
  id: string;
  displayName: string;
  /** What it is called by itself; a group is not called by the name of one who is in it. */
  ownNames: readonly string[];
  searchText: string;
  unreadCount: number;
  lastActivityAt: string | null;
  current: boolean;
}

interface ChannelEntry extends EntryFields {
  kind: "channel";
  visibility: ChannelVisibility;
}

interface DirectEntry extends EntryFields {
  kind: "direct";
  face: DirectParticipant | null;
  participantCount: number;
}

/** A person with whom the user has no conversation of two yet. */
export interface CandidateEntry extends EntryFields {
  kind: "candidate";
  face: DirectParticipant;
}

export type QuickSwitcherEntry = ChannelEntry | DirectEntry | CandidateEntry;

export interface QuickSwitcherSection {
  id: "results" | "unread" | "recent";
  entries: QuickSwitcherEntry[];
}

export interface QuickSwitcherSource {
  channels: Channel[];
  directMessages: DirectConversation[];
  directMessageCandidates?: DirectParticipant[];
  currentUserId: string;
  currentUserAccountId?: string | undefined;
  selectedChannelId?: string | null | undefined;
  selectedDirectMessageId?: string | null | undefined;
}

const sectionLimit = 100;

// In both languages: whoever types either phrase finds the conversation with oneself.
const noteToSelfWords = " 나에게 보내는 메시지 개인 메모";

/** What colleagues call a person: "하은" is 이하은 as well, and "Daniel" is Daniel Okafor. */
function listNames(displayName: string): string[] {
  const name = displayName.normalize("NFC");
  const isKorean = /^\p{sc=Hangul}{3,}$/u.test(name);
  // A surname has one syllable, or two.
  const parts = isKorean
    ? [name.slice(1), name.slice(2)].filter(({ length }) => length > 1)
    : name.split(" ");
  return [name, ...parts];
}

function buildChannelEntry(channel: Channel, source: QuickSwitcherSource): ChannelEntry {
  return {
    key: `channel:${channel.id}`,
    kind: "channel",
    id: channel.id,
    displayName: channel.displayName,
    ownNames: [channel.displayName, channel.name],
    searchText: `${channel.displayName} ${channel.name}`,
    unreadCount: channel.unreadCount,
    lastActivityAt: channel.lastActivityAt,
    current: !source.selectedDirectMessageId && source.selectedChannelId === channel.id,
    visibility: channel.visibility,
  };
}

/** Also marks, in `covered`, the person whom the conversation already reaches alone. */
function buildDirectEntry(
  conversation: DirectConversation,
  source: QuickSwitcherSource,
  covered: Set<string>,
): DirectEntry {
  const { counterparts, self, face } = getDirectMessageIdentity(
    conversation,
    source.currentUserId,
    source.currentUserAccountId,
  );
  const isNoteToSelf = counterparts.length === 0 && self !== null;
  const [counterpart] = counterparts;
  if (isNoteToSelf) covered.add(source.currentUserAccountId || source.currentUserId);
  else if (counterparts.length === 1 && counterpart) covered.add(getAccountKey(counterpart));

  // The user is in every conversation: their own name would find them all.
  const named = counterparts.length > 0 ? counterparts : conversation.participants;
  const names = named.map(({ displayName }) => displayName).join(" ");
  return {
    key: `direct:${conversation.id}`,
    kind: "direct",
    id: conversation.id,
    displayName: conversation.displayName,
    ownNames: [conversation.displayName, ...(face ? listNames(face.displayName) : [])],
    searchText: `${conversation.displayName} ${names}${isNoteToSelf ? noteToSelfWords : ""}`,
    unreadCount: conversation.unreadCount,
    lastActivityAt: conversation.lastActivityAt,
    current: source.selectedDirectMessageId === conversation.id,
    face,
    participantCount: Math.max(1, counterparts.length),
  };
}

function buildCandidateEntries(source: QuickSwitcherSource, covered: Set<string>): CandidateEntry[] {
  const ownKey = source.currentUserAccountId || source.currentUserId;
  const seen = new Set<string>();
  const entries: CandidateEntry[] = [];
  for (const person of source.directMessageCandidates ?? []) {
    const key = getAccountKey(person);
    if (seen.has(key)) continue;
    seen.add(key);
    if (person.status !== "active" || covered.has(key)) continue;
    entries.push({
      key: `candidate:${key}`,
      kind: "candidate",
      id: person.id,
      displayName: person.displayName,
      ownNames: listNames(person.displayName),
      searchText: `${person.displayName}${key === ownKey ? noteToSelfWords : ""}`,
      unreadCount: 0,
      lastActivityAt: null,
      current: false,
      face: person,
    });
  }
  return entries;
}

const collator = new Intl.Collator();

function sortByRecentActivity<Entry extends QuickSwitcherEntry>(entries: Entry[]): Entry[] {
  return entries
    .map((entry) => ({ entry, time: Date.parse(entry.lastActivityAt ?? "") || 0 }))
    .sort((a, b) => b.time - a.time || collator.compare(a.entry.displayName, b.entry.displayName))
    .map(({ entry }) => entry);
}

/** All that the user can switch to, the latest activity first. */
export function buildQuickSwitcherEntries(source: QuickSwitcherSource): QuickSwitcherEntry[] {
  const covered = new Set<string>();
  const channels = source.channels
    .filter(({ archivedAt }) => archivedAt === null)
    .map((channel) => buildChannelEntry(channel, source));
  const directMessages = source.directMessages.map((conversation) =>
    buildDirectEntry(conversation, source, covered),
  );
  return sortByRecentActivity([...channels, ...directMessages, ...buildCandidateEntries(source, covered)]);
}

/** The entries by kind: channels, conversations, then people; a kind without entries is left out. */
export function groupSwitcherEntries(
  entries: QuickSwitcherEntry[],
): { kind: QuickSwitcherEntry["kind"]; entries: QuickSwitcherEntry[] }[] {
  return (["channel", "direct", "candidate"] as const)
    .map((kind) => ({ kind, entries: entries.filter((entry) => entry.kind === kind) }))
    .filter((group) => group.entries.length > 0);
}

function findEntries<Entry extends QuickSwitcherEntry>(entries: Entry[], query: string): Entry[] {
  // Both languages lower letters alike, and without their rules it takes a tenth of the time.
  const wanted = query.trim().toLowerCase();
  return entries.filter(({ searchText }) => searchText.toLowerCase().includes(wanted));
}

/** Whether the entry itself is called so, and not just somebody who is in it. */
export const isCalled = ({ ownNames }: QuickSwitcherEntry, text: string): boolean =>
  ownNames.some((name) => isNamed(name, text));

/**
 * What the switcher lists: the finds by kind, or without a query the unread and the recent conversations. What is called as
 * the query says comes first among its kind, before what is more active.
 */
export function searchQuickSwitcherEntries(
  entries: QuickSwitcherEntry[],
  query: string,
): QuickSwitcherSection[] {
  if (query.trim() !== "") {
    const all = findEntries(entries, query);
    const found = groupSwitcherEntries(putFirst(all, (entry) => isCalled(entry, query)));
    return [{ id: "results", entries: found.flatMap((group) => group.entries.slice(0, sectionLimit)) }];
  }
  const conversations = entries.filter(({ kind }) => kind !== "candidate");
  const unread = conversations.filter(({ unreadCount }) => unreadCount > 0).slice(0, sectionLimit);
  const recent = conversations.filter(({ unreadCount }) => unreadCount === 0).slice(0, sectionLimit);
  return [
    ...(unread.length > 0 ? [{ id: "unread" as const, entries: unread }] : []),
    { id: "recent", entries: recent },
  ];
}

/** The people whom a query finds and with whom the user could begin a conversation. */
export function searchDirectMessageCandidates({
  query,
  candidates,
  ...user
}: Pick<QuickSwitcherSource, "directMessages" | "currentUserId" | "currentUserAccountId"> & {
  candidates: DirectParticipant[];
  query: string;
}): CandidateEntry[] {
  if (query.trim() === "") return [];
  const source = { ...user, channels: [], directMessageCandidates: candidates };
  const covered = new Set<string>();
  for (const conversation of user.directMessages) buildDirectEntry(conversation, source, covered);
  // Thousands of people are sorted only once the query has left few of them.
  const found = findEntries(buildCandidateEntries(source, covered), query);
  return sortByRecentActivity(found).slice(0, sectionLimit);
}
