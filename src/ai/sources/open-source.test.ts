/*
 * Checks where openAiSource leads. The first table starts from an open path, opens a message
 * source and compares the address that results. The second hands one outside address to a calendar
 * event and to a document, and looks at what reached a stubbed window.open.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { AssistantScope, AssistantSource } from "../../contracts/ai/assistant";
import { aChannel, aDirectMessage, createTestCore } from "../../core/test-core";
import { openAiSource } from "./open-source";

vi.mock("../../ui/typing-ahead");

/**
 * The ids "closed" and "dm-closed" used below are in neither list, so their rows show that a
 * direct message is still recognised once it has no entry here.
 */
const conversations = {
  channels: [aChannel("general"), aChannel("random")],
  directMessages: [aDirectMessage("dm-1")],
};
const message = { messageId: "m1", sequence: 7, rootMessageId: null };

// The second table replaces the global window; without this the stub would outlive its row.
afterEach(() => vi.unstubAllGlobals());

// Columns: the path that is open, the address expected, fields that override the default message,
// and the question's scope. In the first row the source has no channelId, so the open channel
// "general" is used. From /mail no conversation is open, so the address stays as it was.
test.each<[string, string, Partial<Extract<AssistantSource, { kind: "message" }>>, AssistantScope?]>([
  ["/channels/general", "/channels/general?message=m1&sequence=7", {}],
  ["/dm/dm-1", "/dm/dm-1?message=m1&sequence=7", {}],
  ["/channels/general", "/dm/dm-1?message=m1&sequence=7", { channelId: "dm-1" }, "channel"],
  [
    "/channels/general",
    "/channels/random?message=m1&sequence=7&root=m0",
    { channelId: "random", rootMessageId: "m0" },
  ],
  ["/dm/dm-1", "/dm/closed?message=m1&sequence=7", { channelId: "closed" }, "direct_all"],
  ["/channels/general", "/dm/dm-closed?message=m1&sequence=7", { channelId: "dm-closed" }, "all"],
  ["/mail", "/mail", {}],
])("from %s a message opens at %s", (path, expected, source, scope) => {
  const core = createTestCore(conversations, path);
  openAiSource(core, { ...message, kind: "message", ...source }, scope);
  expect(location.pathname + location.search).toBe(expected);
});

test.each([
  ["https://files.example/plan", true],
  ["http://calendar.example/1", true],
  ["javascript:alert(document.cookie)", false],
  ["data:text/html,<script>alert(1)</script>", false],
  ["pellora://open?url=x", false],
  [null, false],
])("an outside address %s opens: %s", (webUrl, isOpened) => {
  const open = vi.fn();
  const core = createTestCore(conversations, "/mail");
  vi.stubGlobal("window", { open });
  const title = "계획";
  openAiSource(core, {
    kind: "personal",
    service: "calendar",
    id: "1",
    accountId: "1",
    provider: "google",
    title,
    webUrl,
  });
  const place = {
    documentId: "1",
    connector: "google_drive",
    mimeType: "text/plain",
    locationLabel: "",
  } as const;
  openAiSource(core, { kind: "external_document", title, webUrl, ...place });
  // Both calls share the address, hence two equal entries or none. String() lets a URL object
  // compare equal to its text.
  expect(open.mock.calls.map(([url, ...target]) => [String(url), ...target])).toEqual(
    isOpened ? Array(2).fill([webUrl, "_blank", "noopener,noreferrer"]) : [],
  );
});
