import { listTeams } from "../../api/teams";
import type { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";
import { getTeamId, showTeams, switchToTeam } from "./teams";

/** Takes the person to a team by its place in the list, which has not come yet, and what they type meanwhile with them. */
export async function switchToUnlistedTeam(core: Core, index: number, typed: TypingAhead): Promise<void> {
  const teams = await listTeams().catch(() => []);
  const team = teams[index];
  if (team) {
    showTeams(core, teams);
    await switchToTeam(core, getTeamId(team), typed);
  }
  typed.giveBack(false);
}
