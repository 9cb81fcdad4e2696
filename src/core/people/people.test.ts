/*
 * Checks the pure presence helpers on small hand-made data: whom to follow and in which order,
 * which ids a change reaches, and which side wins when a fetch and events overlap.
 */
import { expect, test } from "vitest";
import { aDirectMessage, aMessage } from "../test-core";
import { changePresence, findPeopleToFollow, mergePresence } from "./people";

const person = (id: string, accountId = id) => ({
  id,
  accountId,
  displayName: id,
  status: "active" as const,
});

test("follows a hundred at most: also where many write, the latest authors and the partners of direct messages", () => {
  const messages = ["a", "hook", "b", "a"].map((id, index) => {
    const source = id === "hook" ? { source: "incoming_webhook" as const } : {};
    return aMessage(index + 1, { author: { ...person(id), kind: "human", ...source } });
  });
  const direct = aDirectMessage("dm-1", { participants: [person("me"), person("c")] });
  expect([...findPeopleToFollow(person("me"), messages, [direct]).keys()]).toEqual(["me", "a", "b", "c"]);

  const many = Array.from({ length: 150 }, (_, index) =>
    aMessage(index + 1, { author: { ...person(`u${index}`), kind: "human" } }),
  );
  const followed = [...findPeopleToFollow(person("me"), many, [direct]).keys()];
  expect(followed.length).toBe(100);
  // The person, u100 to u149 and c make 52; the 48 places left go to older authors from u99 down
  // to u52.
  expect(followed).toEqual(expect.arrayContaining(["me", "u149", "u100", "c", "u99"]));
});

test.each([
  ["under every id of the account", { id: "x", accountId: "one" }, { a1: "away", a2: "away", b: "active" }],
  ["by the account of a known id", { id: "a1" }, { a1: "away", a2: "away", b: "active" }],
  ["not at all for strangers", { id: "x" }, { a1: "active", a2: "active", b: "active" }],
])("shows a new presence %s", (_, changed, expected) => {
  // Two ids share account one, so a change to either must reach both.
  const followed = new Map([
    ["a1", "one"],
    ["a2", "one"],
    ["b", "two"],
  ]);
  const presence = { a1: "active", a2: "active", b: "active" } as const;
  // The stranger x has no account given and is not followed, so x itself serves as the key and
  // matches nobody.
  expect(changePresence({ followed, presence, typing: [] }, changed, "away")).toEqual(expected);
});

test("a fetched presence does not undo what an event has told since it was asked for", () => {
  const before = { a: "active", b: "active" } as const;
  const now = { a: "offline", b: "active", c: "away" } as const;
  const fetched = { a: "active", b: "away", c: "active" } as const;
  // Only b kept its status while the fetch ran, so it takes the fetched one; a changed and c was
  // new, so both keep theirs.
  expect(mergePresence(fetched, before, now)).toEqual({ a: "offline", b: "away", c: "away" });
});
