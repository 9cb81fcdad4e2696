/*
 * Describes the outgoing mail server, the body that changes it, a test message and the log of sent
 * mail. The password is write-only: a change may bring one, but the settings answer only with
 * `passwordConfigured`. Addresses in requests are trimmed before they are checked, whereas those
 * in the settings are expected to be in final form.
 */
import * as z from "zod/mini";
import { checked, DateTime, list, oneOf, Port, text, trimmedText } from "../fields";

export const SmtpSecurity = oneOf(["none", "starttls", "tls"]);
export type SmtpSecurity = z.infer<typeof SmtpSecurity>;

const StoredEmail = z.union([z.literal(""), z.email()]);

export const maxHostLength = 253;
export const maxSmtpUsernameLength = 320;
export const maxSmtpPasswordLength = 1024;
export const maxSenderNameLength = 120;

/** The outgoing mail server; of the password it tells only whether one is stored. */
export const SmtpSettings = z.object({
  configured: z.boolean(),
  enabled: z.boolean(),
  host: text(0, maxHostLength),
  port: Port,
  security: SmtpSecurity,
  username: text(0, maxSmtpUsernameLength),
  passwordConfigured: z.boolean(),
  fromName: text(0, maxSenderNameLength),
  fromEmail: StoredEmail,
  replyTo: StoredEmail,
  updatedAt: z.nullable(DateTime),
});
export type SmtpSettings = z.infer<typeof SmtpSettings>;

/**
 * Both times are required, so an entry describes an attempt that has ended, whether sent or
 * failed. The failure fields are null when there is nothing to tell.
 */
export const SmtpLogEntry = z.object({
  id: z.uuid(),
  kind: oneOf(["test", "registration", "existing_account", "password_reset"]),
  recipient: z.string(),
  subject: z.string(),
  status: oneOf(["sent", "failed"]),
  failureCode: z.nullable(z.string()),
  failureMessage: z.nullable(z.string()),
  attemptedAt: DateTime,
  completedAt: DateTime,
});
export type SmtpLogEntry = z.infer<typeof SmtpLogEntry>;

/**
 * The retention is fixed at 30 days by a literal, so a different period has to be changed here as
 * well.
 */
export const SmtpLog = z.object({ retentionDays: z.literal(30), logs: list(SmtpLogEntry, 0, 200) });
export type SmtpLog = z.infer<typeof SmtpLog>;

/**
 * The pipe runs the trim first, because z.email() would refuse an address with spaces around it.
 */
const Email = z.pipe(checked(z.string(), z.trim()), z.email());
const OptionalEmail = z.union([z.literal(""), Email]);

/** Body of a change; an absent password keeps the stored one. */
export const SmtpSettingsUpdate = checked(
  z.object({
    enabled: z.boolean(),
    host: trimmedText(0, maxHostLength),
    port: Port,
    security: SmtpSecurity,
    username: trimmedText(0, maxSmtpUsernameLength),
    password: z.optional(text(1, maxSmtpPasswordLength)),
    clearPassword: z.optional(z.boolean()),
    fromName: trimmedText(0, maxSenderNameLength),
    fromEmail: OptionalEmail,
    replyTo: OptionalEmail,
  }),
  z.refine(
    ({ password, clearPassword }) => password === undefined || !clearPassword,
    "Password cannot be set and cleared in the same request",
  ),
);
/**
 * A password and `clearPassword: true` contradict each other and are refused together. A password
 * with `clearPassword: false` passes, and so does clearing without a password.
 */
export type SmtpSettingsUpdate = z.infer<typeof SmtpSettingsUpdate>;

export const SmtpTestRequest = z.object({ recipient: Email });
export type SmtpTestRequest = z.infer<typeof SmtpTestRequest>;
