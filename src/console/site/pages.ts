/*
 * Maps the names of the console's site pages to screens that are loaded on demand. Each entry
 * gives lazyScreen a function that imports the module and another that picks the component out of
 * it, so this map does not import the pages statically.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

/**
 * The second function is needed because the pages are named exports. The keys are names that other
 * code goes by: branding, for one, is also the section that BrandingPage gives its form.
 */
export const sitePages: ConsolePages = {
  "announcement-banner": lazyScreen(
    () => import("./announcements/AnnouncementBoardPage"),
    (module) => module.AnnouncementBoardPage,
  ),
  branding: lazyScreen(
    () => import("./branding/BrandingPage"),
    (module) => module.BrandingPage,
  ),
  posts: lazyScreen(
    () => import("./MessagePolicyPage"),
    (module) => module.MessagePolicyPage,
  ),
  registration: lazyScreen(
    () => import("./RegistrationPage"),
    (module) => module.RegistrationPage,
  ),
  "team-and-users": lazyScreen(
    () => import("./TeamUserSettingsPage"),
    (module) => module.TeamUserSettingsPage,
  ),
  "file-sharing-downloads": lazyScreen(
    () => import("./FilePolicyPage"),
    (module) => module.FilePolicyPage,
  ),
};
