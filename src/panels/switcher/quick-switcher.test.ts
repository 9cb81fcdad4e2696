/*
 * Checks who stands for a direct message, and what the switcher lists, ranks and finds. Small
 * builders make people and conversations in which `me` is the user, and most expectations compare
 * ids or keys in order, since the order is what matters. The first tests of the switcher share one
 * set of entries, which they only read.
 */
import { describe, expect, it } from "vitest";
import type { DirectParticipant } from "../../contracts/conversations";
import { aChannel, aDirectMessage } from "../../core/test-core";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { arrangeOptions } from "./arrange-options";
import {
  buildQuickSwitcherEntries,
  searchDirectMessageCandidates,
  searchQuickSwitcherEntries,
} from "./quick-switcher";

/**
 * The name equals the id, so queries can be read against ids. The account differs from person to
 * person unless it is given: two people with the same account are one and the same to the
 * switcher.
 */
const person = (id: string, accountId = `account-${id}`): DirectParticipant => ({
  id,
  accountId,
  displayName: id,
  status: "active",
});
/**
 * The name lists all participants, the user included, so `with-ana` is called "me, ana". What is
 * in `more` comes last and can replace it.
 */
const conversation = (id: string, participants: DirectParticipant[], more = {}) => {
  const displayName = participants.map((one) => one.displayName).join(", ");
  return aDirectMessage(id, { participants, displayName, ...more });
};

const me = person("me");
const ana = person("ana");
const user = { currentUserId: "me", currentUserAccountId: "account-me" };

describe("who stands for a direct message", () => {
  // Each row holds the case, the participants, the ids of the expected counterparts and the id of
  // the expected face.
  it.each([
    ["the other person", [me, ana], ["ana"], "ana"],
    [
      "the other person, though the user is listed twice",
      [me, ana, person("me-2", "account-me")],
      ["ana"],
      "ana",
    ],
    ["the user alone", [me], [], "me"],
    ["nobody in a group", [me, ana, person("ben"), person("cho")], ["ana", "ben", "cho"], undefined],
    ["nobody when the user is not found", [ana, person("ben")], ["ana", "ben"], undefined],
  ])("is %s", (_who, participants, counterparts, face) => {
    const identity = getDirectMessageIdentity(conversation("d", participants), "me", "account-me");
    expect(identity.counterparts.map(({ id }) => id)).toEqual(counterparts);
    // A missing face is null, which `?.` turns into the undefined of the table.
    expect(identity.face?.id).toBe(face);
  });

  it("is the person after whom a conversation of two strangers is named", () => {
    // Neither of the two is the user, so only the name of the conversation can decide between
    // them.
    const named = conversation("d", [ana, person("ben")], { displayName: "ben" });
    expect(getDirectMessageIdentity(named, "me").face?.id).toBe("ben");
  });
});

describe("the quick switcher", () => {
  // Archived channels and disabled people must drop out. `ana` is reached by `with-ana`, and
  // `ben-2` shares the account of `ben`, who came first. `ben` himself stays, since a group does
  // not count as a conversation with him, and so does `me`, who has no note yet.
  const entries = buildQuickSwitcherEntries({
    ...user,
    channels: [
      aChannel("quiet"),
      aChannel("archived", { archivedAt: "2026-01-01T00:00:00Z" }),
      aChannel("busy", { lastActivityAt: "2026-03-02T00:00Z" }),
      aChannel("unread", { lastActivityAt: "2026-03-01T00:00:00Z", unreadCount: 2 }),
    ],
    directMessages: [
      conversation("with-ana", [me, ana]),
      conversation("group", [me, ana, person("ben")], { lastActivityAt: "2026-03-03T00:00:00Z" }),
    ],
    directMessageCandidates: [
      ana,
      person("ben"),
      person("ben-2", "account-ben"),
      me,
      { ...person("cho"), status: "disabled" },
    ],
  });

  it("ranks by activity, then by name, and offers whom no conversation reaches", () => {
    // Three entries have a time and lead, the latest first. The other four tie and go by name:
    // ben, me, "me, ana", quiet.
    expect(entries.map(({ key }) => key)).toEqual([
      "direct:group",
      "channel:busy",
      "channel:unread",
      "candidate:account-ben",
      "candidate:account-me",
      "direct:with-ana",
      "channel:quiet",
    ]);
  });

  it("lists unread and recent conversations until something is typed", () => {
    // Spaces are trimmed away and count as no query. Candidates appear in neither section.
    const sections = searchQuickSwitcherEntries(entries, "  ");
    expect(sections.map(({ id, entries }) => [id, entries.map(({ id }) => id)])).toEqual([
      ["unread", ["unread"]],
      ["recent", ["group", "busy", "with-ana", "quiet"]],
    ]);
  });

  it("finds by kind, whatever the letter case", () => {
    // Trimmed and lowered, the query is "be". The group is found through ben, who is in it, and
    // stands first because direct messages precede candidates in this function.
    const [results] = searchQuickSwitcherEntries(entries, " BE");
    expect(results?.entries.map(({ key }) => key)).toEqual(["direct:group", "candidate:account-ben"]);
  });

  // For "ben" the candidate's kind moves ahead, as the group merely contains him. For "ANA" both
  // finds are of one kind, and the one called so leads. Nothing is called "an", so activity
  // decides.
  it.each([
    ["ben", ["candidate:account-ben", "direct:group"]],
    ["ANA", ["direct:with-ana", "direct:group"]],
    ["an", ["direct:group", "direct:with-ana"]],
    ["quiet", ["channel:quiet"]],
  ])("puts first what is called %s, whatever is more active", (query, keys) => {
    expect(arrangeOptions(entries, query).options.map(({ key }) => key)).toEqual(keys);
  });

  // The surname is cut off after one syllable for 이하은 and after two for 남궁하늘별; "Daniel Okafor" is
  // split at the space. "이" alone is nobody's name, so the more active group stays in front.
  it.each([
    ["하은", "이하은"],
    ["하늘별", "남궁하늘별"],
    ["daniel", "Daniel Okafor"],
    ["이", "group"],
  ])("takes %s for %s", (query, name) => {
    const people = ["이하은", "남궁하늘별", "Daniel Okafor"].map((one) => person(one));
    // The group holds all three and is the most active, so it would come first if names did not
    // count.
    const group = conversation("group", [me, ...people], { lastActivityAt: "2026-03-03T00:00:00Z" });
    const directMessages = [group, ...people.map((one) => conversation(one.id, [me, one]))];
    const all = buildQuickSwitcherEntries({ ...user, channels: [], directMessages });
    expect(arrangeOptions(all, query).options[0]?.id).toBe(name);
  });

  it("finds oneself by the words for a note", () => {
    const search = { ...user, query: "개인 메모", candidates: [me, ana] };
    // Without a conversation of their own, the user is still a candidate, and only that candidate
    // carries the words for a note.
    expect(searchDirectMessageCandidates({ ...search, directMessages: [] }).map(({ id }) => id)).toEqual([
      "me",
    ]);
    // The note now covers the user's account, so the candidate is gone and the conversation itself
    // answers to the words.
    const note = conversation("note", [me]);
    expect(searchDirectMessageCandidates({ ...search, directMessages: [note] })).toEqual([]);
    const own = buildQuickSwitcherEntries({ ...user, channels: [], directMessages: [note] });
    expect(searchQuickSwitcherEntries(own, "개인 메모")[0]?.entries).toHaveLength(1);
  });
});
