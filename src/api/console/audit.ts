/*
 * Loads a page of the audit log past the HTTP cache, under a signal that the caller must supply to
 * be able to abandon it.
 */
import { AuditLogEntryPage, type AuditLogQuery } from "../../contracts/console/audit";
import { get } from "../request";

export const listAuditLog = (query: AuditLogQuery, signal: AbortSignal) =>
  get(AuditLogEntryPage, "/api/v1/admin/audit-log", { query, signal, cache: "no-store" });
