import { url } from "../../api/request";
import type { TeamMembership } from "../../contracts/teams";

/** The address changes with the logo, so that a new one is fetched at once. */
export const buildTeamLogoUrl = ({ organization, logoUpdatedAt }: TeamMembership) =>
  url`/api/v1/teams/${organization.id}/logo` + (logoUpdatedAt ? url`?v=${logoUpdatedAt}` : "");
