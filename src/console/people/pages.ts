/*
 * Ties each section of the people console to the screen that shows it.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

/**
 * Each `import()` sits inside a function, so building this table loads no page by itself. The
 * second function picks the page out of its module by its exported name, so renaming a page
 * component means changing it here too.
 */
export const peoplePages: ConsolePages = {
  onboarding: lazyScreen(
    () => import("./onboarding/OnboardingSpacePage"),
    (module) => module.OnboardingSpacePage,
  ),
  channels: lazyScreen(
    () => import("./channels/ChannelAdminPage"),
    (module) => module.ChannelAdminPage,
  ),
  teams: lazyScreen(
    () => import("./teams/TeamManagementPage"),
    (module) => module.TeamManagementPage,
  ),
  users: lazyScreen(
    () => import("./users/AllUsersPage"),
    (module) => module.AllUsersPage,
  ),
  "system-roles": lazyScreen(
    () => import("./roles/SystemRolesPage"),
    (module) => module.SystemRolesPage,
  ),
  groups: lazyScreen(
    () => import("./groups/UserGroupsPage"),
    (module) => module.UserGroupsPage,
  ),
};
