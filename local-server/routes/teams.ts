import { TeamInvitationList, TeamList, type TeamMembership } from "../../src/contracts/people";
import { type Route, route } from "../http/route";
import type { Company } from "../state/company";
import { conversationsOf, countUnread } from "../state/conversations";
import type { Session } from "../state/sessions";

function toMembership(company: Company, teamId: string, session: Session): TeamMembership {
  const { id, name, slug, kind, logoUpdatedAt } = company.team(teamId);
  const users = company.usersOf(id);
  const own = users.find(({ accountId }) => accountId === session.accountId);
  return {
    organization: { id, name, slug, kind },
    role: own?.role ?? "member",
    memberCount: users.length,
    current: id === session.teamId,
    logoUpdatedAt,
    hasUnreadMessages:
      own !== undefined && conversationsOf(company, own.id).some((one) => countUnread(one, own.id) > 0),
  };
}

export const teamRoutes: Route[] = [
  route("GET", "/teams", (call) => {
    const { company, session } = call;
    const teams = company.teamsOf(session.accountId).map(({ id }) => toMembership(company, id, session));
    return call.answer(TeamList, { teams });
  }),
  route("GET", "/invitations", (call) => call.answer(TeamInvitationList, { invitations: [] })),
];
