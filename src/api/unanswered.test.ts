/*
 * Checks what becomes of a request whose answer is lost, as against one that the server refuses.
 * The actions fail with a chosen error and the lookups play what the server would tell afterwards,
 * so each outcome follows from these two alone. The tests for `Making` add its memory between
 * tries, where the order of calls decides what is found.
 */
import { expect, test, vi } from "vitest";
import { HttpError } from "./request";
import { doOnce, isInDoubt, isJustMade, Making, makeOnce, removeOnce } from "./unanswered";

/**
 * A 409 is an answer, so `doOnce` passes it on without a lookup; `makeOnce` takes it for a name in
 * use, and `removeOnce` does not take it for gone.
 */
const refused = new HttpError(409, "TAKEN", "That name is taken");

// The 502 counts as unanswered only together with the code `HTTP_ERROR`, which `apiRequest` gives
// to an answer without the server's own error envelope.
test.each([
  ["the line breaks", new TypeError("Failed to fetch"), "found"],
  ["nobody answers in time", new DOMException("Timed out", "TimeoutError"), "found"],
  [
    "a proxy answers in the server's place",
    new HttpError(502, "HTTP_ERROR", "Request failed with 502"),
    "found",
  ],
  ["the server refuses", refused, refused],
])("when %s, what the server has done counts", async (_, error, expected) => {
  const result = doOnce(
    () => Promise.reject(error),
    async () => "found",
  );
  // Turning a rejection into a value lets one assertion cover both the rows that succeed and the
  // one that fails.
  await expect(result.catch((reason: unknown) => reason)).resolves.toBe(expected);
});

test.each([
  ["what it has made itself", "made", "made"],
  ["a name that somebody else has", undefined, refused],
])("a request that is refused as taken finds %s", async (_, found, expected) => {
  const result = makeOnce(
    () => Promise.reject(refused),
    async () => found,
  );
  await expect(result.catch((reason: unknown) => reason)).resolves.toBe(expected);
});

test("only what is minutes old was made just now", () => {
  const at = (minutesAgo: number) => ({
    createdAt: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
  });
  // The limit is 120,000 ms: one minute is 60,000 and lies below it, five minutes are 300,000 and
  // do not.
  expect([isJustMade(at(1)), isJustMade(at(5))]).toEqual([true, false]);
});

// In the first row the lookup would say false, but a 404 already settles it and the lookup is not
// asked.
test.each([
  ["what has gone elsewhere", new HttpError(404, "NOT_FOUND", ""), false, undefined],
  ["what is gone, though its answer was lost", new TypeError("Failed to fetch"), true, undefined],
  ["what must stay", refused, false, refused],
])("taking away %s", async (_, error, isGone, expected) => {
  const result = removeOnce(
    () => Promise.reject(error),
    async () => isGone,
  );
  await expect(result.catch((reason: unknown) => reason)).resolves.toBe(expected);
});

test.each([
  ["what the server has not done", async () => undefined, false],
  ["what may have been done", () => Promise.reject(new Error("offline")), true],
])("%s fails with the first error", async (_, find, expected) => {
  // Doubt is kept by the error object itself, so each row makes its own; a shared one would stay
  // in doubt for later rows.
  const lost = new TypeError("Failed to fetch");
  await expect(doOnce(() => Promise.reject(lost), find)).rejects.toBe(lost);
  expect(isInDoubt(lost)).toBe(expected);
});

test.each([
  ["an answer that was lost", new TypeError("Failed to fetch"), "made"],
  ["a refusal", refused, undefined],
])("after %s, another try begins with what the first has made", async (_, error, expected) => {
  const making = new Making<string>();
  // After a lost answer, `make` uses up the rejection and `findEarlier` gets "made". After a
  // refusal the lookup is dropped without having been called.
  const find = vi.fn<() => Promise<string>>().mockRejectedValueOnce(error).mockResolvedValue("made");
  await expect(making.make(() => Promise.reject(error), find)).rejects.toBe(error);
  await expect(making.findEarlier()).resolves.toBe(expected);
  // The first `findEarlier` forgets the lookup, so an earlier result is handed out only once.
  await expect(making.findEarlier()).resolves.toBeUndefined();
});

test("what was made for another wish is nothing to go on with", async () => {
  const making = new Making<string>();
  const lost = new TypeError("Failed to fetch");
  const find = vi.fn<() => Promise<string>>().mockRejectedValueOnce(lost).mockResolvedValue("made");
  const make = () => making.make(() => Promise.reject(lost), find, "tea");
  await expect(make()).rejects.toBe(lost);
  // Asking with another wish drops the lookup without calling it, so even "tea" would find nothing
  // until the next `make`.
  await expect(making.findEarlier("coffee")).resolves.toBeUndefined();
  // The first try has used up its rejection; without a new one, this `make` would find "made" and
  // succeed.
  find.mockRejectedValueOnce(lost);
  await expect(make()).rejects.toBe(lost);
  await expect(making.findEarlier("tea")).resolves.toBe("made");
});
