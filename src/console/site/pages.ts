import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const sitePages: ConsolePages = {
  "announcement-banner": lazyScreen(
    () => withEnglish(import("./announcements/AnnouncementBoardPage"), loadEnglish),
    (module) => module.AnnouncementBoardPage,
  ),
  branding: lazyScreen(
    () => withEnglish(import("./branding/BrandingPage"), loadEnglish),
    (module) => module.BrandingPage,
  ),
  posts: lazyScreen(
    () => withEnglish(import("./MessagePolicyPage"), loadEnglish),
    (module) => module.MessagePolicyPage,
  ),
  registration: lazyScreen(
    () => withEnglish(import("./RegistrationPage"), loadEnglish),
    (module) => module.RegistrationPage,
  ),
  "team-and-users": lazyScreen(
    () => withEnglish(import("./TeamUserSettingsPage"), loadEnglish),
    (module) => module.TeamUserSettingsPage,
  ),
  "file-sharing-downloads": lazyScreen(
    () => withEnglish(import("./FilePolicyPage"), loadEnglish),
    (module) => module.FilePolicyPage,
  ),
};
