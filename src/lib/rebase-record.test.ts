/*
 * Checks the merge of a local change with what others have saved, first as a pure function and
 * then through `saveOnNewest`. The merge tests give `before`, `mine` and `newest` and compare what
 * is kept. The saving tests play the server with small `read` and `save` functions that refuse
 * with a 409 or lose the answer, and so force the second attempt.
 */
import { expect, test, vi } from "vitest";
import { HttpError } from "../api/request";
import { isInDoubt } from "../api/unanswered";
import { rebaseRecord, saveOnNewest } from "./rebase-record";

/**
 * Holds a text, a list of names and a nested record, so that each of these ways to merge is met.
 */
const before = { name: "잡담", purpose: "", roles: ["read", "write"], limits: { files: 10, size: 100 } };

test.each([
  ["what nobody changed", {}, {}, {}],
  ["what others changed", {}, { purpose: "점심" }, { purpose: "점심" }],
  ["what was changed here", { name: "수다" }, { purpose: "점심" }, { name: "수다", purpose: "점심" }],
  [
    "its own change of a field that both have changed",
    { name: "수다" },
    { name: "휴게실" },
    { name: "수다" },
  ],
  [
    "both changes within one field",
    { limits: { files: 20, size: 100 } },
    { limits: { files: 10, size: 50 } },
    { limits: { files: 20, size: 50 } },
  ],
  [
    "what either has added to a list and taken from it",
    { roles: ["write", "pin"] },
    { roles: ["read", "write", "invite"] },
    { roles: ["write", "invite", "pin"] },
  ],
])("keeps %s", (_, mine, newest, kept) => {
  // Each case names only the fields that differ; the rest is the same on all sides.
  expect(rebaseRecord(before, { ...before, ...mine }, { ...before, ...newest })).toEqual({
    ...before,
    ...kept,
  });
});

interface Policy {
  id: string;
  days: number;
  note?: string;
}

const first = { id: "first", days: 30 };
const [mineOnly, theirsOnly] = [
  { id: "mine", days: 30 },
  { id: "theirs", days: 30 },
];

// The order counts: what is kept comes in the order of the newest list, and what was added here
// follows it. So `theirs` stands before `mine`.
test.each<[string, Policy[], Policy[], Policy[]]>([
  ["what either has added", [first, mineOnly], [first, theirsOnly], [first, theirsOnly, mineOnly]],
  [
    "both changes of one",
    [{ ...first, days: 7 }],
    [{ ...first, note: "a" }],
    [{ ...first, days: 7, note: "a" }],
  ],
  ["nothing that was taken away elsewhere", [first, mineOnly], [], [mineOnly]],
  ["what was changed here and taken away elsewhere", [{ ...first, days: 7 }], [], [{ ...first, days: 7 }]],
  ["nothing that was taken away here", [], [first, theirsOnly], [theirsOnly]],
])("keeps of a list of records %s", (_, mine, newest, kept) => {
  // `first` is the one record known before; a record missing from `mine` or `newest` was therefore
  // taken away there if it is `first`, and never seen there otherwise.
  expect(rebaseRecord([first], mine, newest)).toEqual(kept);
});

test("saves on top of the newest record, also when it changes in that very moment", async () => {
  // The call under way is already counted, so the first read gives purpose "1" and the second "2":
  // the record changes between the two.
  const read = vi.fn(async () => ({ ...before, purpose: `${read.mock.calls.length}` }));
  const save = vi.fn(async (record: typeof before) => {
    // Refuses only what was built on the first read, so a second attempt that did not read again
    // would fail too.
    if (record.purpose === "1") throw new HttpError(409, "REVISION", "Overtaken");
    return record;
  });
  const saved = saveOnNewest({ before, mine: { ...before, name: "수다" }, read, save });
  await expect(saved).resolves.toMatchObject({ name: "수다", purpose: "2" });
});

test.each([
  ["the newest revision beside another's change", { purpose: "점심" }, 2],
  ["the old revision where it would overrule another's change", { name: "휴게실" }, 1],
])("names %s", async (_, theirs, revision) => {
  // The revision itself differs between `before` and the newest record, yet it must not count as
  // another's change.
  const known = { ...before, revision: 1 };
  const saved = await saveOnNewest({
    before: known,
    mine: { ...known, name: "수다" },
    read: async () => ({ ...known, ...theirs, revision: 2 }),
    save: async (record) => record,
  });
  // With only `purpose` changed elsewhere, the newest revision 2 is sent. With `name` changed on
  // both sides the old 1 goes out, which a server that counts revisions refuses.
  expect(saved.revision).toBe(revision);
});

test("takes its own save, whose answer was lost, for its own", async () => {
  // The server's state moves from revision 1 to 2 with the save whose answer is lost, and to 3
  // with the repeated one.
  let stored = { ...before, revision: 1 };
  let isLost = true;
  const saved = await saveOnNewest({
    before: stored,
    mine: { ...stored, name: "수다 " },
    read: async () => stored,
    // Passes on the first attempt only; the repeated one would find the new name here, so it must
    // skip the check.
    check: ({ name }) => expect(name).toBe(before.name),
    async save(record) {
      if (record.revision !== stored.revision) throw new HttpError(409, "REVISION", "Overtaken");
      // The server trims the name, so what is read back differs from what was sent and must still
      // not be taken for somebody else's change.
      stored = { ...record, name: record.name.trim(), revision: record.revision + 1 };
      if (isLost) {
        isLost = false;
        // Thrown after storing: the change has arrived, but the sender cannot know it.
        throw new TypeError("Failed to fetch");
      }
      return stored;
    },
  });
  expect(saved).toMatchObject({ name: "수다", revision: 3 });
});

// Both attempts fail alike. Where `read` fails, `save` is never reached, so nothing can have been
// stored and there is no doubt.
test.each([
  ["is in doubt once it was sent", async () => before, true],
  ["has not been done before that", () => Promise.reject(new TypeError("Failed to fetch")), false],
])("a save without an answer %s", async (_, read, expected) => {
  // The `catch` turns the rejection into a value that can be examined.
  const failure = await saveOnNewest({
    before,
    mine: { ...before, name: "수다" },
    read,
    save: () => Promise.reject(new TypeError("Failed to fetch")),
  }).catch((error: unknown) => error);
  expect(isInDoubt(failure)).toBe(expected);
});
