/*
 * Checks how conversations are sorted into sections, how a query narrows them, and that unchanged
 * lists keep their identity between two arrangements. Small builders fill in the fields that do
 * not matter, and a local helper runs one fixed sidebar with a given query and reduces the result
 * to ids. The last test works on the arranger directly instead, because identity is lost once
 * lists are mapped to ids.
 */
import { expect, it } from "vitest";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import type { SidebarCategory } from "../../contracts/sidebar";
import { arrangeSidebar, createArranger } from "./arrange";

/**
 * Read and not a favourite by default, so a conversation lands among the regular ones unless a
 * test overrides that.
 */
const state = {
  organizationId: "team",
  favorite: false,
  lastSequence: 0,
  unreadCount: 0,
  lastActivityAt: null,
};
const channel = (id: string, more: Partial<Channel> = {}): Channel => ({
  ...state,
  id,
  name: id,
  displayName: id,
  visibility: "public",
  purpose: "",
  header: "",
  muted: false,
  notificationLevel: "all",
  archivedAt: null,
  ...more,
});
/**
 * The participant's name differs from the conversation's own, which lets a test show that only the
 * latter is searched.
 */
const direct = (id: string, more: Partial<DirectConversation> = {}): DirectConversation => ({
  ...state,
  id,
  title: null,
  displayName: id,
  participants: [{ id: "ana", displayName: "Participant", status: "active" }],
  ...more,
});
/**
 * sortOrder is the same for each category: the arranging goes by their order in the array.
 */
const category = (id: string, channelIds: string[]): SidebarCategory => ({
  id,
  name: id,
  sortOrder: 0,
  channelIds,
});

const idsOf = (entries: { id: string }[]) => entries.map(({ id }) => id);

/**
 * The data holds the awkward cases: "general" is unread, a favourite and in a category at once,
 * "left" names a channel that does not exist, and one category is empty.
 */
function arrange(query: string) {
  const { unread, favorites, groups, directMessages } = arrangeSidebar({
    channels: [
      channel("general", { unreadCount: 3, favorite: true }),
      channel("notes", { favorite: true }),
      channel("zoo"),
      channel("alpha"),
      channel("design", { displayName: "디자인 Lab" }),
      channel("first"),
      channel("sketches"),
    ],
    directMessages: [direct("Ana"), direct("Ben", { unreadCount: 1 }), direct("Cho", { favorite: true })],
    categories: [category("work", ["sketches", "left", "general", "design"]), category("empty", [])],
    uncategorizedChannelIds: ["first"],
    query,
    locale: "ko-KR",
  });
  // A group's id comes first and its channels after it, so ["empty"] is a group without channels.
  return {
    unread: [idsOf(unread.channels), idsOf(unread.directMessages)],
    favorites: [idsOf(favorites.channels), idsOf(favorites.directMessages)],
    groups: groups.map((group) => [group.id, ...idsOf(group.channels)]),
    directMessages: idsOf(directMessages),
  };
}

// In the default group "first" leads because it has a stored place; "alpha" and "zoo" have none
// and follow by name. "work" keeps the order of its own ids, without "left" and the unread
// "general".
it("puts every conversation into one section, unread ones before their favourites and categories", () => {
  expect(arrange("")).toEqual({
    unread: [["general"], ["Ben"]],
    favorites: [["notes"], ["Cho"]],
    groups: [["default", "first", "alpha", "zoo"], ["work", "sketches", "design"], ["empty"]],
    directMessages: ["Ana"],
  });
});

// " LAB " is trimmed and lowercased before it matches "디자인 Lab". The empty category disappears
// while a query is set, and "participant" finds nothing although each direct message has a
// participant of that name.
it.each([
  [" LAB ", [["work", "design"]], []],
  ["디자", [["work", "design"]], []],
  ["an", [], ["Ana"]],
  ["participant", [], []],
])("finds by %j", (query, groups, directMessages) => {
  // Only the named fields are compared, so unread ones and favourites are not checked here.
  expect(arrange(query)).toMatchObject({ groups, directMessages });
});

it("changes only the lists in which something has happened", () => {
  // The same objects are passed in again below. Rows are compared by reference, so equal copies
  // would count as changes.
  const [general, random, ana] = [channel("general"), channel("random"), direct("Ana")];
  const content = {
    channels: [general, random],
    directMessages: [ana],
    categories: [],
    uncategorizedChannelIds: [],
    query: "",
    locale: "ko-KR" as const,
  };
  const arrange = createArranger();
  const before = arrange(content);
  // One replaced row is enough for its list to be a new array, while the direct messages come back
  // as the very same one.
  const now = arrange({ ...content, channels: [general, { ...random, lastSequence: 1 }] });
  expect(now.directMessages).toBe(before.directMessages);
  expect(now.groups[0]?.channels).not.toBe(before.groups[0]?.channels);
  // Compared with the call just before, not with the first one: Ana leaves the regular list, now
  // empty, for the unread one.
  const read = arrange({ ...content, directMessages: [{ ...ana, unreadCount: 1 }] });
  expect([read.directMessages, idsOf(read.unread.directMessages)]).toEqual([[], ["Ana"]]);
});
