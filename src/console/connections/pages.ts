import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const connectionPages: ConsolePages = {
  calls: lazyScreen(
    () =>
      withEnglish(
        import("./CallSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.CallSettingsPage,
  ),
  meetings: lazyScreen(
    () =>
      withEnglish(
        import("./MeetingSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.MeetingSettingsPage,
  ),
  mobile: lazyScreen(
    () =>
      withEnglish(
        import("./MobileSettingsPage"),
        () => import("../english"),
        () => import("../operations/english"),
        () => import("./english"),
      ),
    (module) => module.MobileSettingsPage,
  ),
};
