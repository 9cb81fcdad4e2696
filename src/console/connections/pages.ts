/*
 * Ties the keys `calls`, `meetings` and `mobile` to their pages, each behind a dynamic import so
 * that its code can load separately.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const connectionPages: ConsolePages = {
  calls: lazyScreen(
    () => import("./CallSettingsPage"),
    (module) => module.CallSettingsPage,
  ),
  meetings: lazyScreen(
    () => import("./MeetingSettingsPage"),
    (module) => module.MeetingSettingsPage,
  ),
  mobile: lazyScreen(
    () => import("./MobileSettingsPage"),
    (module) => module.MobileSettingsPage,
  ),
};
