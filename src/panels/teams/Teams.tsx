/*
 * Puts the rail of teams on the screen and, below it, a status line for as long as a switch is
 * under way. The list, the id of the team being opened and the two display flags are read from the
 * shared state, and the callbacks for selecting and reordering lead back to it through the core.
 */
import "./Teams.css";
import { useCore, useSlice } from "../../core/context";
import { sidebarDrawer } from "../../core/navigation/view";
import { saveTeamOrder, switchToTeam } from "../../core/team/teams";
import { useTranslate } from "../../language/useTranslate";
import { Spinner } from "../../ui/Spinner";
import { TeamRail } from "./TeamRail";

/** The way to the person's other teams. */
export function Teams() {
  const t = useTranslate();
  const core = useCore();
  const teams = useSlice(({ team }) => team.teams);
  const switchingTeamId = useSlice(({ team }) => team.switchingTeamId);
  const reordering = useSlice(({ team }) => team.reorderingTeams);
  const mobileOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  // Undefined when no switch is running or when the target is not in the list; in the second case
  // the line shows the general word for a team.
  const next = teams.find(({ organization }) => organization.id === switchingTeamId);
  return (
    <>
      <TeamRail
        teams={teams}
        switchingTeamId={switchingTeamId ?? null}
        reordering={reordering}
        mobileOpen={mobileOpen}
        onSelect={(value) => switchToTeam(core, value)}
        onReorder={(value) => saveTeamOrder(core, value)}
      />
      {switchingTeamId !== undefined && (
        <p className="workspace-team-transition" role="status">
          <Spinner className="team-rail-spinner" />
          <strong>{next?.organization.name ?? t("팀")}</strong>
          {t("팀을 여는 중…")}
        </p>
      )}
    </>
  );
}
