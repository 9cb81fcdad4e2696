/*
 * Shows a status line with a spinner while a team is being opened, and nothing otherwise. The name
 * is looked up by id in the shared list.
 */
import "./TeamTransition.css";
import { useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Spinner } from "../../ui/Spinner";

/** Says which team is on its way. */
export function TeamTransition() {
  const t = useTranslate();
  const switchingTeamId = useSlice(({ team }) => team.switchingTeamId);
  const name = useSlice(
    ({ team }) =>
      team.teams.find(({ organization }) => organization.id === switchingTeamId)?.organization.name,
  );
  // Stands below the hooks, which must run in the same order on each render.
  if (switchingTeamId === undefined) return null;
  return (
    <p className="workspace-team-transition" role="status">
      <Spinner className="team-rail-spinner" />
      <strong>{name ?? t("팀")}</strong>
      {t("팀을 여는 중…")}
    </p>
  );
}
