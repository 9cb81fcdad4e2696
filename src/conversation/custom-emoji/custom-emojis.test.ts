/*
 * Follows the custom emoji state through a failed load, a first success, a reload and an addition
 * during a reload, with the server's list mocked.
 */
import { afterEach, expect, test, vi } from "vitest";
import { listCustomEmojis } from "../../api/reactions";
import type { CustomEmoji } from "../../contracts/reactions";
import { createTestCore } from "../../core/test-core";
import { addCustomEmoji, customEmojis } from "./custom-emojis";
import { later } from "./later";

// Vitest moves this above the imports, so custom-emojis.ts gets the mocked list as well.
vi.mock("../../api/reactions");

const anEmoji = (name: string): CustomEmoji => ({
  id: name,
  name,
  creator: { id: "colleague", displayName: "이준호" },
  createdAt: "2026-03-02T01:00:00Z",
  canDelete: false,
});

afterEach(() => {
  vi.unstubAllGlobals();
});

test("a page that stays open learns of colleagues' new emoji, and keeps one that was added meanwhile", async () => {
  const core = createTestCore({}, "/channels/general", [later]);
  const names = () => customEmojis.get(core).list.map(({ name }) => name);
  const server = vi.mocked(listCustomEmojis);
  // Fails once only; the next load takes the answer set below and leaves "failed" behind.
  server.mockRejectedValueOnce(new Error("no connection"));
  core.tell("changesMissed");
  await vi.waitFor(() => expect(customEmojis.get(core).status).toBe("failed"));
  server.mockResolvedValue([anEmoji("ship")]);
  core.tell("changesMissed");
  await vi.waitFor(() => expect(names()).toEqual(["ship"]));

  server.mockResolvedValue([anEmoji("lunch"), anEmoji("ship")]);
  core.tell("changesMissed");
  await vi.waitFor(() => expect(names()).toEqual(["lunch", "ship"]));

  // This load still answers without "tea". The addition on the next line outdates it, so its
  // answer is not applied.
  core.tell("changesMissed");
  addCustomEmoji(core, anEmoji("tea"));
  // Lets the pending answer arrive first; without the wait the check would pass before it could do
  // harm.
  await new Promise((resolve) => setTimeout(resolve));
  expect(names()).toEqual(["lunch", "ship", "tea"]);
});
