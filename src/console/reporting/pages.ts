/*
 * Ties the keys of the reporting pages to their screens, with dynamic imports that let a bundler
 * split each page off.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

/**
 * The second function picks the named export.
 */
export const reportingPages: ConsolePages = {
  "audit-log": lazyScreen(
    () => import("./audit-log/AuditLogPage"),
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
