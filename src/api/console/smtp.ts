/*
 * Saves the mail settings, has a test mail sent and reads the mail log. Changed settings have to
 * be saved before a test can show their effect.
 */
import { SmtpLog, SmtpSettings, type SmtpSettingsUpdate } from "../../contracts/console/smtp";
import { get, patch, send } from "../request";

export const updateAdminSmtpSettings = (settings: SmtpSettingsUpdate) =>
  patch(SmtpSettings, "/api/v1/admin/smtp", settings);

/** Has a test mail sent with the saved settings. */
export const testAdminSmtpSettings = (recipient: string) =>
  send("POST", "/api/v1/admin/smtp/test", { recipient });

export const listAdminSmtpLogs = () => get(SmtpLog, "/api/v1/admin/smtp/logs");
