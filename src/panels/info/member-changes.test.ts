/*
 * Checks the Korean texts that tell why a change to a channel member failed or is barred, by
 * matching a fragment of each.
 */
import { expect, it } from "vitest";
import { HttpError } from "../../api/request";
import type { ChannelRole } from "../../contracts/conversations";
import { describeChannelMemberError, findBlockReason } from "./member-changes";

// A known code goes before the status: CHANNEL_REQUIRES_MANAGER gets its own text despite its 403.
// "toString" is no own key of the refusals, so there the 404 decides.
it.each([
  ["CHANNEL_ARCHIVED", 409, "보관된 채널은 복원한 뒤"],
  ["CHANNEL_REQUIRES_MANAGER", 403, "관리자가 한 명 이상"],
  ["FORBIDDEN", 403, "관리할 권한이 없습니다"],
  ["toString", 404, "찾을 수 없습니다"],
  ["OTHER", 500, "변경하지 못했습니다"],
])("says of %s with status %i: %s", (code, status, text) => {
  expect(describeChannelMemberError(new HttpError(status, code, ""))).toContain(text);
});

// One's own id blocks whatever the role and count; otherwise only the last manager is fixed.
it.each<[string, ChannelRole, number, string | undefined]>([
  ["me", "member", 2, "다른 관리자가 변경해야"],
  ["u", "manager", 1, "한 명 이상 필요합니다"],
  ["u", "manager", 2, undefined],
  ["u", "member", 0, undefined],
])("fixes %s, a %s beside %i managers: %s", (id, role, managers, reason) => {
  const member = { role, user: { id, displayName: "이름", status: "active", kind: "human" } } as const;
  const found = findBlockReason(member, "me", managers);
  if (reason === undefined) expect(found).toBeUndefined();
  else expect(found).toContain(reason);
});
