import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const sitePages: ConsolePages = {
  "announcement-banner": lazyScreen(
    () =>
      withEnglish(
        import("./announcements/AnnouncementBoardPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.AnnouncementBoardPage,
  ),
  branding: lazyScreen(
    () =>
      withEnglish(
        import("./branding/BrandingPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.BrandingPage,
  ),
  posts: lazyScreen(
    () =>
      withEnglish(
        import("./MessagePolicyPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.MessagePolicyPage,
  ),
  registration: lazyScreen(
    () =>
      withEnglish(
        import("./RegistrationPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.RegistrationPage,
  ),
  "team-and-users": lazyScreen(
    () =>
      withEnglish(
        import("./TeamUserSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.TeamUserSettingsPage,
  ),
  "file-sharing-downloads": lazyScreen(
    () =>
      withEnglish(
        import("./FilePolicyPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.FilePolicyPage,
  ),
};
