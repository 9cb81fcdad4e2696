import { expect, test, vi } from "vitest";
import { HttpError } from "./request";
import { doOnce, Making } from "./unanswered";

const refused = new HttpError(409, "TAKEN", "That name is taken");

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
  await expect(result.catch((reason: unknown) => reason)).resolves.toBe(expected);
});

test("what the server has not done fails with the first error", async () => {
  const lost = new TypeError("Failed to fetch");
  const finds = [async () => undefined, () => Promise.reject(new Error("offline"))];
  for (const find of finds) await expect(doOnce(() => Promise.reject(lost), find)).rejects.toBe(lost);
});

test.each([
  ["an answer that was lost", new TypeError("Failed to fetch"), "made"],
  ["a refusal", refused, undefined],
])("after %s, another try begins with what the first has made", async (_, error, expected) => {
  const making = new Making<string>();
  const find = vi.fn<() => Promise<string>>().mockRejectedValueOnce(error).mockResolvedValue("made");
  await expect(making.make(() => Promise.reject(error), find)).rejects.toBe(error);
  await expect(making.findEarlier()).resolves.toBe(expected);
  await expect(making.findEarlier()).resolves.toBeUndefined();
});
