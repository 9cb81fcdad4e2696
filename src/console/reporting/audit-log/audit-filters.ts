import type { AuditLogCursor, AuditLogQuery, AuditOutcome } from "../../../contracts/console/audit";

/** The filters as they stand in their fields; an empty one filters nothing. */
export interface AuditLogFilters {
  readonly q: string;
  readonly eventType: string;
  readonly outcome: AuditOutcome | "";
  /** Calendar days, as year-month-day. */
  readonly from: string;
  readonly to: string;
}

export const emptyAuditFilters: AuditLogFilters = { q: "", eventType: "", outcome: "", from: "", to: "" };

/** The midnight with which a calendar day begins here, or one of the days after it; days differ in length. */
function startOfDay(day: string, daysLater = 0): string | undefined {
  const [year, month, date] = day.split("-").map(Number);
  if (year === undefined || month === undefined || date === undefined) return undefined;
  return new Date(year, month - 1, date + daysLater).toISOString();
}

/** The last day is meant whole. */
export function buildAuditLogQuery(
  filters: AuditLogFilters,
  cursor: AuditLogCursor | undefined,
): AuditLogQuery {
  const { q, eventType, outcome, from, to } = filters;
  return {
    limit: 50,
    q: q || undefined,
    eventType: eventType || undefined,
    outcome: outcome || undefined,
    from: startOfDay(from),
    to: startOfDay(to, 1),
    ...cursor,
  };
}
