/*
 * Checks who may write, forward, edit and delete, on cores that differ in the channel, the
 * person's role and the kind of team. `openWith` builds such a core, and the functions under test
 * read its state without changing it. Times are passed in wherever a limit decides, so that the
 * result does not hang on the clock.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { Channel } from "../../contracts/conversations";
import type { WorkspaceRole } from "../../contracts/people";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../test-core";
import { canDeleteMessage, canEditMessage, canPostInConversation, listPostTargets } from "./rights";

afterEach(() => vi.unstubAllGlobals());

/**
 * Editing is open for 60 seconds, while a delete limit of 0 means that an author may never delete;
 * only -1 would lift a limit.
 */
function openWith(channel: Partial<Channel>, adminRole: WorkspaceRole = "member", kind?: "onboarding") {
  const core = createTestCore({
    channels: [aChannel("general", channel)],
    directMessages: [aDirectMessage("dm-1")],
  });
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: {
      ...bootstrap,
      organization: { ...bootstrap.organization, kind },
      filePolicy: { ...bootstrap.filePolicy, adminRole },
      messagePolicy: { ...bootstrap.messagePolicy, editTimeLimitSeconds: 60, deleteTimeLimitSeconds: 0 },
    },
  }));
  return core;
}

test("writing", () => {
  const restricted = { postingPolicy: "restricted" } as const;
  const archivedAt = "2026-03-02T00:00:00Z";
  expect(canPostInConversation(openWith({}).state)).toBe(true);
  expect(canPostInConversation(openWith(restricted).state)).toBe(false);
  expect(canPostInConversation(openWith({ ...restricted, currentUserRole: "manager" }).state)).toBe(true);
  expect(canPostInConversation(openWith({ archivedAt }, "system_admin").state)).toBe(false);
  // The onboarding team goes by `canPublish`, which nothing here grants, so an administrator's
  // role does not help.
  expect(canPostInConversation(openWith({}, "workspace_admin", "onboarding").state)).toBe(false);

  // The archived channel is still in the list but not on screen. With a direct message open there
  // is no channel to ask about, and writing is allowed.
  const direct = openWith({ archivedAt });
  direct.patch("view", { conversation: { id: "dm-1", kind: "direct" } });
  expect(canPostInConversation(direct.state)).toBe(true);
});

test("forwarding goes wherever the person may write", () => {
  const targets = (...setting: Parameters<typeof openWith>) =>
    listPostTargets(openWith(...setting).state.team).map(({ id, canPost }) => [id, canPost]);
  const direct = ["dm-1", true];
  expect(targets({ archivedAt: "2026-03-02T00:00:00Z" })).toEqual([["general", false], direct]);
  expect(targets({ postingPolicy: "restricted" })).toEqual([["general", false], direct]);
  expect(targets({ postingPolicy: "restricted", currentUserRole: "manager" })).toEqual([
    ["general", true],
    direct,
  ]);
  expect(targets({}, "system_admin", "onboarding")).toEqual([["general", false], direct]);
});

test("changing messages", () => {
  const own = aMessage(1, { author: { id: "user", displayName: "김서연", kind: "human" } });
  const foreign = aMessage(2);
  const posted = Date.parse(own.createdAt);
  const member = openWith({}).state;
  // The limit is inclusive: 60,000 ms still pass, one more does not.
  expect([
    canEditMessage(member, own, posted + 60_000),
    canEditMessage(member, own, posted + 60_001),
  ]).toEqual([true, false]);
  const archivedAt = "2026-03-02T00:00:00Z";
  // Editing needs the right to write there, which is asked before the role, so even an
  // administrator is turned away.
  expect(canEditMessage(openWith({ archivedAt }, "system_admin").state, own, posted)).toBe(false);
  expect([canEditMessage(member, foreign, posted), canDeleteMessage(member, own, posted)]).toEqual([
    false,
    false,
  ]);

  const manager = openWith({ currentUserRole: "manager" }).state;
  // Managing a channel allows deleting the messages of others, but not rewriting them. No time is
  // passed, since neither result gets as far as the limit.
  expect([canEditMessage(manager, foreign), canDeleteMessage(manager, foreign)]).toEqual([false, true]);
  // Replies are looked at before any role: a root message that has one stays, whoever asks.
  expect(canDeleteMessage(openWith({}, "system_admin").state, { ...foreign, replyCount: 1 })).toBe(false);
});
