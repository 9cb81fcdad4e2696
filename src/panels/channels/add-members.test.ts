/*
 * Runs addMembers against a stubbed fetch that accepts "a" and refuses "b" with a 409, to check
 * that the loop ends at the first refusal and still reports what it did before.
 */
import { afterEach, expect, it, vi } from "vitest";
import { addMembers, getChannelMemberInviteErrorText } from "./add-members";

afterEach(() => vi.unstubAllGlobals());

it("adds people in their order and stops at the first who cannot be added", async () => {
  const asked: string[] = [];
  vi.stubGlobal("fetch", async (_path: string, { body }: { body: string }) => {
    const { userId } = JSON.parse(body);
    asked.push(userId);
    const error = { code: "CHANNEL_MEMBER_EXISTS", message: "Already a member", requestId: "r" };
    if (userId === "b") return Response.json({ error }, { status: 409 });
    const channel = {
      ...{ id: "c", organizationId: "t", name: "c", displayName: "C", visibility: "public", purpose: "" },
      ...{ header: "", favorite: false, muted: false, notificationLevel: "all", lastSequence: 0 },
      ...{ unreadCount: 0, lastActivityAt: null, archivedAt: null },
    };
    return Response.json({ channel, members: [], availableUsers: [] });
  });

  // The loop returns from its catch on "b", so "c" is not requested, while answer still holds the
  // channel from the success of "a".
  const { addedIds, answer, failure } = await addMembers("c", ["a", "b", "c"]);
  expect(asked).toEqual(["a", "b"]);
  expect(addedIds).toEqual(["a"]);
  expect(answer?.channel.id).toBe("c");
  expect(failure?.userId).toBe("b");
  expect(getChannelMemberInviteErrorText(failure?.error)).toBe("이미 추가된 구성원입니다");
});
