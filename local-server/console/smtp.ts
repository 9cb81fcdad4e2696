import { SmtpSettings, SmtpSettingsUpdate } from "../../src/contracts/console/smtp";
import { companySettings } from "../core/settings";

export const smtpSettings = companySettings({
  path: "/admin/smtp",
  record: SmtpSettings,
  method: "PATCH",
  change: SmtpSettingsUpdate,
  initial: {
    configured: true,
    enabled: true,
    host: "smtp.haeon.example",
    port: 587,
    security: "starttls",
    username: "notice@haeon.example",
    passwordConfigured: true,
    fromName: "Pellora",
    fromEmail: "notice@haeon.example",
    replyTo: "",
  },
});
