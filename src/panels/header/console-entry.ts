/*
 * Decides whether a person gets a way into the system console and where it leads. Two things must
 * hold: a feature brings the console's screen, and the person manages the file policy or at least
 * one user group.
 */
import type { WorkspaceRole } from "../../contracts/people";
import { useCore, useSlice } from "../../core/context";
import { openPage } from "../../core/navigation/navigate";
import { buildConsoleSectionPath, type ConsoleSection } from "../../lib/routes";

/** The first section that a role may open. */
const entrances: Record<WorkspaceRole, ConsoleSection> = {
  system_admin: "overview",
  workspace_admin: "file-sharing-downloads",
  member: "groups",
};

/** Opens the administrators' console; nothing for whoever has no business there. */
export function useConsoleEntry(): (() => void) | undefined {
  const core = useCore();
  const mayEnter = useSlice(
    ({ team: { bootstrap } }) => bootstrap.filePolicy.canManage || bootstrap.managedUserGroupIds.length > 0,
  );
  const adminRole = useSlice(({ team }) => team.bootstrap.filePolicy.adminRole);
  const hasConsole = core.features.some(({ screens }) => screens?.["system-console"]);
  if (!hasConsole || !mayEnter) return undefined;
  // Someone with the role member who manages one group lands on "groups".
  return () => openPage(core, buildConsoleSectionPath(entrances[adminRole]));
}
