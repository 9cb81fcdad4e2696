/*
 * Each case saves one change through `saveShared`, then overwrites the record as somebody who had
 * read it earlier would. Running the fake clock out lets the delayed second look happen, and the
 * record must then hold what both have made of it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { saveShared } from "./save-shared";

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

interface Rules {
  name: string;
  days: number;
  policies: { id: string; days: number }[];
}

const old: Rules = { name: "해온", days: 30, policies: [{ id: "old", days: 7 }] };
const legal = { id: "legal", days: 3650 };
const other = { id: "other", days: 90 };

test.each<[string, Partial<Rules>, Partial<Rules>, Partial<Rules>]>([
  [
    "an added policy, beside another",
    { policies: [...old.policies, legal] },
    { policies: [...old.policies, other] },
    { policies: [...old.policies, other, legal] },
  ],
  ["a changed field, beside another", { days: 60 }, { name: "새 이름" }, { name: "새 이름", days: 60 }],
  [
    "nothing that another has decided differently",
    { days: 60 },
    { days: 90, name: "a" },
    { days: 90, name: "a" },
  ],
  ["nothing that was brought back on purpose", { days: 60 }, {}, {}],
])("keeps of what somebody else overwrites unseen %s", async (_, mine, theirs, expected) => {
  let stored = old;
  await saveShared({
    before: old,
    mine: { ...old, ...mine },
    read: async () => stored,
    save: async (record) => {
      stored = record;
    },
  });
  expect(stored).toEqual({ ...old, ...mine });
  // Built from `old`, not from `stored`, so `mine` is lost: days go 30, 60, 30. With empty
  // `theirs` this equals `old` exactly, which counts as deliberate.
  stored = { ...old, ...theirs };
  // A repeated save starts another wait, which this runs out too.
  await vi.runAllTimersAsync();
  expect(stored).toEqual({ ...old, ...expected });
});
