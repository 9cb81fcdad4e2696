/*
 * Draws a team as a button with its logo or initials, a spinner in their place while it is being
 * opened, and a dot for unread messages. What a click, key or drag does comes from the caller
 * through the remaining button props. These are spread last, so they win over the attributes set
 * before them.
 */
import "./TeamButton.css";
import type { ComponentProps } from "react";
import type { TeamMembership } from "../../contracts/teams";
import { useTranslate } from "../../language/useTranslate";
import { Spinner } from "../../ui/Spinner";
import { TeamMark } from "./TeamMark";
import { buildTeamLogoUrl } from "./team-logo";
import { teamRoleLabels } from "./team-roles";

interface TeamButtonProps extends ComponentProps<"button"> {
  team: TeamMembership;
  /** Such as "2/5". */
  position: string;
  /**
   * Replaces the mark by the spinner and hides the unread dot meanwhile.
   */
  isSwitching: boolean;
  isDragged: boolean;
  /**
   * Governs dragging, the hint in the title and the link to the help text together.
   */
  canMove: boolean;
  /** The element that tells how to move it. */
  helpId: string;
}

/** One team of the rail. */
export function TeamButton({
  team,
  position,
  isSwitching,
  isDragged,
  canMove,
  helpId,
  disabled = false,
  ...button
}: TeamButtonProps) {
  const t = useTranslate();
  const { organization, role, current, hasUnreadMessages, logoUpdatedAt } = team;
  const nameAndRole = [organization.name, t(teamRoleLabels[role])];
  // An empty array adds no part when spread, so no stray separator appears. A team "Seoul" with
  // unread messages at "2/5" is labelled as name, role, unread text and "2/5", joined by dots.
  const unread = hasUnreadMessages ? [t("읽지 않은 메시지 있음")] : [];
  return (
    <button
      type="button"
      className={isDragged ? "team-button dragged" : "team-button"}
      title={[...nameAndRole, ...(canMove ? [t("순서 변경")] : [])].join(" · ")}
      aria-label={[...nameAndRole, ...unread, position].join(" · ")}
      aria-current={current ? "page" : undefined}
      aria-describedby={canMove ? helpId : undefined}
      // A disabled button would lose the focus, and whoever moves a team by keyboard their place.
      aria-disabled={disabled}
      draggable={canMove && !disabled}
      {...button}
    >
      {isSwitching ? (
        <Spinner />
      ) : (
        <TeamMark name={organization.name} logoUrl={logoUpdatedAt ? buildTeamLogoUrl(team) : undefined} />
      )}
      {hasUnreadMessages && !isSwitching && <span className="team-button-unread" />}
    </button>
  );
}
