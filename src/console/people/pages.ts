import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const peoplePages: ConsolePages = {
  onboarding: lazyScreen(
    () =>
      withEnglish(
        import("./onboarding/OnboardingSpacePage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.OnboardingSpacePage,
  ),
  channels: lazyScreen(
    () =>
      withEnglish(
        import("./channels/ChannelAdminPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.ChannelAdminPage,
  ),
  teams: lazyScreen(
    () =>
      withEnglish(
        import("./teams/TeamManagementPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.TeamManagementPage,
  ),
  users: lazyScreen(
    () =>
      withEnglish(
        import("./users/AllUsersPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.AllUsersPage,
  ),
  "system-roles": lazyScreen(
    () =>
      withEnglish(
        import("./roles/SystemRolesPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.SystemRolesPage,
  ),
  groups: lazyScreen(
    () =>
      withEnglish(
        import("./groups/UserGroupsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.UserGroupsPage,
  ),
};
