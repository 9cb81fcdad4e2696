import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const connectionPages: ConsolePages = {
  calls: lazyScreen(
    () => withEnglish(import("./CallSettingsPage"), loadEnglish),
    (module) => module.CallSettingsPage,
  ),
  meetings: lazyScreen(
    () => withEnglish(import("./MeetingSettingsPage"), loadEnglish),
    (module) => module.MeetingSettingsPage,
  ),
  mobile: lazyScreen(
    () => withEnglish(import("./MobileSettingsPage"), loadEnglish, () => import("../operations/english")),
    (module) => module.MobileSettingsPage,
  ),
};
