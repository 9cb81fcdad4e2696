/*
 * Checks how `refreshBootstrap` merges three records: the fetched one, the one held when it was
 * asked for, and the one held now. What differs between the last two was done here meanwhile and
 * wins over the answer; the rest comes from the server. The first test covers the counts, the
 * second the lists and other fields.
 */
import { expect, test } from "vitest";
import { aChannel, aDirectMessage, createTestCore } from "../test-core";
import { refreshBootstrap } from "./refreshed-bootstrap";

const { bootstrap } = createTestCore().state.team;

type Counts = [lastSequence: number, unreadCount: number];

function general([lastSequence, unreadCount]: Counts) {
  return { ...bootstrap, channels: [aChannel("general", { lastSequence, unreadCount })] };
}

// In "one message that overtook the answer" the page is one ahead, 16 against 15, and has counted
// one more, so 5 + 1 = 6. In "very many" 98 + 9 would be 107, which is cut to 100.
test.each<[name: string, before: Counts, now: Counts, fetched: Counts, shown: Counts]>([
  ["messages missed while away", [10, 0], [10, 0], [15, 5], [15, 5]],
  ["one message that overtook the answer", [10, 0], [16, 1], [15, 5], [16, 6]],
  ["one that the answer knows", [10, 0], [15, 1], [15, 5], [15, 5]],
  ["a conversation read meanwhile", [10, 4], [10, 0], [10, 4], [10, 0]],
  ["one missed after the others were read", [10, 4], [10, 0], [11, 1], [11, 1]],
  ["what was marked as unread meanwhile", [10, 0], [10, 3], [10, 0], [10, 3]],
  ["two of which the answer knows one", [10, 0], [12, 2], [11, 1], [12, 2]],
  ["what a server has left that lost its latest messages", [10, 2], [10, 2], [7, 1], [7, 1]],
  ["very many", [10, 0], [130, 9], [120, 98], [130, 100]],
])("counts %s", (_name, before, now, fetched, shown) => {
  const { channels } = refreshBootstrap(general(fetched), general(before), general(now));
  expect(channels.map(({ lastSequence, unreadCount }) => [lastSequence, unreadCount])).toEqual([shown]);
});

test("what the person did while the answer was under way stays done", () => {
  const [one, two, three] = ["one", "two", "three"].map((id) => aDirectMessage(id));
  if (!one || !two || !three) throw new Error("three conversations");
  const left = aChannel("left");
  const before = { ...bootstrap, channels: [aChannel("general"), left], directMessages: [one, two] };
  const now = {
    ...before,
    channels: [aChannel("general", { favorite: true }), aChannel("joined")],
    directMessages: [two, one],
    userGroupIds: ["mine"],
  };
  const fetched = {
    ...before,
    organization: { ...bootstrap.organization, name: "Renamed" },
    channels: [aChannel("general", { displayName: "Everybody" }), left, aChannel("invited")],
    directMessages: [three, one, two],
  };

  const refreshed = refreshBootstrap(fetched, before, now);
  expect(refreshed.organization.name).toBe("Renamed");
  expect(refreshed.userGroupIds).toEqual(["mine"]);
  // "left" was there before and is gone now, so the answer cannot bring it back. "joined" is
  // missing in the answer but stays, and "invited" is news from the server.
  expect(refreshed.channels.map(({ id }) => id)).toEqual(["general", "joined", "invited"]);
  expect(refreshed.channels[0]).toMatchObject({ displayName: "Everybody", favorite: true });
  // The person has swapped the first two, so their order holds against that of the answer.
  expect(refreshed.directMessages.map(({ id }) => id)).toEqual(["two", "one", "three"]);
  // What is as before is the same value: its row is not drawn again.
  expect(refreshed.directMessages[0]).toBe(two);
});
