import { listTeams, updateTeamOrder } from "../../api/teams";
import { applyOrder, repeatMove, restoreOrder } from "../../lib/list-order";
import type { Core } from "../core";
import { getTeamId, showTeams } from "./teams";

/** Saves the order of the person's teams, which shows at once. */
export async function saveTeamOrder(core: Core, organizationIds: readonly string[]): Promise<void> {
  const { teams, reorderingTeams, switchingTeamId } = core.state.team;
  if (reorderingTeams || switchingTeamId !== undefined) return;
  const ordered = applyOrder(teams, organizationIds, getTeamId);
  if (ordered === undefined) return;

  core.patch("team", { teams: ordered, reorderingTeams: true });
  try {
    const newest = (await listTeams()).map(getTeamId);
    showTeams(core, await updateTeamOrder(repeatMove(teams.map(getTeamId), organizationIds, newest)));
  } catch {
    core.patch("team", ({ teams: current }) => ({ teams: restoreOrder(current, teams, getTeamId) }));
    core.fail("팀 순서를 저장하지 못했습니다. 다시 시도해 주세요.");
  }
  // A list that was asked for before may still bring the old order.
  core.guards.bump("teams");
  core.patch("team", { reorderingTeams: false });
}
