/*
 * Asks for label changes on three mails that bear different labels. Putting labels on takes one
 * request for all; taking one off takes a request for each set of labels that remains, shared by
 * the mails that end up with it.
 */
import { expect, test } from "vitest";
import { listLabelRequests } from "./list-label-requests";

const label = (id: string) => ({
  id,
  name: id,
  kind: "custom" as const,
  delimiter: null,
  unread: 0,
  selectable: true,
});
/**
 * Labels are named in this order, so "집" comes before "여행"; `INBOX` is not among them and is never
 * named.
 */
const account = { id: "home", folders: [label("일"), label("집"), label("여행")] };
const mails = [
  { id: "a", folders: ["INBOX", "일"] },
  { id: "b", folders: ["INBOX", "일", "집"] },
  { id: "c", folders: ["INBOX", "일"] },
];

test.each<[string, [string, boolean][], unknown[]]>([
  ["nothing", [], []],
  [
    "puts on what was ticked",
    [["여행", true]],
    [{ accountId: "home", action: "add-labels", labels: ["여행"], messageIds: ["a", "b", "c"] }],
  ],
  [
    "takes off what was unticked, and leaves each mail the rest",
    [
      ["일", false],
      ["여행", true],
    ],
    [
      { accountId: "home", action: "labels", labels: ["여행"], messageIds: ["a", "c"] },
      { accountId: "home", action: "labels", labels: ["집", "여행"], messageIds: ["b"] },
    ],
  ],
])("a change of labels asks for %s", (_, changes, requests) => {
  expect(listLabelRequests(account, mails, new Map(changes))).toEqual(requests);
});
