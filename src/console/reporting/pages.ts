import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const reportingPages: ConsolePages = {
  "audit-log": lazyScreen(
    () => withEnglish(import("./audit-log/AuditLogPage"), loadEnglish),
    (module) => module.AuditLogPage,
  ),
  overview: lazyScreen(
    () => import("./SystemStatisticsPage"),
    (module) => module.SystemStatisticsPage,
  ),
  "system-status": lazyScreen(
    () => import("./SystemStatusPage"),
    (module) => module.SystemStatusPage,
  ),
};
