/*
 * Gathers the administrators' team list into one array by fetching it page after page.
 */
import { listAdminTeams } from "../../api/console/teams";
import type { AdminTeam } from "../../contracts/console/teams";
import { listAllPages } from "./list-all-pages";

/** Every team, for lists to choose from. */
export const listAllTeams = (): Promise<AdminTeam[]> =>
  listAllPages(async (cursor) => {
    // listAllPages stops after 20 requests, so this asks for 2,000 teams at most.
    const { teams, nextCursor } = await listAdminTeams({ limit: 100, cursor });
    return { rows: teams, nextCursor };
  });
