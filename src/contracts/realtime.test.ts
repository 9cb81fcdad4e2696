/*
 * Checks a sample of the server's realtime frames against `RealtimeEvent`. The bodies are spread
 * from shared parts, so each row shows just what sets it apart, and the expected text names the
 * field at fault or says "accepted".
 */
import { expect, test } from "vitest";
import { RealtimeEvent } from "./realtime";
import { verdict } from "./verdict";

const frame = { requestId: "r1", occurredAt: "2026-05-01T09:00:00.000Z", organizationId: "team" };
const context = { ...frame, type: "account.context.changed", userId: null };
/**
 * Has no `accountId` on purpose: `conversation.read.changed` accepts that, while
 * `conversation.read.synced` requires the field.
 */
const read = { ...frame, channelId: "general", userId: "mina", sequence: 12 };
/**
 * Leaves out the thread fields, which are optional; the negative reply count row shows that a
 * given value is still checked.
 */
const deleted = { ...frame, type: "message.deleted", channelId: "general", messageId: "m1" };

test.each([
  ["both scopes", { ...context, scopes: ["teams", "invitations"] }, "accepted"],
  ["no scope", { ...context, scopes: [] }, "scopes: "],
  ["a scope given twice", { ...context, scopes: ["teams", "teams"] }, "scopes: Scopes must be unique"],
  ["a read position", { ...read, type: "conversation.read.changed" }, "accepted"],
  ["a synced position without its account", { ...read, type: "conversation.read.synced" }, "accountId: "],
  ["a deletion with its required fields", deleted, "accepted"],
  ["a negative reply count", { ...deleted, replyCount: -1 }, "replyCount: "],
  ["an unknown type", { ...frame, type: "message.vanished" }, "type: "],
])("%s", (_name, event, expected) => {
  expect(verdict(RealtimeEvent, event)).toContain(expected);
});
