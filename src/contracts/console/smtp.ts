import * as z from "zod";
import { DateTime } from "../fields";

export const SmtpSecurity = z.enum(["none", "starttls", "tls"]);
export type SmtpSecurity = z.infer<typeof SmtpSecurity>;

const StoredEmail = z.union([z.literal(""), z.email()]);

/** The outgoing mail server; of the password it tells only whether one is stored. */
export const SmtpSettings = z.object({
  configured: z.boolean(),
  enabled: z.boolean(),
  host: z.string().max(253),
  port: z.int().min(1).max(65_535),
  security: SmtpSecurity,
  username: z.string().max(320),
  passwordConfigured: z.boolean(),
  fromName: z.string().max(120),
  fromEmail: StoredEmail,
  replyTo: StoredEmail,
  updatedAt: DateTime.nullable(),
});
export type SmtpSettings = z.infer<typeof SmtpSettings>;

export const SmtpLogEntry = z.object({
  id: z.uuid(),
  kind: z.enum(["test", "registration", "existing_account", "password_reset"]),
  recipient: z.string(),
  subject: z.string(),
  status: z.enum(["sent", "failed"]),
  failureCode: z.string().nullable(),
  failureMessage: z.string().nullable(),
  attemptedAt: DateTime,
  completedAt: DateTime,
});
export type SmtpLogEntry = z.infer<typeof SmtpLogEntry>;

export const SmtpLog = z.object({ retentionDays: z.literal(30), logs: z.array(SmtpLogEntry).max(200) });
export type SmtpLog = z.infer<typeof SmtpLog>;

const Email = z.string().trim().pipe(z.email());

const OptionalEmail = z.union([z.literal(""), Email]);

/** Body of a change; an absent password keeps the stored one. */
export const SmtpSettingsUpdate = z
  .object({
    enabled: z.boolean(),
    host: z.string().trim().max(253),
    port: SmtpSettings.shape.port,
    security: SmtpSecurity,
    username: z.string().trim().max(320),
    password: z.string().min(1).max(1024).optional(),
    clearPassword: z.boolean().optional(),
    fromName: z.string().trim().max(120),
    fromEmail: OptionalEmail,
    replyTo: OptionalEmail,
  })
  .refine(
    ({ password, clearPassword }) => password === undefined || !clearPassword,
    "Password cannot be set and cleared in the same request",
  );
export type SmtpSettingsUpdate = z.infer<typeof SmtpSettingsUpdate>;

export const SmtpTestRequest = z.object({ recipient: Email });
export type SmtpTestRequest = z.infer<typeof SmtpTestRequest>;
