/*
 * Gathers the console's teams into one list by following the cursor from each answer to the next,
 * and stops after 20 pages at the latest.
 */
import { listAdminTeams } from "../../api/console/teams";
import type { AdminTeam } from "../../contracts/console/teams";

const mostPages = 20;

/** Every team, page after page, for lists to choose from. */
export async function listAllTeams(): Promise<AdminTeam[]> {
  const all: AdminTeam[] = [];
  let cursor: string | null = null;
  for (let page = 0; page < mostPages; page++) {
    const { teams, nextCursor } = await listAdminTeams({ limit: 100, cursor });
    all.push(...teams);
    // A null cursor marks the last page.
    if (nextCursor === null) break;
    cursor = nextCursor;
  }
  return all;
}
