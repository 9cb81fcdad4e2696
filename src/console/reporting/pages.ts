import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const reportingPages: ConsolePages = {
  "audit-log": lazyScreen(
    () =>
      withEnglish(
        import("./audit-log/AuditLogPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.AuditLogPage,
  ),
  overview: lazyScreen(
    () => withEnglish(import("./SystemStatisticsPage"), () => import("../english")),
    (module) => module.SystemStatisticsPage,
  ),
  "system-status": lazyScreen(
    () => withEnglish(import("./SystemStatusPage"), () => import("../english")),
    (module) => module.SystemStatusPage,
  ),
};
