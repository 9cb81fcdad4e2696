/*
 * Renders the members page to static markup and reads single role selects out of it, to check
 * which roles each kind of administrator is offered. The data hook is replaced by two fixed
 * members and the invitation form by nothing, so no server is needed.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test, vi } from "vitest";
import type { WorkspaceRole } from "../../../contracts/people";
import { WorkspaceContext } from "../../../core/context";
import { createTestCore } from "../../../core/test-core";
import { TeamMembersPage } from "./TeamMembersPage";

/**
 * The name serves as the id too, so test members need different names.
 */
const member = (displayName: string, role: WorkspaceRole) => ({
  id: displayName,
  displayName,
  email: null,
  status: "active",
  role,
  createdAt: "2026-03-02T09:00:00Z",
  lastActiveAt: null,
});

// Vitest moves this call above the constants, so `member` may be used only inside the hook, which
// runs later, and not directly in the factory.
vi.mock("../../../ui/useAnswer", () => ({
  useAnswer: () => ({
    answer: {
      members: [member("김서연", "system_admin"), member("박민준", "member")],
      settings: { policy: "admins_only", canManage: false, canInvite: true },
      invitations: [],
    },
  }),
}));

vi.mock("./InvitationForm", () => ({ InvitationForm: () => null }));

function findRoleSelect(adminRole: WorkspaceRole, name: string): string {
  const markup = renderToStaticMarkup(
    <WorkspaceContext value={createTestCore()}>
      <TeamMembersPage adminRole={adminRole} />
    </WorkspaceContext>,
  );
  // No match gives an empty string, which fails the patterns below as they all begin with the
  // select itself.
  return new RegExp(`<select aria-label="${name} 팀 권한".*?</select>`).exec(markup)?.[0] ?? "";
}

test("only super administrators make and unmake super administrators", () => {
  expect(findRoleSelect("workspace_admin", "김서연")).toMatch(/^<select[^>]* disabled="".*슈퍼 관리자/);
  expect(findRoleSelect("workspace_admin", "박민준")).toMatch(
    /^<select(?!.*(disabled|슈퍼 관리자)).*팀 관리자/,
  );
  expect(findRoleSelect("system_admin", "박민준")).toMatch(/^<select(?!.*disabled).*슈퍼 관리자/);
});
