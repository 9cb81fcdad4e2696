import type { Subsystem } from "../core/subsystem";
import { invitationRoutes } from "./invitations";
import { memberRoutes } from "./members";
import { onboardingRoutes } from "./onboarding";
import { seedTeams } from "./seed";
import { teamRoutes } from "./teams";

/** The teams, who is in them, and who may join. */
export const teams: Subsystem = {
  routes: [...teamRoutes, ...invitationRoutes, ...memberRoutes, ...onboardingRoutes],
  seed: seedTeams,
};
