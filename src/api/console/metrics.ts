/*
 * Reads the system metrics, current or over a range; both go past the HTTP cache, so asking again
 * does not repeat old figures.
 */
import { MetricsHistory, type MetricsRange, SystemMetrics } from "../../contracts/console/metrics";
import { get } from "../request";

export const getAdminSystemMetrics = () =>
  get(SystemMetrics, "/api/v1/admin/system-metrics", { cache: "no-store" });

export const getAdminSystemMetricsHistory = (range: MetricsRange) =>
  get(MetricsHistory, "/api/v1/admin/system-metrics/history", { cache: "no-store", query: { range } });
