import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const peoplePages: ConsolePages = {
  onboarding: lazyScreen(
    () => withEnglish(import("./onboarding/OnboardingSpacePage"), loadEnglish),
    (module) => module.OnboardingSpacePage,
  ),
  channels: lazyScreen(
    () => withEnglish(import("./channels/ChannelAdminPage"), loadEnglish),
    (module) => module.ChannelAdminPage,
  ),
  teams: lazyScreen(
    () => withEnglish(import("./teams/TeamManagementPage"), loadEnglish),
    (module) => module.TeamManagementPage,
  ),
  users: lazyScreen(
    () => withEnglish(import("./users/AllUsersPage"), loadEnglish),
    (module) => module.AllUsersPage,
  ),
  "system-roles": lazyScreen(
    () => withEnglish(import("./roles/SystemRolesPage"), loadEnglish, () => import("./roles/english")),
    (module) => module.SystemRolesPage,
  ),
  groups: lazyScreen(
    () => withEnglish(import("./groups/UserGroupsPage"), loadEnglish),
    (module) => module.UserGroupsPage,
  ),
};
